import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ApplyCoupon} from './bar/apply-coupon';
import {CouponListing} from './list/coupon-listing';

const couponBlocks = [
  blockType('shopify/apply-coupon', () => ApplyCoupon),
  blockType('shopify/apply-coupon-modal', () => CouponListing),
];

/** The coupon line of the cart page and the list that it opens. */
export function registerCouponBlocks(): void {
  registerBlockTypes(couponBlocks);
}
