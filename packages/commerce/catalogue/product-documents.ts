/** The queries behind lists of products. */
import {PAGE_INFO} from '../data-source/answers';
import {getCollectionFields} from '../data-source/field-trees/collection';
import {getFragmentsFor, productFields} from '../data-source/fragments';
import type {ShopifySource} from '../data-source/frame';

/**
 * Fragment definitions stand beside a query, not inside it, so each text below ends with them
 * after its closing brace.
 */
const fragments = () => getFragmentsFor('product');

/**
 * `nodes` can return objects of any type, so the product's fields need `... on Product`. The ids
 * are required here, unlike the variables of the collection query.
 */
export function productsByIds(source: ShopifySource): string {
  return `${source.queryInContext('productsByIds', ['$ids: [ID!]!'])} {
  nodes(ids: $ids) {
    ... on Product {${productFields()}}
  }
}${fragments()}`;
}

/**
 * `first` and `after` move through the list, and each edge brings the cursor from which a later
 * page can start.
 */
export function allProducts(source: ShopifySource): string {
  return `${source.queryInContext('products', ['$first: Int', '$after: String'])} {
  products(first: $first, after: $after) {
    ${PAGE_INFO}
    edges {cursor node {${productFields()}}}
  }
}${fragments()}`;
}

/** Arguments without a value count as not given, so one text serves ids and handles, with filters and without. */
export function productsOfCollection(source: ShopifySource): string {
  const variables = ['$id: ID', '$handle: String', '$first: Int', '$after: String', '$filters: [ProductFilter!]'];
  // Collections and searches have sort keys of different types, so a key that is valid here may be
  // refused in `searchedProducts`.
  const sort = ['$sortKey: ProductCollectionSortKeys', '$reverse: Boolean'];
  return `${source.queryInContext('productsByCollection', [...variables, ...sort])} {
  collection(id: $id, handle: $handle) {
    id
    ${getCollectionFields()}
    title
    handle
    products(first: $first, after: $after, filters: $filters, sortKey: $sortKey, reverse: $reverse) {
      ${PAGE_INFO}
      edges {cursor node {${productFields()}}}
    }
  }
}${fragments()}`;
}

/**
 * Here the filters are called `productFilters`. Search results are a union type, so `... on
 * Product` is needed even though `types` asks for nothing but products.
 */
export function searchedProducts(source: ShopifySource): string {
  const variables = ['$query: String!', '$first: Int', '$after: String', '$productFilters: [ProductFilter!]'];
  const sort = ['$sortKey: SearchSortKeys', '$reverse: Boolean'];
  return `${source.queryInContext('searchProducts', [...variables, ...sort])} {
  search(
    query: $query, first: $first, after: $after, productFilters: $productFilters,
    sortKey: $sortKey, reverse: $reverse, types: [PRODUCT]
  ) {
    ${PAGE_INFO}
    totalCount
    edges {cursor node {... on Product {${productFields()}}}}
  }
}${fragments()}`;
}
