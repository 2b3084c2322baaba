/*
 * Registers a block type for booking an appointment and puts one such block on the product detail
 * page. Product, tags and variant are templates in double braces, to be filled in from the page's
 * data, with `variant` named as the state they depend on.
 */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {Block, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';
import {later} from '../later-views';

const BLOCK = 'corvana/sesami-booking-widget';

const widget = (): Block => ({
  name: BLOCK,
  clientId: 'sesami-booking-widget',
  attributes: {
    productId: '{{blockItem.node.id}}',
    tags: '{{blockItem.node.tags}}',
    variantId: '{{pageState.variant?.node.id ?? ""}}',
  },
  dependencies: {pageState: ['variant']},
});

function addWidgetinProductDetailPage(at: number): void {
  // A list that is too short is left alone: with `at` 2, a page of two blocks gets no widget and
  // one of three does.
  editPage('productDetail', 'seasmi-plugin-sub', ({blocks = []}) => blocks.length > at && insertBlock(blocks, {at}, widget()));
}

/** Appointments for services, booked on Sesami's page. */
export const sesamiBookingPlugin: PluginDefinition = {
  id: 'sesami-booking',
  name: 'sesami-booking',
  activate() {
    registerBlockType(blockType(BLOCK, later('TimeSlotBooking')));
    addWidgetinProductDetailPage(2);
  },
};
