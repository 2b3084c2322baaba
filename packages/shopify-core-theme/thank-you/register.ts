/*
 * Registers the order-success blocks and the home button under their type names, each with a view
 * that `later` is given by name.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerThankYouBlocks(): void {
  registerBlockTypes([
    blockType('corvana/order-success-header', later('SuccessHeader')),
    blockType('corvana/order-success-banner', later('SuccessBanner')),
    blockType('corvana/order-success-summary', later('OrderSummary')),
    blockType('corvana/order-success-details', later('OrderDetails')),
    blockType('corvana/home-button', later('HomeButton')),
  ]);
}
