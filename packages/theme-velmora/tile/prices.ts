/** What tiles, sheets, cards and the product page say about a price. */
import {percentageOff, roundHalfUp} from '#/commerce/money/amounts';
import {convertedPrice} from '#/commerce/money/price';
import type {Money} from '#/commerce/types';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {CurrencyFormatter} from '../design/currency';
import {getSettings} from '../settings/settings';

/** Whole rupees, cut; 0 unless both are numbers other than 0. */
export function pricePer100g(grams: unknown, price: unknown): number {
  if (typeof grams !== 'number' || typeof price !== 'number' || !grams || !price) return 0;
  // Rounded first: 1.1 kg is a little more than 1100 g to a computer, and the cut would cost a rupee.
  return Math.trunc(roundHalfUp((price * 100) / grams, 6));
}

/** "15% OFF" or "₹150 OFF", as the shop has set; nothing without a saving, or where the shop hides discounts. */
export function discountLabel(price: number, mrp: number, percentage = percentageOff(price, mrp)): string | undefined {
  const {doNotShowAnyDiscount, showDiscountInRupees} = getSettings();
  if (!(mrp > price) || isExactlyOne(doNotShowAnyDiscount)) return undefined;
  const isInRupees = isExactlyOne(showDiscountInRupees);
  const saving = isInRupees ? roundHalfUp(mrp - price) : percentage;
  if (!(saving > 0)) return undefined;
  return isInRupees ? `₹${saving} OFF` : `${saving}% OFF`;
}

/** Rupees read alike however the store writes them; in another currency the store's own text stands. */
export function priceOnHome(price: Money | null | undefined, text: string | undefined): string | undefined {
  const {amount, currency} = convertedPrice(price?.amount ?? '', price?.currencyCode);
  const {currency: chosen, currencySymbol} = appStorageApi().getState();
  return ['INR', '₹'].includes(currencySymbol || chosen || currency || '') ? CurrencyFormatter(amount) : text;
}
