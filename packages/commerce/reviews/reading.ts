import {useEffect, useState} from 'react';
import {useDataSourceV2, useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {useIsFocused} from '#/platform/navigation';
import {readTime} from '#/platform/time';
import {amountText} from '../money/amounts';
import {ShopifyDataSourceConfig} from '../product-lists/queries';

export interface ReviewRecord {
  title?: string | null;
  body?: string | null;
  rating?: number;
  /** "nothing" when the reviewer is not known to have bought the product. */
  verified?: string;
  created_at?: string | null;
  updated_at?: string | null;
  reviewer?: {name?: string | null} | null;
  pictures?: {urls?: {small?: string | null} | null}[] | null;
}

export interface ReviewSummaryRecord {
  average_rating?: number | string | null;
  total_reviews?: string;
  total_questions?: unknown;
  ratings?: {rating: number; percentage: number; frequency: number}[] | null;
}

/** Review pages get the id itself, blocks of the product page the product. */
export function reviewedProductId(blockData: unknown): string | undefined {
  const {productId, node} = (blockData ?? {}) as {productId?: string; node?: {id?: string} | null};
  return productId || node?.id;
}

export const reviewAction = (action: 'OPEN_ADD_REVIEW' | 'OPEN_REVIEWS_LIST', productId: string | undefined) => ({
  action,
  params: {pageData: {productId}},
});

export function useReviewListItem({blockData}: {blockData?: unknown}) {
  const {body, title, reviewer, pictures, rating, verified, created_at} = (blockData ?? {}) as ReviewRecord;
  const imageUrls = (pictures ?? []).flatMap(({urls}) => urls?.small || []);
  return {
    body,
    title,
    reviewer,
    pictures,
    rating,
    verified,
    imageUrls,
    created_at: created_at ? readTime(created_at).fromNow() : '',
  };
}

interface SummaryProps {
  blockData?: unknown;
  attributes?: {productId?: string; blockItem?: unknown};
  onAction?: OnAction;
}

export function useReviewSummary({blockData, attributes: {productId, blockItem} = {}, onAction}: SummaryProps) {
  const {
    average_rating: average,
    total_questions,
    total_reviews,
    ratings,
  } = (blockData ?? blockItem ?? {}) as ReviewSummaryRecord;
  // Once shown it stays, so that reading it again does not make the page jump.
  const [hasCome, setHasCome] = useState(false);
  if (average && !hasCome) setHasCome(true);
  return {
    isLoading: !hasCome,
    openAddReview: () => onAction?.(reviewAction('OPEN_ADD_REVIEW', productId)),
    onShowFullReview: () => onAction?.(reviewAction('OPEN_REVIEWS_LIST', productId)),
    average_rating: average && typeof average === 'string' ? amountText(Number.parseFloat(average), 1) : average,
    total_questions,
    total_reviews,
    ratings: (ratings ?? []).map(({rating, percentage, frequency}) => ({rating, percentage, count: frequency})),
    productId,
  };
}

/** The shopper may have written a review on the screen that they come back from. */
function useReadOnFocus(
  refetch: (options: {cancelRefetch: boolean}) => unknown,
  productId: string | undefined,
  filters?: object,
) {
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: other filters are read anew too, though they may be in the cache
  useEffect(() => {
    if (isFocused && productId) refetch({cancelRefetch: false});
  }, [isFocused, productId, filters, refetch]);
}

export interface ReviewFilters extends AnyRecord {
  default?: boolean;
  /** Reviews a page. */
  limit?: number;
  /** Only reviews with so many stars. */
  rating?: number;
}

export function useReviewsList({productId, filters: first}: {productId?: string; filters?: ReviewFilters}) {
  const [filters, setFilters] = useState<ReviewFilters>({default: first?.default, limit: first?.limit, rating: first?.rating});
  const {limit, rating} = filters;
  const dataSource = ShopifyDataSourceConfig.Reviews({productId, default: filters.default, limit, rating});
  const [query, {list: reviews}] = useInfiniteDataSource<ReviewRecord>({dataSource, enabled: Boolean(dataSource)});
  useReadOnFocus(query.refetch, productId, filters);
  return {
    reviews,
    rating,
    setRating: (stars?: number) => setFilters((others) => ({...others, rating: stars})),
    limit,
    setLimit: (count?: number) => setFilters((others) => ({...others, limit: count})),
    filters,
    resetFilters: () => setFilters({default: true}),
    setFilters,
    isLoading: query.isLoading,
    isError: query.isError,
    hasNextPage: query.hasNextPage,
    fetchNextPage: query.fetchNextPage,
    isPageFetching: query.isFetchingNextPage,
  };
}

const FIRST_FEW = 5;

/** The reviews that the product page shows. */
export function useFirstReviews(productId: string | undefined): ReviewRecord[] {
  const dataSource = ShopifyDataSourceConfig.Reviews({default: false, productId, limit: FIRST_FEW});
  // A paged list with the same parameters keeps its pages under the plain key.
  const [{refetch}, {item}] = useDataSourceV2<ReviewRecord[] | undefined>({dataSource, filterParams: {isPreview: true}});
  useReadOnFocus(refetch, productId);
  return item ?? [];
}

export function useProductReviewSummary({productId}: {productId?: string}) {
  const dataSource = ShopifyDataSourceConfig.ReviewSummary({productId});
  const [{isLoading}, {item}] = useDataSourceV2<ReviewSummaryRecord | undefined>({dataSource});
  return {Summary: item, isLoading};
}
