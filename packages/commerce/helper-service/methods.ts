/*
 * Adds reviews and customer details to the data source through the helper service. Each method
 * shapes its arguments into the variables of a fixed query, and askHelperService sends it;
 * microserviceGqlQuery passes on a query of the caller's own, and is the only one here that takes
 * options.
 */
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import type {QueryOptions, ShopifySource, StorefrontQuery} from '../data-source/frame';
import {askHelperService} from './request';

const REVIEWS = `
  query judgemeReviews($productId: ID!, $perPage: Int, $currentPage: Int, $rating: Int) {
    judgemeReviews(productId: $productId, perPage: $perPage, currentPage: $currentPage, rating: $rating) {
      current_page
      per_page
      reviews {
        title body rating source curated hidden verified featured created_at updated_at product_title
        reviewer { name tags }
        pictures { hidden urls { small compact huge original } }
      }
    }
  }`;

const SUMMARY = `
  query judgemeReviewCount($productId: ID!) {
    judgemeReviewCount(productId: $productId) {
      average_rating total_reviews total_questions ratings { rating percentage frequency }
    }
  }`;

/**
 * The review travels as one Json value, so its members are not named or checked in the query.
 */
const ADD_REVIEW = `
  mutation judgemeReviews($data: Json!) {
    judgemeReviews(data: $data)
  }`;

const UPDATE_CUSTOMER = `
  mutation customerUpdate($customerAccessToken: String!, $customer: Json!) {
    customerUpdate(customerAccessToken: $customerAccessToken, customer: $customer) { id }
  }`;

interface ReviewsWanted {
  productId?: string | number;
  /** Reviews a page, when it is a number. */
  limit?: unknown;
  /** Only reviews with so many stars. */
  rating?: unknown;
  /** Members that count for more than the context's. */
  legacyDependencies?: AnyRecord;
}

interface CustomerDetails {
  customerAccessToken?: string;
  tags?: string[];
  note?: string;
  metafields?: AnyRecord[];
}

/**
 * Text is not converted, and 0 and NaN count as not given: '5' with the fallback 10 gives 10,
 * while 5 gives 5.
 */
const numberOr = <Fallback>(value: unknown, fallback: Fallback) => (typeof value === 'number' && value ? value : fallback);

export const helperServiceMethods = {
  microserviceGqlQuery(this: ShopifySource, query: StorefrontQuery, options?: QueryOptions) {
    return askHelperService(this, query, options);
  },

  getReviews(
    this: ShopifySource,
    {productId, limit, rating, legacyDependencies}: ReviewsWanted,
    context: DataSourceContext = {},
  ) {
    // The later spread wins, so a page in legacyDependencies replaces the context's. When neither
    // has one, currentPage below becomes 1.
    const {page} = {...context, ...legacyDependencies};
    const variables = {
      productId,
      perPage: numberOr(limit, 10),
      currentPage: page || 1,
      rating: numberOr(rating, undefined),
    };
    return askHelperService(this, {query: REVIEWS, variables});
  },

  getReviewSummary(this: ShopifySource, {productId}: {productId?: string | number}) {
    return askHelperService(this, {query: SUMMARY, variables: {productId}});
  },

  addReview(this: ShopifySource, {mutationData}: {mutationData: AnyRecord}) {
    return askHelperService(this, {query: ADD_REVIEW, variables: {data: {...mutationData}}});
  },

  updateCustomerViaMicroservice(this: ShopifySource, {customerAccessToken, tags, note, metafields}: CustomerDetails) {
    // Spreading undefined, 0 or an empty text adds no member, so empty values are left out of the
    // change altogether. A note given with empty tags and metafields sends the note alone.
    const customer = {
      ...(tags?.length && {tags}),
      ...(note && {note}),
      ...(metafields?.length && {metafields}),
    };
    return askHelperService(this, {query: UPDATE_CUSTOMER, variables: {customerAccessToken, customer}});
  },
};
