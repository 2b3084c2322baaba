import {addFieldsToCartLineItem} from '#/commerce/data-source/extra-fields';
import {addFilter} from '#/corvana-core/hooks/hooks';

export const USUAL_COLLECTION_COUNT = 40;

/** The store names the collections of a line's product only when asked. Of two plugins that ask, the later one decides. */
export function addCollectionToCartRequest(namespace: string, count: number, countInCheckout = count): void {
  addFilter('shopify-cart-product-collections-query-limit', namespace, () => count);
  const collections = {__args: {first: countInCheckout}, edges: {node: {id: true, handle: true}}};
  addFieldsToCartLineItem({fields: {variant: {product: {collections}}}});
}
