/** Members' prices are only shown here: the discount itself is the store's business. */
import {roundHalfUp} from '#/commerce/money/amounts';
import type {AnyRecord} from '#/corvana-core/types';
import {PLAN_TYPE} from './membership';

/**
 * Reads a leading number, so "10%" gives 10. A missing setting becomes the text "undefined" and so
 * NaN, which is answered as undefined, while 0 stays 0.
 */
export function memberPercentage(settings: AnyRecord): number | undefined {
  const percentage = Number.parseFloat(String(settings.discountPercentageOnMembership));
  return Number.isNaN(percentage) ? undefined : percentage;
}

/**
 * For 999 at 10 percent the inner steps give 899.1 and then 99.9. Rounding to two digits each time
 * keeps floating-point remainders out of the last rounding.
 */
export const memberDiscount = (amount: number, percentage: number): number =>
  roundHalfUp(roundHalfUp(amount - roundHalfUp(amount - (amount * percentage) / 100, 2), 2));

// The same for the attributes of blocks, as templates.

const PERCENTAGE = 'parseFloat(plugins.xeno.settings.discountPercentageOnMembership)';
const LOWEST = 'blockItem.node.priceRange.minVariantPrice';

/**
 * The brackets let `percentage` be a whole expression. 999 less 10 percent is 899.1, shown as 899.
 */
const priceLess = (percentage: number | string) =>
  `currencyHelper(Math.round(${LOWEST}.amount * (100 - (${percentage})) / 100), ${LOWEST}.currencyCode)`;

export const listPriceTemplate = (settings: AnyRecord): string => `{{${priceLess(memberPercentage(settings) || 10)}}}`;

export const PAGE_PRICE_TEMPLATE = `{{isNaN(${PERCENTAGE}) ? "" : ${priceLess(PERCENTAGE)}}}`;

export const LINE_TYPE = 'blockItem.node.variant.product.productType';

const UNIT = 'blockItem.node.variant.price';
const PAISE = `Math.round(blockItem.node.quantity * ${UNIT}.amount * 100)`;
/**
 * Two pieces at 499.5 are 99900, less 10 percent 89910; the difference of 9990 becomes 99.9 and is
 * shown as 100.
 */
const DISCOUNT = `Math.round((${PAISE} - Math.round(${PAISE} * (100 - ${PERCENTAGE}) / 100)) / 100)`;
const SENTENCE = `"Orrinel member discount is " + currencyHelper(${DISCOUNT}, ${UNIT}.currencyCode)`;

export const LINE_DISCOUNT_TEMPLATE = `{{${LINE_TYPE} === "${PLAN_TYPE}" || isNaN(${PERCENTAGE}) ? "" : ${SENTENCE}}}`;
