/** What is read of Unbxd's replies. */
import type {AnyRecord} from '#/corvana-core/types';

export interface UnbxdVariant {
  /** The product's number, "_", and the variant's. */
  vId?: string;
  title?: string;
  /** "true", as a text. */
  v_availableForSale?: string;
  v_price?: string;
  v_compareAtPrice?: string;
  v_Size?: string;
  v_sku?: string;
  v_inventoryQuantity?: number;
  v_weight?: number;
  v_weightUnit?: string;
  v_imageUrl?: string;
}

export interface UnbxdProduct {
  uniqueId: string;
  title?: string;
  productType?: string;
  vendor?: string;
  tags?: string[];
  availability?: unknown;
  price?: number | string;
  images?: unknown;
  imageUrl?: string[];
  image?: {alt?: string; height?: number; width?: number};
  variants?: UnbxdVariant[];
  [metafield: `meta_${string}`]: string[] | undefined;
}

export interface UnbxdSuggestion {
  autosuggest?: string;
  doctype?: string;
  trackingParameters?: string;
}

export interface UnbxdFacet {
  facetName: string;
  displayName?: string;
  /** Names and counts in turn; of a range, the starts of its buckets and counts in turn. */
  values?: unknown[] | {start?: unknown; end?: unknown; gap?: unknown; counts?: unknown};
}

interface UnbxdBanner {
  banners?: {imageUrl?: string; products?: {name?: string}}[];
}

export interface ListReply {
  response?: {products?: UnbxdProduct[]; numberOfProducts?: number};
  facets?: {text?: {list?: UnbxdFacet[]}; range?: {list?: UnbxdFacet[]}};
  banner?: UnbxdBanner;
  redirect?: {value?: string};
  meta?: AnyRecord;
  searchMetaData?: {queryParams?: AnyRecord};
}

export type SuggestionsReply = {response?: {products?: UnbxdSuggestion[]}};

export type RecommendationsReply = {response?: {widgets?: {recommendations?: UnbxdProduct[]}[]}};
