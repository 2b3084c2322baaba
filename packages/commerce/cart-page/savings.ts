/** Savings of lines and carts, for blocks, templates and plugins that reckon with lines of their own. */
import {amountOf, discountsOf, lineDiscountsOf, reductionOf, reductionsOf} from '../cart/amounts';
import type {ShopifyCart, ShopifyCartLine} from '../types';
import {countsEarlierPrices, shownSavings} from './shown-amounts';

/** Of a list of lines, and by the discounts of a whole cart. */
export function calculateCartSavings(
  lines: ShopifyCartLine[],
  {includeDiscountAllocations = true}: {includeDiscountAllocations?: boolean} = {},
  cart: Partial<ShopifyCart> | null = null,
): number | string {
  try {
    const reductions = countsEarlierPrices() ? reductionsOf(lines) : 0;
    const discounts = includeDiscountAllocations ? lineDiscountsOf(lines) + discountsOf(cart?.discountAllocations) : 0;
    return shownSavings(reductions + discounts);
  } catch (error) {
    console.error('The savings of these lines could not be reckoned:', error);
    return 0;
  }
}

/** What codes and automatic discounts take off a line. */
export function calculateLineItemDiscountAmout(line: ShopifyCartLine | null | undefined): number {
  return discountsOf(line?.discountAllocations);
}

export const calculateLineItemDiscountAmountShopifyCartApi = calculateLineItemDiscountAmout;

/** Not rounded. */
export function calculateLineItemSavings(line: ShopifyCartLine, includeComparePrice = true): number {
  const {cost, estimatedCost, quantity} = line;
  const price = amountOf(cost?.amountPerQuantity?.amount ? cost.amountPerQuantity : estimatedCost?.amount);
  const earlier = cost?.compareAtAmountPerQuantity?.amount ? cost.compareAtAmountPerQuantity : estimatedCost?.compareAtAmount;
  const reduction = includeComparePrice ? reductionOf(price, amountOf(earlier), quantity) : 0;
  return reduction + calculateLineItemDiscountAmout(line);
}
