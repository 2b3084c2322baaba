/** What the shop says of itself: name, money format, countries it ships to, main domain. */
import {createStore} from '#/platform/state';
import {askShop} from '../data-source/ask';
import {storefrontAddress} from './domains';

export interface ShopDetails {
  id?: string;
  name?: string;
  /** With a placeholder for the amount, and possibly HTML. */
  moneyFormat?: string;
  shipsToCountries?: string[];
  primaryDomain?: {host?: string; sslEnabled?: boolean; url?: string};
}

/** Empty until the first load; an older version of the app may have left null. */
export type ShopConfig = {shop?: ShopDetails | null} | null;

/** Kept on the device, so that the next start knows the prices' form before the shop has answered. */
const holder = createStore<{value: ShopConfig}>({value: {}}, {key: 'shopify-shop-config'});

export const shopConfig = {
  get: (): ShopConfig => holder.getState().value,
  set: (value: ShopConfig): void => holder.setState({value}),
  /** In a view: the part of it that the view follows. */
  use: <Part>(select: (config: ShopConfig) => Part): Part => holder(({value}) => select(value)),
  /** Settles when the device's record is in place. */
  loaded: holder.loaded,
};

/** Loads the shop's details, once per start. A request that fails or is refused leaves the ones of the last start. */
export async function init(): Promise<void> {
  try {
    const answer = await askShop<ShopConfig>('shopDetails', undefined);
    if (!answer?.shop) throw new Error('The answer holds no shop');
    shopConfig.set(answer);
  } catch (error) {
    console.error("The shop's details were not loaded:", error);
  }
}

export interface StoreDetails {
  storeId?: string;
  storeUrl?: string;
  /** The part of the store's address before ".myshopify.com"; null for an address of the shop's own. */
  shopDomain: string | null;
}

export function useStoreDetails(): StoreDetails {
  const shop = shopConfig.get()?.shop;
  return {
    storeId: shop?.id,
    storeUrl: shop?.primaryDomain?.url,
    shopDomain: /https:\/\/(.*?)\.myshopify\.com/.exec(storefrontAddress() ?? '')?.[1] ?? null,
  };
}

export function getStoreDomain(): string | undefined {
  return shopConfig.get()?.shop?.primaryDomain?.url;
}
