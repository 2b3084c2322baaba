/*
 * Connects the hearts of one product's variants to the variant store and reports toggles to
 * analytics. The hook takes the product out of the block's data and subscribes to the variant ids
 * saved under it. A toggle asks the store itself what is saved, changes it and then sends the
 * matching event. The plain add and remove functions it hands out change the store without sending
 * an event.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {sameMembers} from '#/platform/state';
import {nodeOf} from '../catalogue/product-analytics';
import {shopifyIdHelper} from '../shop/ids';
import type {EdgeOrNode, ProductNode, VariantNode} from '../types';
import {isVariantSaved, useVariantWishlistStore, variantsSavedOf, variantWishlistStoreApi} from './variant-store';

type Product = Partial<ProductNode>;
type Variant = Partial<VariantNode>;

const namesOf = (product: Product, variant: Variant) => ({
  item_name: product.title,
  item_id: shopifyIdHelper(product.id, true),
  variant_id: shopifyIdHelper(variant.id, true),
});

/** The shop's reports know the two events with different members and spellings. */
function trackAdded(product: Product, variant: Variant): void {
  const {productType, totalInventory, priceRange} = product;
  // Amounts arrive as text and leave as numbers: "250.0" becomes 250, and a missing or unreadable
  // one becomes 0.
  const parameters = {
    ...namesOf(product, variant),
    currency: priceRange?.minVariantPrice?.currencyCode,
    price: Number(priceRange?.minVariantPrice?.amount) || 0,
    variant_price: Number(variant.price?.amount) || 0,
    variant_currency: variant.price?.currencyCode,
    item_variant: variant.title,
    item_category: productType,
  };
  analytics.track('product_added_to_wishlist', parameters, {product: {productType, totalInventory}});
}

function trackRemoved(product: Product, variant: Variant): void {
  // Here the price stays text, so "250.0" is sent unchanged, and the same value fills three
  // members.
  const currency = variant.price?.currencyCode || 'INR';
  const price = variant.price?.amount || '';
  analytics.track('product_removed_from_wishlist', {
    ...namesOf(product, variant),
    Currency: currency,
    Quantity: '1',
    'Product Name': product.title || '',
    price,
    variant_price: price,
    value: price,
    variant_currency: currency,
    item_brand: product.vendor || '',
    item_variant: variant.title || 'Default Title',
  });
}

/** The saved variants of one product. It draws again only when those change. */
export function useVariantWishlist({blockData}: {blockData?: unknown}) {
  const product = nodeOf(blockData as EdgeOrNode<ProductNode> | undefined);
  const productId = product.id ?? '';
  // The selector builds a new array at each run, so sameMembers compares the contents; by
  // identity, a change to another product would draw this one again.
  const savedIds = useVariantWishlistStore(({items}) => variantsSavedOf(items, productId), sameMembers);
  const {addToWishlist, removeFromWishlist} = variantWishlistStoreApi().getState();

  function toggleWishlist(variantId: string): void {
    // A variant that the product's data does not list can still be toggled. Its event then carries
    // the id and the fallbacks, such as a variant_price of 0 when added.
    const variant = product.variants?.edges.find(({node}) => node.id === variantId)?.node ?? {id: variantId};
    // Asks the store and not savedIds, which may be older than the last tap. A variant saved under
    // another product counts as unsaved here, so the tap moves it to this one.
    if (isVariantSaved(variantId, productId)) {
      removeFromWishlist(variantId);
      trackRemoved(product, variant);
    } else {
      addToWishlist(variantId, productId);
      trackAdded(product, variant);
    }
  }

  return {
    addToWishlist: (variantId: string) => addToWishlist(variantId, productId),
    removeFromWishlist,
    toggleWishlist,
    isVariantSaved: (variantId: string) => savedIds.includes(variantId),
  };
}
