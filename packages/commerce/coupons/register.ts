import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {Nothing} from '#/corvana-screens/blocks/later-views';
import {later} from '../later-views';

const couponBlocks = [
  blockType('shopify/apply-coupon', later('ApplyCoupon')),
  blockType('shopify/apply-coupon-modal', later('CouponListing', Nothing, Nothing)),
];

/** The coupon line of the cart page and the list that it opens. */
export function registerCouponBlocks(): void {
  registerBlockTypes(couponBlocks);
}
