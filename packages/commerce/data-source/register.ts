/*
 * Puts one class under two names, `shopifyDataSource` and `shopify`, beside the data sources that
 * are already there.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {DataSourceClass} from '#/corvana-core/types';
import {ShopifyDataSource} from './shopify-data-source';

export function registerShopifyDataSource(): void {
  addFilter('corvana-data-source-classes', 'initial-data-sources', (classes: Record<string, DataSourceClass>) => ({
    ...classes,
    shopifyDataSource: ShopifyDataSource,
    shopify: ShopifyDataSource,
  }));
}
