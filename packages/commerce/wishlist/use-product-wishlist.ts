import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {Action, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {nodeOf} from '../catalogue/product-analytics';
import type {EdgeOrNode, ProductNode} from '../types';
import {getWishlistProductIds, useWishlistStore, wishlistStoreApi} from './store';

const idOf = (item: unknown) => nodeOf(item as EdgeOrNode<ProductNode> | undefined).id;

export const saveAction = (item: unknown, saved: boolean): Action => ({
  action: saved ? 'ADD_WISHLIST' : 'REMOVE_WISHLIST',
  params: {item, id: idOf(item)},
});

function addProductsToWishlist({productIds}: {productIds?: string[]}): void {
  wishlistStoreApi().getState().addToWishlistInBatch('default', productIds);
}

/** The heart of one product. It draws again only when that product is saved or removed. */
export function useProductWishList({
  onAction,
  blockData,
  product,
}: {
  onAction?: OnAction;
  blockData?: unknown;
  product?: unknown;
}) {
  const item = product ?? blockData;
  const id = idOf(item) ?? '';
  const isSaved = useWishlistStore(({allItems}) => allItems.includes(id));

  async function toggleWishList(): Promise<void> {
    if (getExtensionAsBoolean('shopify', 'enable_wishlist_force_login') && !isSignedIn(getUser())) {
      tell(onAction, 'Please login to use Wishlist');
      await onAction?.({action: 'OPEN_LOGIN_PAGE'});
      return;
    }
    // Asked anew: a second tap can come before the heart is drawn again, and would save the product twice.
    await onAction?.(saveAction(item, !getWishlistProductIds().includes(id)));
  }

  return {addProductsToWishlist, toggleWishList, isSaved};
}
