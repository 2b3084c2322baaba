/*
 * Pairs the type names of the order blocks with the views that draw them.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {laterViews} from '#/corvana-screens/blocks/later-views';
import {forCustomers} from '../shell/customers-only';
import {OrderTileComponent} from './tile/order-tile-component';

/**
 * The import sits in a function, so writing it here doesn't load the views by itself.
 */
const later = laterViews(() => import('./views.later'));

/**
 * `forCustomers` wraps the pages for lists, details, shipments and cancelling; the tile, the card
 * and the header icon go without it. The tile is imported directly rather than through `later`.
 */
export const orderBlocks = [
  blockType('theme-velmora/order-list-v2', forCustomers(later('OrderList'))),
  blockType('theme-velmora/order-details-v2', forCustomers(later('OrderDetailsV2'))),
  blockType('theme-velmora/shipment-details', forCustomers(later('ShipmentDetailsPage'))),
  blockType('theme-velmora/order-tile-component', () => OrderTileComponent),
  blockType('corvana/order-card', later('OrderCard')),
  blockType('velmora/order-header', later('OrderHeaderIcon')),
  blockType('theme-velmora/order-detail', forCustomers(later('OrderDetail'))),
  blockType('theme-velmora/cancel-order', forCustomers(later('Cancel'))),
  blockType('theme-velmora/cancel-order-confirmed', forCustomers(later('CancelConfirmed'))),
];
