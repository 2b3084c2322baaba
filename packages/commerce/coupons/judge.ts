/** Whether a coupon holds for a cart, and what it would give. The plugins that bring the coupons decide. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {calculateUpdatedCartSubTotal, getSavingsValue} from '../cart-page/coupon-amounts';
import type {CouponListItem, LegacyCartLineItem} from '../types';

export interface CouponCart {
  cartSubTotalAmount: number;
  cartTotalQuantity?: number;
  lineItems?: LegacyCartLineItem[];
}

interface Verdict {
  valid?: boolean;
  message?: string | false;
}

export const areCalculationsOff = (): boolean => applyFilters('app-coupon-disable-calculations', false);
export const areAllCouponsOn = (): boolean => applyFilters('app-coupon-enable-all-coupons', false);

/** Judges copies: the records belong to the plugins. */
export function checkCouponValidity({
  data,
  ...cart
}: CouponCart & {data?: CouponListItem[] | null}): CouponListItem[] | undefined {
  const switches = {disableCalculations: areCalculationsOff(), enableAllCoupons: areAllCouponsOn()};
  return data?.map((listed) => {
    const coupon = {...listed};
    // A coupon for certain products counts the whole cart when none of them is in it.
    const subtotal = calculateUpdatedCartSubTotal({...cart, coupon}) || cart.cartSubTotalAmount;
    const verdict = applyFilters<Verdict | undefined>(
      'app-coupon-is-valid',
      {valid: true, message: false},
      {coupon, ...cart, cartSubTotalAmount: subtotal, ...switches},
    );
    return Object.assign(coupon, {
      isValid: verdict?.valid,
      validMessage: verdict?.message,
      calculatedSavingsValue: getSavingsValue({
        discountType: coupon.value_type,
        discountValue: coupon.value,
        subtotal,
        maxDiscountValue: coupon.max_discount_value,
      }),
    });
  });
}

/** In the order that the plugins want; each asks for a list of its own, since they may sort it in place. */
export function sortDiscountCode(coupons: CouponListItem[]): CouponListItem[] {
  return applyFilters<CouponListItem[] | undefined>('coupon-list-sort', [...coupons]) || coupons;
}
