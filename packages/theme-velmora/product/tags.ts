/** The tags by which the shop marks its products. A tag counts only whole and in this case. */
import {createContext} from 'react';

export const NO_COD_TAG = 'no-COD';
export const NO_RETURNS_EXCHANGE_TAG = 'no-return-exchange';
export const REWARDS_TAG = 'rewards';
export const FREE_GIFT_NEW_TAG_1 = 'free-gift-new';
export const FREE_GIFT_NEW_TAG_2 = 'free_gift_new';
export const SAMPLE_PRODUCT_TAG = 'Sample_Product';
export const PRESCRIPTION_DIET_TAG = 'Veterinary Diet';
export const SERVICE_TAG = 'Services';

type Tags = readonly string[] | null | undefined;

const NOT_FOR_SALE = [REWARDS_TAG, FREE_GIFT_NEW_TAG_1, FREE_GIFT_NEW_TAG_2, SAMPLE_PRODUCT_TAG];

/** Rewards, gifts and samples are claimed in the cart, never bought from their page. */
export const getIfAtcDisabledByTag = (tags: Tags): boolean => NOT_FOR_SALE.some((tag) => tags?.includes(tag));

/** "food" and "pharmacy" are written in any case. */
export const hasTagInAnyCase = (tags: Tags, word: string): boolean => Boolean(tags?.some((tag) => tag.toLowerCase() === word));

/** The tags of the page's product, for what the page's middle card draws. Anything else sees none. */
export const TagsContext = createContext<{tags?: string[]}>({tags: []});
