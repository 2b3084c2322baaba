import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {OrderCard} from './order-card';
import {OrderPriceSummary, ShippingAddress, ShopifyOrderLineItems, ShopifyOrderPriceTable} from './order-details';
import {OrderDetailHeader} from './order-header';
import {OrderDetailItemCard} from './order-line';
import {FulfillmentItem, FulfillmentStatus} from './parcels';
import {ProfileCard} from './profile-card';

export function registerOrderBlocks(): void {
  registerBlockTypes([
    blockType('shopify/order-line-items', () => ShopifyOrderLineItems),
    blockType('shopify/order-detail-price-table', () => ShopifyOrderPriceTable),
    blockType('shopify/profile-card-item', () => ProfileCard),
    blockType('shopify/order-card', () => OrderCard),
    blockType('shopify/order-detail-header', () => OrderDetailHeader),
    blockType('shopify/fulfillment-status', () => FulfillmentStatus),
    blockType('shopify/fulfillment-single-line-item', () => FulfillmentItem),
    blockType('shopify/single-order-line-item', () => OrderDetailItemCard),
    blockType('shopify/shipping-address', () => ShippingAddress),
    blockType('shopify/order-detail-price-summary', () => OrderPriceSummary),
  ]);
}
