import {getExtensionConfig} from '#/corvana-core/plugins/settings';

/** The domains whose pages are the shop's own. */
export function shopOrigins(): (string | undefined)[] {
  return [getExtensionConfig<string>('shopify', 'shopifyStoreDomain')];
}
