import {blockType} from '#/corvana-core/plugins/blocks';
import {laterViews} from '#/corvana-screens/blocks/later-views';
import {forCustomers} from '../shell/customers-only';
import {OrderTileComponent} from './tile/order-tile-component';

const later = laterViews(() => import('./views.later'));

export const orderBlocks = [
  blockType('theme-velmora/order-list-v2', forCustomers(later('OrderList'))),
  blockType('theme-velmora/order-details-v2', later('OrderDetailsV2')),
  blockType('theme-velmora/shipment-details', later('ShipmentDetailsPage')),
  blockType('theme-velmora/order-tile-component', () => OrderTileComponent),
  blockType('corvana/order-card', later('OrderCard')),
  blockType('velmora/order-header', later('OrderHeaderIcon')),
  blockType('theme-velmora/order-detail', later('OrderDetail')),
  blockType('theme-velmora/cancel-order', later('Cancel')),
  blockType('theme-velmora/cancel-order-confirmed', later('CancelConfirmed')),
];
