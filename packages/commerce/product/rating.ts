/*
 * Lets filters replace the two review figures a page has for a product, and passes on nothing else
 * of what they return.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';

export interface Rating {
  average_rating?: number | string | null;
  reviews_count?: number | string | null;
}

/** A reviews plugin may know better than the page. */
export function productRating({average_rating, reviews_count}: Rating, product: unknown): Rating {
  const known = applyFilters<Rating | undefined>('product-review-data', {average_rating, reviews_count}, {product});
  // A filter result of undefined leaves both figures undefined.
  return {average_rating: known?.average_rating, reviews_count: known?.reviews_count};
}
