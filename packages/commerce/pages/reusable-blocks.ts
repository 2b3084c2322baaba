/*
 * Adds a group with a single product list to the reusable blocks, replacing an earlier group of
 * the same key and keeping the others.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {AnyRecord} from '#/corvana-core/types';

const productList = {
  blocks: [{name: 'corvana/shopify-product-list', attributes: {}, clientId: '80745141-c2d9-4a6b-85fa-e70581a9f761'}],
};

export function registerReusableBlocks(): void {
  addFilter('corvana-reusableBlocks', 'shopify-default', (groups: AnyRecord) => ({
    ...groups,
    'shopify-product-list-item': productList,
  }));
}
