/*
 * Ties the block names used on order and account pages to this theme's views, each named by a
 * string and wrapped in later. These names are a contract with the pages: the parcels' block, for
 * one, asks for shopify/fulfillment-single-line-item by name, so both places must change together.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerOrderBlocks(): void {
  registerBlockTypes([
    blockType('shopify/order-line-items', later('ShopifyOrderLineItems')),
    blockType('shopify/order-detail-price-table', later('ShopifyOrderPriceTable')),
    blockType('shopify/profile-card-item', later('ProfileCard')),
    blockType('shopify/order-card', later('OrderCard')),
    blockType('shopify/order-detail-header', later('OrderDetailHeader')),
    blockType('shopify/fulfillment-status', later('FulfillmentStatus')),
    blockType('shopify/fulfillment-single-line-item', later('FulfillmentItem')),
    blockType('shopify/single-order-line-item', later('OrderDetailItemCard')),
    blockType('shopify/shipping-address', later('ShippingAddress')),
    blockType('shopify/order-detail-price-summary', later('OrderPriceSummary')),
  ]);
}
