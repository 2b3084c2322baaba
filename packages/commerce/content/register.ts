/*
 * Ties four block names to their views: the query views are imported here directly, while the two
 * for meta-objects are named to later.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';
import {ShopifyGraphqlQuery, ShopifyPageMetaGraphqlQuery} from './query-blocks';

export function registerContentBlocks(): void {
  registerBlockTypes([
    blockType('corvana/shopify-graphql-query', () => ShopifyGraphqlQuery),
    blockType('shopify/page-meta-graphql-query', () => ShopifyPageMetaGraphqlQuery),
    blockType('shopify/meta-object-list', later('MetaObjectList')),
    blockType('shopify/meta-object-item', later('MetaObjectItem')),
  ]);
}
