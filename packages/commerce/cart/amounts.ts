/** What a cart costs and saves, reckoned once for every bar, card and payment that shows it. */
import {roundHalfUp} from '../money/amounts';
import type {DiscountAllocation, Money, ShopifyCart, ShopifyCartLine} from '../types';

/** What the shop decides about its amounts. */
export interface AmountRules {
  /** Without decimals, each amount is rounded before the next is reckoned from it, so that what is shown adds up. */
  withDecimals: boolean;
  /** A price under an earlier one counts as savings. */
  countsEarlierPrices: boolean;
  /** Carts below it pay the fee. */
  minOrderAmount: number;
  shippingFee: number;
}

interface CartAmounts {
  currencyCode?: string;
  /** As the store has it. */
  total: number;
  /** As the cart page shows it, like all that follow. */
  shownTotal: number;
  savings: number;
  /** The part of the savings that comes from earlier prices. */
  reductions: number;
  /** The part that comes from codes and automatic discounts. */
  discounts: number;
  priceBeforeSavings: number;
  /** With the shipping fee where the cart has to pay it. */
  payable: number;
  isFreeShipping: boolean;
}

/** Not a number where there is none: then no comparison holds. */
export const amountOf = (money: Money | null | undefined): number => Number.parseFloat(money?.amount ?? '');

export function discountsOf(allocations: DiscountAllocation[] | null | undefined): number {
  if (!Array.isArray(allocations)) return 0;
  return allocations.reduce((sum, {discountedAmount}) => sum + (amountOf(discountedAmount) || 0), 0);
}

/** What all pieces of a line save against an earlier price. A price that has risen saves nothing. */
export function reductionOf(price: number, earlier: number, quantity: number): number {
  return earlier > price ? (earlier - price) * quantity : 0;
}

const lineReduction = ({estimatedCost, quantity}: ShopifyCartLine) =>
  reductionOf(amountOf(estimatedCost?.amount), amountOf(estimatedCost?.compareAtAmount), quantity);

export const reductionsOf = (lines: ShopifyCartLine[]): number => lines.reduce((sum, line) => sum + lineReduction(line), 0);

export const lineDiscountsOf = (lines: ShopifyCartLine[]): number =>
  lines.reduce((sum, {discountAllocations}) => sum + discountsOf(discountAllocations), 0);

export function cartAmounts(cart: Partial<ShopifyCart>, rules: AmountRules): CartAmounts {
  const shown = (amount: number) => roundHalfUp(amount, rules.withDecimals ? 2 : 0);
  const lines = cart.lines?.nodes ?? [];
  const price = cart.estimatedCost?.totalAmount;
  const total = amountOf(price) || 0;
  const shownTotal = rules.withDecimals ? total : shown(total);
  const earlier = rules.countsEarlierPrices ? reductionsOf(lines) : 0;
  const savings = shown(earlier + lineDiscountsOf(lines) + discountsOf(cart.discountAllocations));
  const reductions = shown(earlier);
  const isFreeShipping = !(Number(cart.totalQuantity) > 0 && shownTotal < rules.minOrderAmount);
  return {
    currencyCode: price?.currencyCode,
    total,
    shownTotal,
    savings,
    reductions,
    discounts: shown(savings - reductions),
    priceBeforeSavings: shown(shownTotal + savings),
    payable: isFreeShipping ? shownTotal : roundHalfUp(shownTotal + rules.shippingFee, 2),
    isFreeShipping,
  };
}
