import {addressMethods} from '../customer/addresses';
import {customerMethods} from '../customer/queries';
import type {StorefrontSettings} from '../types';
import {ShopifySource} from './frame';

/** What the data source "shopify" can be asked for, one line a group. */
const methods = {
  ...customerMethods,
  ...addressMethods,
};

class Source extends ShopifySource {}
Object.assign(Source.prototype, methods);

export type ShopifyDataSource = ShopifySource & typeof methods;

export const ShopifyDataSource = Source as typeof ShopifySource & (new (config: StorefrontSettings) => ShopifyDataSource);
