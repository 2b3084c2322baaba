import {percentageOff} from '#/commerce/money/amounts';
import {currencyHelper} from '#/commerce/money/price';
import type {Money, ProductNode} from '#/commerce/types';

export interface ShownPrice {
  price: string;
  /** Only when the product has become cheaper. */
  earlier?: string;
  percentOff: number;
}

const amountOf = (money: Money | undefined) => Number.parseFloat(money?.amount ?? '');

/** What a list says of a product's price: that of its cheapest variant. */
export function shownPrice({priceRange, compareAtPriceRange}: Partial<ProductNode>): ShownPrice | undefined {
  const [now, before] = [priceRange?.minVariantPrice, compareAtPriceRange?.minVariantPrice];
  const amount = amountOf(now);
  if (Number.isNaN(amount)) return undefined;
  const isCheaper = amountOf(before) > amount;
  return {
    price: currencyHelper(amount, now?.currencyCode),
    earlier: isCheaper ? currencyHelper(amountOf(before), before?.currencyCode) : undefined,
    percentOff: isCheaper ? percentageOff(amount, amountOf(before)) : 0,
  };
}
