/*
 * Turns a price and an earlier price into one record of numbers, a sale flag and a percentage.
 * Variants and whole products go through the same comparison, so both follow one rule.
 */
import {percentageOff} from '../../money/amounts';
import type {Money, ProductNode, VariantNode} from '../../types';

/**
 * Missing, null and unreadable amounts all become 0.
 */
export const amountOrZero = (money: Partial<Money> | null | undefined): number => Number(money?.amount) || 0;

export interface Sale {
  salePrice: number;
  regularPrice: number;
  onSale: boolean;
  /** Such as "25 %". */
  salePercentage: string | null;
}

function saleOf(price: Money | undefined, earlier: Money | null | undefined): Sale {
  const [salePrice, regularPrice] = [amountOrZero(price), amountOrZero(earlier)];
  // A missing earlier price counts as 0 and so never makes a sale, nor do equal prices. 199
  // against 300 gives "34 %".
  const onSale = regularPrice > salePrice;
  return {salePrice, regularPrice, onSale, salePercentage: onSale ? `${percentageOff(salePrice, regularPrice)} %` : null};
}

export const variantSale = (variant: Partial<VariantNode> | undefined): Sale => saleOf(variant?.price, variant?.compareAtPrice);

/** The lowest price against the lowest earlier one. */
export const productSale = (product: Partial<ProductNode> | undefined): Sale =>
  saleOf(product?.priceRange?.minVariantPrice, product?.compareAtPriceRange?.minVariantPrice);
