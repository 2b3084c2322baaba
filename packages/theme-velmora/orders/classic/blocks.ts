/*
 * Ties the names of the classic order blocks to their components; each entry takes a function that
 * returns the component, not the component itself.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {Cancel} from './cancel/cancel';
import {CancelConfirmed} from './cancel/confirmed';
import {OrderDetail} from './detail/order-detail';
import {OrderCard, OrderHeaderIcon} from './order-card';

export const classicOrderBlocks = [
  blockType('corvana/order-card', () => OrderCard),
  blockType('velmora/order-header', () => OrderHeaderIcon),
  blockType('theme-velmora/order-detail', () => OrderDetail),
  blockType('theme-velmora/cancel-order', () => Cancel),
  blockType('theme-velmora/cancel-order-confirmed', () => CancelConfirmed),
];
