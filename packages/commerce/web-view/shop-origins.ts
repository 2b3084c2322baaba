import {getOption} from '#/corvana-core/settings/build-config';
import {originOf} from '#/corvana-screens/web-view/origins';
import {getShopifyBaseUrl} from '../settings/switches';
import {storefrontAddress} from '../shop/domains';
import {getStoreDomain} from '../shop/shop-config';

/** The domains whose pages are the shop's own. */
export function shopOrigins(): (string | undefined)[] {
  return [getShopifyBaseUrl(), getStoreDomain()];
}

/**
 * Where the shop's web site lives. The store itself knows best: it sends the visitors of its other domains there, and a
 * build can be older than the domain. The others count until the store has told.
 */
export const shopSite = (): string | undefined =>
  [getStoreDomain(), getShopifyBaseUrl(), storefrontAddress(), getOption('URL')].map(originOf).find(Boolean);

/** A page of the shop's web site. */
export const onShopSite = (path: string): string => `${shopSite() ?? ''}${path}`;

export const shopFile = (name: string): string => onShopSite(`/cdn/shop/files/${name}`);
