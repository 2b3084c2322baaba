/** Which gifts a cart has earned. The app sends its cart along, and the answer is about just that cart. */
import {numberOf} from '../storefront/ids';
import {findVariant, isForSale} from '../storefront/shelf';
import type {Product, World} from '../types';

/** From which worth of a cart. */
type GiftRule = {handle: string; from: number};

export const freeGifts: GiftRule[] = [
  {handle: 'gift-mouse', from: 999},
  {handle: 'gift-bandana', from: 1499},
];
export const oneRupeeGifts: GiftRule[] = [{handle: 'rupee-treat', from: 699}];
export const surpriseGift: GiftRule = {handle: 'gift-bandana', from: 1999};

export interface SentLine {
  node: {id: string; quantity: number; variant?: {id?: string}; customAttributes?: {key: string; value: string}[]};
}

const isGift = ({handle, tags}: Product) =>
  tags.includes('bxgy') || [...freeGifts, ...oneRupeeGifts].some((rule) => rule.handle === handle);

export function judgeGifts(world: World, rules: GiftRule[], sent: SentLine[] = []) {
  const lines = sent.flatMap(({node}) => {
    const found = findVariant(world, numberOf('ProductVariant', node.variant?.id ?? ''));
    return found ? [{...node, ...found}] : [];
  });
  // Before discounts; gifts earn no gifts.
  const worth = lines.reduce((sum, {product, variant, quantity}) => sum + (isGift(product) ? 0 : variant.price * quantity), 0);
  return rules.map(({handle, from}) => {
    const product = world.products.find((candidate) => candidate.handle === handle)!;
    const variant = product.variants[0]!;
    return {
      product,
      variant,
      from,
      missing: Math.max(0, Math.ceil(from - worth)),
      progress: Math.min(100, Math.floor((worth / from) * 100)),
      isInStock: isForSale(variant),
      line: lines.find((line) => line.variant === variant),
    };
  });
}

export type JudgedGift = ReturnType<typeof judgeGifts>[number];

export const removalOf = ({product, variant, line}: JudgedGift) => ({
  pId: String(product.id),
  vId: String(variant.id),
  lineItemId: line?.id,
});

/** Gifts in the cart that it no longer earns. */
export const unearned = (gifts: JudgedGift[]) => gifts.filter(({line, missing}) => line && missing > 0).map(removalOf);
