/*
 * Asks the store for a single collection, for a short list of collections, or for the first
 * products of one. Each method sends its query through the source it is called on, so it needs a
 * ShopifySource as its this. Only the full read of a single collection lets a replacement answer
 * in the store's stead.
 */
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {getCollectionFields} from '../data-source/field-trees/collection';
import type {ShopifySource} from '../data-source/frame';
import {replacementFor} from '../data-source/replacements';
import type {StorefrontResponse} from '../types';
import {withLegacyDependencies} from './list-parameters';

interface CollectionParams {
  collectionId?: string;
  collectionHandle?: string;
  legacyDependencies?: AnyRecord;
}

const collectionQuery = (fields: string) => `query collection($id: ID, $handle: String) {
  collection(id: $id, handle: $handle) {${fields}}
}`;

/**
 * A fixed query without variables: it brings 50 collections at most, and hasNextPage tells whether
 * the store has more.
 */
const collectionsQuery = `query collections {
  collections(first: 50) {
    pageInfo {hasNextPage hasPreviousPage}
    edges {node {handle id title image {url(transform: {maxHeight: 500, maxWidth: 500})}}}
  }
}`;

/**
 * The id wins when both are given, and an empty id counts as none. Only one of the two is sent, so
 * the query's other variable stays unset.
 */
const wantedOne = ({collectionId, collectionHandle}: CollectionParams) =>
  collectionId ? {id: collectionId} : {handle: collectionHandle};

async function collection(this: ShopifySource, params: CollectionParams, given?: DataSourceContext): Promise<StorefrontResponse> {
  const context = withLegacyDependencies(given, params);
  // Listeners find a page number even if the caller gave none. The store is asked only when the
  // replacement is null or undefined.
  const replacement = await replacementFor('shopify-custom-collection-response', params, {...context, page: context.page ?? 1});
  return replacement ?? this.gqlQuery({query: collectionQuery(getCollectionFields()), variables: wantedOne(params)});
}

/** The first products of a collection, with little more than title, price and picture. */
function productsByCollection(this: ShopifySource, handle: string): Promise<StorefrontResponse> {
  const range = '{minVariantPrice {amount currencyCode} maxVariantPrice {amount currencyCode}}';
  // The url of an image is wanted with two different transforms, so one of them needs an alias,
  // src.
  const query = `${this.queryInContext('productsByCollection', ['$handle: String!'])} {
  collectionByHandle(handle: $handle) {
    id
    products(first: 10) {
      edges {
        node {
          id
          title
          priceRange ${range}
          compareAtPriceRange ${range}
          options(first: 10) {id name values}
          images(first: 10) {edges {node {src: url(transform: {}) url(transform: {maxHeight: 500})}}}
        }
      }
    }
  }
}`;
  return this.gqlQuery({query, variables: {...this.contextVariables, handle}});
}

export const collectionMethods = {
  collection,
  // Finds the handle for an id or the id for a handle, without the cost of all the collection's
  // fields.
  collectionIdHandle(this: ShopifySource, params: CollectionParams) {
    return this.gqlQuery({query: collectionQuery('handle id title'), variables: wantedOne(params)});
  },
  collections(this: ShopifySource) {
    return this.gqlQuery({query: collectionsQuery});
  },
  productsByCollection,
};
