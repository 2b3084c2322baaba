/*
 * Offers the shop's enabled coupons to the cart and supplies the rules and the order for them. The
 * settings are taken apart once, at activation, and the filters answer from those values. Sorting
 * by savings relies on verdicts and amounts that are already written onto the coupons.
 */
import type {CouponListItem} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {PluginDefinition} from '#/corvana-core/types';
import {checkCouponMinimumPurchaseRequirement, checkCouponTagRequirement, sortCoupons} from './rules';

/** The coupons that the cart offers, each judged for what it holds. */
export const couponsListPlugin: PluginDefinition = {
  id: 'app-coupons-list',
  name: 'App-coupons-list',
  activate({settings: {coupons, activate_all_coupons = false, disable_calculations = false, coupon_sort_method} = {}}) {
    addFilter('app-coupon-enable-all-coupons', 'app-coupon-list', () => activate_all_coupons);
    addFilter('app-coupon-disable-calculations', 'app-coupon-list', () => disable_calculations);
    if (!disable_calculations) {
      addFilter('app-coupon-is-valid', 'app-coupon-list', checkCouponMinimumPurchaseRequirement);
      addFilter('app-coupon-is-valid', 'app-coupon-list', checkCouponTagRequirement);
    }
    // Only the boolean true counts: a coupon with the text 'true' is left out.
    const offered = asList<CouponListItem>(coupons).filter(({enable}) => enable === true);
    // The list so far may be a promise, so the result is one too and has to be awaited.
    addFilter('shopify-coupons-list', 'app-coupon-list', async (others: unknown) => [...asList(await others), ...offered]);
    addFilter('coupon-list-sort', 'app-coupon-sort', (couponList: CouponListItem[]) =>
      sortCoupons({couponList, sortMethod: coupon_sort_method}),
    );
  },
};
