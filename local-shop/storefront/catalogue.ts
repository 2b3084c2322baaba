/*
 * Answers storefront queries for products and collections out of the shop's world. A single lookup
 * takes an id or a handle and ends in null when nothing matches; the by-handle queries share those
 * same resolvers. The lists first pick or order the entries and then hand them to the paging
 * helpers, with a callback that turns an entry into its answer.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Collection} from '../types';
import {numberOf} from './ids';
import {connection} from './paging';
import {productConnection} from './product-lists';
import {collectionAnswer, productAnswer} from './products';
import type {RootFields, StorefrontRequest} from './schema';
import {searchProducts} from './search-text';
import {findProduct} from './shelf';

type Named = {id?: string | null; handle?: string | null};

/**
 * A non-empty id wins, and the handle is then not looked at.
 */
function product({id, handle}: Named, request: StorefrontRequest) {
  const {world} = request.shop;
  const found = id
    ? findProduct(world, numberOf('Product', id))
    : world.products.find((candidate) => candidate.handle === handle);
  return found ? productAnswer(found, request) : null;
}

function collection({id, handle}: Named, request: StorefrontRequest) {
  const isAsked = id ? (one: Collection) => one.id === numberOf('Collection', id) : (one: Collection) => one.handle === handle;
  const found = request.shop.world.collections.find(isAsked);
  return found ? collectionAnswer(found, request) : null;
}

export const catalogueQueries: RootFields<Storefront.QueryRoot> = {
  product,
  productByHandle: product,
  collection,
  collectionByHandle: collection,

  products({query, ...list}: Storefront.QueryRootProductsArgs, request) {
    const found = searchProducts(request.shop.world.products, query ?? '', false);
    return productConnection(found, list, (entry) => productAnswer(entry, request));
  },

  collections({sortKey, ...page}: Storefront.QueryRootCollectionsArgs, request) {
    const {collections} = request.shop.world;
    // The spread matters because sort works in place and would reorder the shared world. Other
    // sort keys keep the stored order.
    const sorted =
      `${sortKey}` === 'TITLE' ? [...collections].sort((one, other) => one.title.localeCompare(other.title, 'en')) : collections;
    return connection(
      sorted,
      page,
      ({id}) => id,
      (entry) => collectionAnswer(entry, request),
    );
  },
};
