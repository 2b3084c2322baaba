/*
 * Reads one collection by its handle, together with a page of its products and the filters that
 * the store offers for them. The document carries both fragments that it spreads, and the two
 * hooks send that same document: one for a single answer, the other for pages that follow one
 * another through `after`.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {SimpleProductFragmentFragmentDoc} from '../../cart/documents/fragments';
import type {Edges, PictureNode, ProductFilter, ProductNode} from '../../types';
import {pagedQueryHook, queryHook} from '../operation-hooks';

export interface ProductByCollectionHandleVariables {
  imageWidth?: number;
  handle: string;
  /** The cursor that the page goes on from. */
  after?: string | null;
  /**
   * Products on a page; 20 when left out, by the default in the document.
   */
  first?: number;
  filters?: Storefront.ProductFilter[];
  sortKey?: Storefront.ProductCollectionSortKeys;
}

/** Null for a handle that no collection has. */
export interface ProductByCollectionHandleData {
  collection: {
    id: string;
    title: string;
    image?: PictureNode | null;
    products: Edges<ProductNode> & {filters: ProductFilter[]};
  } | null;
}

/**
 * GraphQL refuses a document that spreads a fragment without defining it, so a document with
 * `...ShopifyFilters` must also append this text, once.
 */
export const ShopifyFiltersFragmentDoc = `
fragment ShopifyFilters on Filter {
  id
  label
  type
  values {count id input label}
}
`;

export const ProductByCollectionHandleDocument = `
query ProductByCollectionHandle(
  $imageWidth: Int = 800
  $handle: String!
  $after: String
  $first: Int = 20
  $filters: [ProductFilter!] = {}
  $sortKey: ProductCollectionSortKeys
) {
  collection(handle: $handle) {
    id
    title
    image {url(transform: {maxWidth: $imageWidth})}
    products(first: $first, after: $after, filters: $filters, sortKey: $sortKey) {
      pageInfo {hasNextPage hasPreviousPage endCursor}
      edges {cursor node {...SimpleProductFragment}}
      filters {...ShopifyFilters}
    }
  }
}
${SimpleProductFragmentFragmentDoc}${ShopifyFiltersFragmentDoc}`;

export const useProductByCollectionHandleQuery = queryHook<ProductByCollectionHandleData, ProductByCollectionHandleVariables>(
  'ProductByCollectionHandle',
  ProductByCollectionHandleDocument,
);
/**
 * Its keys begin with `ProductByCollectionHandle.infinite`, so pages and single answers do not
 * share a cache entry.
 */
export const useInfiniteProductByCollectionHandleQuery = pagedQueryHook<
  ProductByCollectionHandleData,
  ProductByCollectionHandleVariables
>('ProductByCollectionHandle', ProductByCollectionHandleDocument);
