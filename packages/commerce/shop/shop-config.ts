/** What the shop says of itself: name, money format, countries it ships to, main domain. */
import {untilSeen} from '#/platform/app/in-front';
import {isRefusal} from '#/platform/http/request';
import {tryTwice} from '#/platform/http/try-twice';
import {createStore} from '#/platform/state';
import {pause, pauseAfter} from '#/platform/time/pause';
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
  subscribe: holder.subscribe,
  /** Settles when the device's record is in place. */
  loaded: holder.loaded,
};

async function readShop(): Promise<ShopConfig> {
  const answer = await askShop<ShopConfig>('shopDetails', undefined);
  if (!answer?.shop) throw new Error('The answer holds no shop');
  return answer;
}

let newestLoad = 0;

/**
 * Loads the shop's details, once per start. A refusal leaves the ones of the last start. A store that has not answered, or that
 * has answered with its own errors, is asked until it does: nothing else would bring the form of prices.
 */
export async function init(): Promise<void> {
  const load = ++newestLoad;
  for (let failures = 1; load === newestLoad; failures++) {
    try {
      return shopConfig.set(await (failures > 1 ? readShop() : tryTwice(readShop)));
    } catch (error) {
      console.error("The shop's details were not loaded:", error);
      if (isRefusal(error)) return;
    }
    await pause(pauseAfter(failures));
    await untilSeen();
  }
}

/** After a first start that could not load them: without them prices lack their form, and address forms their countries. */
export async function loadMissingDetails(): Promise<void> {
  await shopConfig.loaded;
  if (!shopConfig.get()?.shop) await init();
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
