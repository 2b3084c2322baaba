/*
 * Prepares a judged coupon for its card by adding readable savings and the plugins' switches.
 */
import {currencyHelper, useMoneyFormat} from '../money/price';
import type {CouponListItem} from '../types';
import {areAllCouponsOn, areCalculationsOff} from './judge';

export interface CouponItemProps {
  item: CouponListItem;
  onApply?(code: string | undefined, extraParams?: object): Promise<unknown>;
  cartSubTotalAmount?: number;
  cartTotalQuantity?: number;
}

/** A judged coupon as its card shows it. Themes read the savings under both spellings. */
export function useCouponItem({item}: CouponItemProps) {
  useMoneyFormat();
  const savings = item.calculatedSavingsValue;
  const savingsReadable = currencyHelper(savings ?? 0);
  // The order matters: fields of the item replace the computed ones above it, while isValid comes
  // last so that the switch for all coupons overrides the verdict.
  return {
    disableCalculations: areCalculationsOff(),
    calculatedSavings: savingsReadable,
    calulatedSavings: savingsReadable,
    calulatedSavingsValue: savings,
    ...item,
    isValid: areAllCouponsOn() === true || item.isValid,
  };
}
