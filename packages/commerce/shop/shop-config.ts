/** What the shop says of itself: name, money format, countries it ships to, main domain. */
import {runDataSource} from '#/corvana-core/data-sources/run';
import {createStore} from '#/platform/state';
import type {StorefrontResponse} from '../types';
import {storefrontAddress} from './domains';

export interface ShopDetails {
  id?: string;
  name?: string;
  /** With a placeholder for the amount, and possibly HTML. */
  moneyFormat?: string;
  shipsToCountries?: string[];
  primaryDomain?: {host?: string; sslEnabled?: boolean; url?: string};
}

/** Empty until the first load; null after an answer that held only errors. */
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

/** Loads the shop's details, once per start. A request that fails leaves the ones of the last start. */
export async function init(): Promise<void> {
  try {
    const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}}, {methodName: 'shopDetails'});
    shopConfig.set(((answer as StorefrontResponse).data.data ?? null) as ShopConfig);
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
