import {dataSourceHandler} from '#/corvana-core/data-sources/run';
import type {StorefrontSettings} from '../types';

/** The host, with its port where there is one. What is no text comes back as it is. */
export function extractDomainFromUrl<Url>(url: Url): Url | string {
  if (typeof url !== 'string') return url;
  const address = url.trim().replace(/^https?:\/\//i, '');
  return address.split('/', 1)[0]!;
}

/** Scheme and host of the store that the app's data comes from. */
export function storefrontAddress(): string | undefined {
  return dataSourceHandler({sourceId: 'shopify', appId: '2024-04'})?.config?.baseUrl as string | undefined;
}

export function getMyShopifyDomainName(): string {
  return extractDomainFromUrl(storefrontAddress()) || '';
}

let latest: Partial<StorefrontSettings> = {};

/** Told by the data source "shopify" whenever one is made. */
export function setShopifyConfig(settings: Partial<StorefrontSettings>): void {
  latest = settings;
}

/** The settings of the latest data source "shopify"; empty before the first one. */
export function getShopifyConfig(): Partial<StorefrontSettings> {
  return latest;
}
