/** What the card of a variant tells. */
import {amountOrZero} from '#/commerce/product/prices/sale';
import {weightInGrams} from '#/commerce/product/weight';
import type {VariantNode} from '#/commerce/types';
import {pricePer100g} from '../tile/prices';

type Variant = Partial<VariantNode> | null | undefined;
type Title = string | null | undefined;

/**
 * Exclusive bound: 4 units count as few, 5 do not.
 */
const FEW = 5;

export const getVariantTitle = (variant: Variant) => variant?.title;

export const getMinQtyTitle = getVariantTitle;

/** In grams. */
export const getVariantWeight = (variant: Variant): number => weightInGrams(variant);

export const getQuantityAvailable = (variant: Variant) => variant?.quantityAvailable;

/**
 * A lone variant counts as selected whatever the titles say.
 */
export const getIsSelected = (selected: Title, title: Title, shown: unknown[] | undefined): boolean =>
  selected === title || shown?.length === 1;

/**
 * An unknown quantity is never reported as low; 0 is.
 */
export const getIsLess = (title: Title, lowestStockTitle: Title, quantity: number | null | undefined): boolean =>
  title === lowestStockTitle && typeof quantity === 'number' && quantity < FEW;

export const getCurrentOption = <Option extends {label?: string}>(options: Option[] | undefined, title: Title) =>
  options?.find(({label}) => label === title);

/**
 * The quantity goes into the text unchecked, so show should be true only for a known number, as
 * getIsLess makes sure. 1 gives "1 unit left", 4 gives "4 units left".
 */
export function getQtyTextLeft(show: boolean, quantity: number | null | undefined): string | undefined {
  if (!show) return undefined;
  return quantity === 1 ? '1 unit left' : `${quantity} units left`;
}

export const getCompareAtPrice = (variant: Variant): number => amountOrZero(variant?.compareAtPrice);

export const getPrice = (variant: Variant): number => amountOrZero(variant?.price);

export const getPricePer100Gm = pricePer100g;

/**
 * Without a best variant the answer is false, even when title is undefined too and the comparison
 * alone would match.
 */
export const getIsBestOffer = (bestVariant: Variant, title: Title): boolean =>
  Boolean(bestVariant) && bestVariant?.title === title;
