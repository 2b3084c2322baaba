import {useEffect, useState} from 'react';
import {getShopifyConfig} from '#/commerce/shop/domains';
import {shopConfig, useStoreDetails} from '#/commerce/shop/shop-config';
import {buildStoreInfo, checkoutAddress} from './store-info';

/** Nothing until the store info is whole: the page would open without a cart. */
export function useCheckoutSource(cartId: string): {uri: string} | undefined {
  const storeId = shopConfig.use((config) => config?.shop?.id);
  const {shopDomain} = useStoreDetails();
  const storefrontAccessToken = getShopifyConfig().accessToken;
  const [source, setSource] = useState<{uri: string}>();

  useEffect(() => {
    let isNewest = true;
    void buildStoreInfo({storeId, shopDomain, storefrontAccessToken, cartId}).then((info) => {
      if (isNewest) setSource({uri: checkoutAddress(info)});
    });
    return () => {
      isNewest = false;
    };
  }, [storeId, shopDomain, storefrontAccessToken, cartId]);
  return source;
}
