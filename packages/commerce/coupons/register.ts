import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ApplyCoupon} from './bar/apply-coupon';
import {CouponListing} from './list/coupon-listing';

const couponBlocks = [
  {
    name: 'shopify/apply-coupon',
    get View() {
      return ApplyCoupon;
    },
  },
  {
    name: 'shopify/apply-coupon-modal',
    get View() {
      return CouponListing;
    },
  },
];

/** The coupon line of the cart page and the list that it opens. */
export function registerCouponBlocks(): void {
  registerBlockTypes(couponBlocks);
}
