/*
 * Gathers the functions that template texts may call and adds them to the scope in which those
 * texts are worked out. Some come from the cart, money and shop modules, others are written here.
 * Nothing is reachable from a template until `registerTemplateHelpers` has run. Templates hand
 * over whatever their data holds, so several helpers take `unknown` or missing input and answer
 * with a fallback instead of throwing.
 */
import {addFilter, applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {currentLanguage} from '#/corvana-core/state/language';
import type {AnyRecord} from '#/corvana-core/types';
import {followForHelpers} from '#/corvana-screens/blocks/helper-state';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {readTime} from '#/platform/time';
import {getCartTotalItemsCount} from '../cart-changes/helpers';
import {calculateCartSavings} from '../cart-page/savings';
import {roundHalfUp} from '../money/amounts';
import {currencyHelper, differenceAmountCalculator, getCurrency, moneyFormatState} from '../money/price';
import {shopifyIdHelper} from '../shop/ids';
import type {LegacyDiscountApplication, Money} from '../types';
import {richToHTML} from './rich-text';

export const checkIfTrueFalse = (value: unknown): boolean => isLooselyTrue(value) || value === 'true';

export const formatTemplateDate = (date: string | number | Date | undefined, pattern?: string): string =>
  readTime(date).format(pattern);

/**
 * Ignores case on both sides, so `sale` matches the tag `Sale`. Anything but an array of tags
 * gives false.
 */
function hasTag(tag: unknown, tags: string[] | null | undefined): boolean {
  const wanted = String(tag).toLowerCase();
  return Array.isArray(tags) && tags.some((own) => own.toLowerCase() === wanted);
}

type CartOfEdges = {lineItems?: {edges?: {node?: {quantity?: number; merchandise?: {product?: {id?: string}}}}[]}};

/** Null for a cart that cannot tell. */
function getCartQty(cart: CartOfEdges | null | undefined, productId: string): number | null | undefined {
  if (!cart?.lineItems?.edges) return null;
  for (const {node} of cart.lineItems.edges) {
    // A line without its product might be the one that is wanted, so the answer becomes null
    // unless a match came earlier. When all lines are known and none matches, the loop ends and
    // the result is undefined.
    if (!node?.merchandise?.product) return null;
    if (node.merchandise.product.id === productId) return node.quantity;
  }
}

/** The code as the shopper knows it: without the ending that the app adds to its own codes. */
function getDiscountCodeApplication(edges: {node?: LegacyDiscountApplication}[] | null | undefined): string | undefined {
  const code = edges?.find(({node}) => node?.__typename === 'DiscountCodeApplication')?.node?.code;
  if (!code) return undefined;
  const [prefix, suffix] = ['couponPrefix', 'couponSufix'].map((key) => getExtensionConfig<string>('app-only-coupons', key));
  // Both settings must be filled and both must match; a code with only one of the two marks is
  // shown in full.
  const isOwn = prefix && suffix && code.startsWith(prefix) && code.endsWith(suffix);
  return applyFilters('corvana-coupon-title-display', isOwn ? code.replace(`_${suffix}`, '') : code);
}

/**
 * The allocations belong to the whole cart line, so their sum is divided by the quantity before it
 * is taken off the unit price: 15 and 5 on four pieces at 100 give 100 - 20 / 4 = 95.
 */
export function cartUnitPriceAfterDiscount<Price>(allocations: unknown, unitPrice: Price, quantity: unknown): Price | number {
  if (!Array.isArray(allocations)) return unitPrice;
  const discount = allocations.reduce(
    (sum, {allocatedAmount}: {allocatedAmount?: Money}) => sum + Number(allocatedAmount?.amount),
    0,
  );
  const forOne = discount / Number(quantity);
  // NaN is not above 0, so an allocation without an amount leaves the price as it came, in its
  // original type.
  return forOne > 0 ? roundHalfUp(Number(unitPrice) - forOne, 2) : unitPrice;
}

export const containsIframe = (html: unknown): boolean =>
  typeof html === 'string' && /<iframe[^>]*(?:\/>|>.*?<\/iframe>)/.test(html);

/** What the texts of page definitions may call. */
const helpers = {
  shopifyIdHelper,
  returnUndefinedElse: (condition: unknown, value: unknown) => (condition ? value : undefined),
  hasTag,
  currencyHelper,
  getCartQty,
  calculateSavings: calculateCartSavings,
  getCurrency,
  differenceAmountCalculator,
  getLanguage: currentLanguage,
  checkIfTrueFalse,
  // Undefined, 0 and false do not count as blank.
  isBlank: (value: unknown) => value === null || value === '',
  formatTemplateDate,
  momentJS: formatTemplateDate,
  containsIframe,
  // Own members only: a template must not reach the language's insides through a helper.
  getObjectOfAnArray: (record: AnyRecord, key: string) => (Object.hasOwn(record, key) ? record[key] : undefined),
  getDiscountCodeApplication,
  cartUnitPriceAfterDiscount,
  getCartTotalItemsCount,
  richToHTML,
  useStyles,
};

export function registerTemplateHelpers(): void {
  // The helpers are spread last, so they win over entries of the same name in the scope. The scope
  // itself is copied, not changed.
  addFilter('parse-helper-functions', 'add-cureency-helper', (scope: AnyRecord) => ({...scope, ...helpers}));
  // These names must match keys of `helpers`.
  followForHelpers(['currencyHelper', 'differenceAmountCalculator', 'getCurrency'], moneyFormatState);
}
