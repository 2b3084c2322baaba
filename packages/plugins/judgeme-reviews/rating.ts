import type {Rating} from '#/commerce/product/rating';

type Metafield = {value?: string} | null;

export interface JudgedProduct {
  judgeme_reviews_rating?: Metafield;
  judgeme_reviews_count?: Metafield;
}

/** The average in a rating's metafield; "0" for a product that nobody has rated. */
export function judgemeReviewHelper(metafield: Metafield | undefined): string | number | undefined {
  try {
    return metafield ? JSON.parse(metafield.value ?? '').value : '0';
  } catch {
    return '0';
  }
}

export function judgedRating(known: Rating = {}, product: JudgedProduct = {}): Rating {
  const {judgeme_reviews_rating: rating, judgeme_reviews_count: count} = product;
  // The store says null for no rating. A search provider's product was never asked, and brings a rating of its own.
  const ofProvider = rating === undefined ? known.average_rating : undefined;
  return {
    average_rating: ofProvider || judgemeReviewHelper(rating) || known.average_rating,
    reviews_count: count?.value || known.reviews_count,
  };
}
