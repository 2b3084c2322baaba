import {applyFilters} from '#/corvana-core/hooks/hooks';

/** Rules about collections need to know those of the products in the cart; without such a rule nobody reads them. */
export function collectionsWanted(): {collectionsFirst?: number} {
  const collectionsFirst = applyFilters('shopify-cart-product-collections-query-limit', 0);
  return collectionsFirst > 0 ? {collectionsFirst} : {};
}
