import type {StorefrontSettings} from '../types';

let current: Partial<StorefrontSettings> = {};

/** The settings of the store that was asked last; empty before the first request. */
export function getShopifyConfig(): Partial<StorefrontSettings> {
  return current;
}

export function setShopifyConfig(settings: StorefrontSettings): void {
  current = settings;
}
