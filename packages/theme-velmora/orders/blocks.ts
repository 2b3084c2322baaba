import {blockType} from '#/corvana-core/plugins/blocks';
import {classicOrderBlocks} from './classic/blocks';
import {OrderDetailsV2} from './details/order-details';
import {OrderList} from './list/order-list';
import {ShipmentDetailsPage} from './shipment/shipment-page';
import {OrderTileComponent} from './tile/order-tile-component';

export const orderBlocks = [
  blockType('theme-velmora/order-list-v2', () => OrderList),
  blockType('theme-velmora/order-details-v2', () => OrderDetailsV2),
  blockType('theme-velmora/shipment-details', () => ShipmentDetailsPage),
  blockType('theme-velmora/order-tile-component', () => OrderTileComponent),
  ...classicOrderBlocks,
];
