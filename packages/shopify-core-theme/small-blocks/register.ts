import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

/** Blocks that page authors and plugins place on home and product pages. */
export function registerSmallBlocks(): void {
  registerBlockTypes([
    blockType('corvana/count-down-timer', later('CountDownTimerBlock')),
    blockType('corvana/pin-check', later('PinCheck')),
    blockType('corvana/ShopifyReview', later('ShopifyReview')),
  ]);
}
