import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

/** The templates that the built-in coupon and blog pages name. */
export function registerTemplateBlocks(): void {
  registerBlockTypes([
    blockType('corvana/CartCoupon', later('CartCoupon')),
    blockType('corvana/coupon-block', later('CouponBlock')),
    blockType('corvana/post-item', later('PostCard')),
    blockType('corvana/post-header', later('PostHeader')),
  ]);
}
