/*
 * Turns a path, which must begin with a slash, into an address on the first usable shop origin, or
 * else on the `URL` option.
 */
import {shopOrigins} from '#/commerce/web-view/shop-origins';
import {getOption} from '#/corvana-core/settings/build-config';
import {originOf} from '#/corvana-screens/web-view/origins';

/** An address on the shop's own web site. */
export const onShopSite = (path: string): string => `${shopOrigins().map(originOf).find(Boolean) ?? getOption('URL', '')}${path}`;

export const shopFile = (name: string): string => onShopSite(`/cdn/shop/files/${name}`);
