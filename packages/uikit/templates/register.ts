import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {CartCoupon} from './coupons/cart-coupon';
import {CouponBlock} from './coupons/coupon-block';
import {PostCard} from './posts/post-cards';
import {PostHeader} from './posts/post-header';

/** The templates that the built-in coupon and blog pages name. */
export function registerTemplateBlocks(): void {
  registerBlockTypes([
    blockType('corvana/CartCoupon', () => CartCoupon),
    blockType('corvana/coupon-block', () => CouponBlock),
    blockType('corvana/post-item', () => PostCard),
    blockType('corvana/post-header', () => PostHeader),
  ]);
}
