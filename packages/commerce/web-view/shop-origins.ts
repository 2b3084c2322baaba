import {getShopifyBaseUrl} from '../settings/switches';
import {getStoreDomain} from '../shop/shop-config';

/** The domains whose pages are the shop's own. */
export function shopOrigins(): (string | undefined)[] {
  return [getShopifyBaseUrl(), getStoreDomain()];
}
