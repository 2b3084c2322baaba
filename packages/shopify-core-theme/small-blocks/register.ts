import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {CountDownTimerBlock} from './countdown';
import {PinCheck} from './pin-check';
import {ShopifyReview} from './review-row';

/** Blocks that page authors and plugins place on home and product pages. */
export function registerSmallBlocks(): void {
  registerBlockTypes([
    blockType('corvana/count-down-timer', () => CountDownTimerBlock),
    blockType('corvana/pin-check', () => PinCheck),
    blockType('corvana/ShopifyReview', () => ShopifyReview),
  ]);
}
