import {productListMethods} from '../catalogue/products';
import {addressMethods} from '../customer/addresses';
import {customerMethods} from '../customer/queries';
import {accountDeletionMethods} from '../helper-service/account-deletion';
import {descriptionMethods} from '../helper-service/description';
import {helperServiceMethods} from '../helper-service/methods';
import {orderMethods} from '../orders/queries';
import type {StorefrontSettings} from '../types';
import {productTextMethods} from './fragments';
import {ShopifySource} from './frame';

/** What the data source "shopify" can be asked for, one line a group. */
const methods = {
  ...productTextMethods,
  ...productListMethods,
  ...customerMethods,
  ...addressMethods,
  ...orderMethods,
  ...helperServiceMethods,
  ...descriptionMethods,
  ...accountDeletionMethods,
};

class Source extends ShopifySource {}
Object.assign(Source.prototype, methods);

export type ShopifyDataSource = ShopifySource & typeof methods;

export const ShopifyDataSource = Source as (new (config: StorefrontSettings) => ShopifyDataSource) & typeof ShopifySource;
