/** How the cart page shows amounts: in whole numbers, unless the shop wants decimals. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isSet, textOr} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';
import type {AmountRules} from '../cart/amounts';
import {amountText, roundHalfUp} from '../money/amounts';
import {shopSetting} from '../settings/switches';

export const showsDecimals = (): boolean => isSet(shopSetting('display_decimals_in_cart_page'));

export function toParseFloatOrInt(amount: number | string): number {
  const value = Number.parseFloat(String(amount));
  return showsDecimals() ? value : roundHalfUp(value);
}

/** Savings are a text where they have decimals. */
export function shownSavings(savings: number): number | string {
  return showsDecimals() ? amountText(savings, 2) : roundHalfUp(savings);
}

/** Whether a price that lies under an earlier one counts as savings. */
export const countsEarlierPrices = (): boolean => applyFilters('shopify-cart-include-compare-price-for-savings', true);

/** Settings give amounts as texts. */
const settingAmount = (value: unknown): number => Number.parseFloat(textOr(value, '0')) || 0;

/** What the shop decides about its amounts, at this moment: settings and plugins can change while the app runs. */
export function amountRules(): AmountRules {
  const {minimum_order_amount, shipping_fee} = (shopSetting('free_shipping_settings') ?? {}) as AnyRecord;
  const {minOrderAmount, shippingFee} = applyFilters('cart-shipping-fee-config', {
    minOrderAmount: settingAmount(minimum_order_amount),
    shippingFee: settingAmount(shipping_fee),
  });
  return {withDecimals: showsDecimals(), countsEarlierPrices: countsEarlierPrices(), minOrderAmount, shippingFee};
}
