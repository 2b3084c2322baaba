import {getShopifyConfig} from '#/commerce/shop/domains';
import {shopConfig, useStoreDetails} from '#/commerce/shop/shop-config';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {buildStoreInfo, checkoutAddress} from './store-info';

/** Nothing until the store info is whole: the page would open without a cart. */
export function useCheckoutSource(cartId: string): {uri: string} | undefined {
  const storeId = shopConfig.use((config) => config?.shop?.id);
  const {shopDomain} = useStoreDetails();
  const storefrontAccessToken = getShopifyConfig().accessToken;
  const question = {storeId, shopDomain, storefrontAccessToken, cartId};
  return useAnswer(question, async () => ({uri: checkoutAddress(await buildStoreInfo(question))})).lastAnswer;
}
