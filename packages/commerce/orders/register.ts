/*
 * Ties the block name shopify/order-list to the component that shows it.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {OrderList} from './order-list';

export function registerOrderBlocks(): void {
  registerBlockTypes([blockType('shopify/order-list', () => OrderList)]);
}
