/*
 * Lists drafts for goods that come with an order, each passed through one helper that separates
 * what the customer pays from the price in the draft. The helper's adjust runs inside makeProduct,
 * after the ordinary variants are made, and overwrites the first one. Prices set this way skip the
 * usual rounding and limits, which is how 0, 1 and 5 rupees are possible.
 */
import type {Draft} from './draft';

/**
 * A draft can override Treats and dog through the spread, but adjust stands after it, so one given
 * in the draft would be replaced.
 */
const gift = (draft: Omit<Draft, 'type' | 'pet'> & Partial<Draft>, cost: number, sku?: string): Draft => ({
  type: 'Treats',
  pet: 'dog',
  ...draft,
  adjust(product) {
    product.unlisted = true;
    // The draft's price becomes the compare-at price: the mouse costs 0 against 99, while the mug
    // has 399 for both. Without a sku the variant keeps the one built from its id.
    Object.assign(product.variants[0]!, {price: cost, compareAtPrice: draft.price, stock: 50}, sku ? {sku} : {});
  },
});

/** Free, one-rupee and sample products: given with an order, not found by a search. */
export const gifts: Draft[] = [
  gift(
    {
      handle: 'gift-mouse',
      title: 'Gift Mouse',
      brand: 'Miolo',
      type: 'Toys',
      pet: 'cat',
      kind: 'gifts',
      look: 'mouse',
      line: 'A gift',
      price: 99,
      tags: ['free_gift_new', 'free-gift-new'],
    },
    0,
  ),
  gift(
    {
      handle: 'gift-bandana',
      title: 'Gift Bandana',
      brand: 'Tandoo',
      type: 'Grooming',
      kind: 'gifts',
      look: 'bandana',
      line: 'A gift',
      price: 199,
      tags: ['free_gift_new', 'free-gift-new'],
    },
    0,
  ),
  gift(
    {handle: 'rupee-treat', title: 'One Rupee Treat', brand: 'Jollo', kind: 'gifts', look: 'bone', line: 'One rupee', price: 79},
    1,
  ),
  gift(
    {
      handle: 'sample-kibble',
      title: 'Trial Bowl of Kibble',
      brand: 'Brisko',
      type: 'Food',
      kind: 'samples',
      look: 'bag',
      line: 'Trial size',
      price: 49,
      tags: ['Sample_Product'],
    },
    5,
    'VEL-TRIAL-XSAM',
  ),
  gift(
    {
      handle: 'reward-mug',
      title: 'Reward Mug',
      brand: 'Kosimo',
      type: 'Beds',
      kind: 'rewards',
      look: 'mug',
      line: 'Reward',
      price: 399,
      tags: ['rewards'],
    },
    399,
  ),
  gift(
    {
      handle: 'bxgy-biscuit',
      title: 'Thank-You Biscuits',
      brand: 'Oakpup',
      kind: 'gifts',
      look: 'jar',
      line: 'Thank you',
      price: 99,
      tags: ['bxgy'],
    },
    99,
  ),
];
