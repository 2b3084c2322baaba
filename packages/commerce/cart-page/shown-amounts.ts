/** How the cart page shows amounts: in whole numbers, unless the shop wants decimals. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isSet} from '#/corvana-core/settings/readings';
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
