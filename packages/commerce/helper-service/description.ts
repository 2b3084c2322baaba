/*
 * Reads a product's description from the storefront, with a field selection that plugins can
 * change before it is written into the query.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {ShopifySource} from '../data-source/frame';
import {fields, selectionText} from '../data-source/selection';
import type {FieldTree} from '../types';

export const descriptionMethods = {
  /** Plugins add fields of their own that the page shows beside the description. */
  getProductDescription(this: ShopifySource, {productId, productHandle}: {productId?: string; productHandle?: string}) {
    const wanted = applyFilters<FieldTree>('shopify-gql-product-description-extra-fields', fields('description descriptionHtml'));
    const query = `query productDescription($id: ID, $handle: String) {
      product(id: $id, handle: $handle) { ${selectionText(wanted)} }
    }`;
    // Only one variable is sent: the id wins when both are given, and the handle is used when
    // there is no id.
    return this.gqlQuery({query, variables: productId ? {id: productId} : {handle: productHandle}});
  },
};
