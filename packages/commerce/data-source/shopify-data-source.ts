/*
 * Builds the class behind the data source by copying the method groups of the feature folders onto
 * the prototype of a subclass of `ShopifySource`. The groups are spread into one object first, so
 * where two of them share a name the later one wins. The type and the constructor are exported
 * under one name, and both cover the frame's members together with those of the groups.
 */
import {cartMethods} from '../cart/data-source-methods';
import {collectionMethods} from '../catalogue/collections';
import {collectionsWithProductsMethods} from '../catalogue/collections-with-products';
import {contentMethods} from '../catalogue/content';
import {filterMethods} from '../catalogue/filters';
import {metaObjectMethods} from '../catalogue/metaobjects';
import {plainRequestMethods} from '../catalogue/plain-requests';
import {productMethods} from '../catalogue/product';
import {productListMethods} from '../catalogue/products';
import {sortMethods} from '../catalogue/sort';
import {suggestionMethods} from '../catalogue/suggestions';
import {checkoutMethods} from '../checkout-api/methods';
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
  ...productMethods,
  ...collectionMethods,
  ...collectionsWithProductsMethods,
  ...filterMethods,
  ...sortMethods,
  ...suggestionMethods,
  ...contentMethods,
  ...metaObjectMethods,
  ...plainRequestMethods,
  ...cartMethods,
  ...checkoutMethods,
  ...customerMethods,
  ...addressMethods,
  ...orderMethods,
  ...helperServiceMethods,
  ...descriptionMethods,
  ...accountDeletionMethods,
};

/**
 * A subclass of its own, so that the methods land on its prototype and `ShopifySource` stays
 * without them.
 */
class Source extends ShopifySource {}
// Assigned methods are enumerable, unlike those written in a class body, so `Object.keys` of the
// prototype lists them. documents.test.ts finds its cases that way.
Object.assign(Source.prototype, methods);

export type ShopifyDataSource = ShopifySource & typeof methods;

/**
 * The cast is needed because TypeScript does not see what `Object.assign` added to the prototype.
 */
export const ShopifyDataSource = Source as (new (config: StorefrontSettings) => ShopifyDataSource) & typeof ShopifySource;
