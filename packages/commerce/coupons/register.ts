import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

const couponBlocks = [
  blockType('shopify/apply-coupon', later('ApplyCoupon')),
  blockType('shopify/apply-coupon-modal', later('CouponListing')),
];

/** The coupon line of the cart page and the list that it opens. */
export function registerCouponBlocks(): void {
  registerBlockTypes(couponBlocks);
}
