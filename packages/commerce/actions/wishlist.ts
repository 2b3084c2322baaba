/** Saving products: in the wishlist, and in the older list of saved items, which a data source keeps. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {runDataSource} from '#/corvana-core/data-sources/run';
import {emitEvent} from '#/corvana-core/hooks/events';
import {asList, withLists} from '#/corvana-core/templates/values';
import type {ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {singleProductContext, singleProductParams} from '../catalogue/product-analytics';
import type {ProductEdge} from '../catalogue/product-view';
import {wishlistStoreApi} from '../wishlist/store';

/**
 * An action may arrive without params, so the handlers below either return early or fall back to
 * an empty object.
 */
interface Saving {
  params?: {
    id?: string;
    /** A page that has evaluated them gives a record. */
    ids?: unknown;
    key?: string;
    item?: ProductEdge;
    product?: ProductEdge;
    sendEvent?: boolean;
  };
}

const wishlist = () => wishlistStoreApi().getState();
const firstVariant = (item: ProductEdge | undefined) => item?.node?.variants?.edges?.[0];
/**
 * Save and remove share this call; the method name picks the operation, and the action's params
 * are passed on unchanged.
 */
const savedItems = (methodName: string, params: AnyRecord) =>
  runDataSource({dataSource: {source: 'savedProducts'}}, {methodName, params});

/** The services that read these reports expect the product's edge in the place of the variant. */
function track(event: string, item: ProductEdge | undefined, pageId: string | undefined): void {
  const params = singleProductParams(item, firstVariant(item), {quantity: 1});
  analytics.track(event, params, {product: item?.node ?? {}, variant: item ?? {}, pageId});
}

async function saveItem({params}: Saving, {pageState}: ActionContext): Promise<void> {
  if (!params) return;
  const {item, product} = params;
  const pageId = pageState?.pageId;
  // Later spreads win: where both are given, the fields of item replace those of product, and
  // pageId replaces a field of that name in either.
  emitEvent('wishlist.add', {...product?.node, ...item?.node, pageId});
  analytics.track('product_added_to_wishlist', singleProductParams(item), singleProductContext(item, undefined, {pageId}));
  await savedItems('saveItem', params);
}

async function removeItem({params}: Saving, {pageState}: ActionContext): Promise<void> {
  if (!params) return;
  const {item} = params;
  const pageId = pageState?.pageId;
  const variantId = firstVariant(item)?.node.id;
  emitEvent('wishlist.remove', {category: '', action: 'REMOVE_ITEM', productName: item?.node?.title, variantId, pageId});
  track('product_removed_from_wishlist', item, pageId);
  await savedItems('removeItem', params);
}

/**
 * The id is needed only for the change to the list. Without one the event and the report still go
 * out, while the list stays as it is.
 */
function add({params}: Saving): void {
  if (!params) return;
  const {id, key, item} = params;
  emitEvent('wishlist.add', {...item?.node, pageId: ''});
  track('product_added_to_wishlist', item, '');
  if (id) wishlist().addToWishlist(key, id);
}

/**
 * Unlike add, this stops before the event and the report when there is no id.
 */
function remove({params: {id, key, item} = {}}: Saving): void {
  if (!id) return;
  emitEvent('wishlist.remove', {...item?.node, pageId: ''});
  track('product_removed_from_wishlist', item, '');
  wishlist().removeFromWishlist(key, id);
}

/**
 * Builds a handler for either direction. The ids ['a', 'b'] give two events, one for each id, and
 * then a single change to the store. With sendEvent false only the change happens, and no
 * analytics report is sent in either case.
 */
const inBatch =
  (event: string, change: 'addToWishlistInBatch' | 'removeFromWishlistInBatch') =>
  ({params: {ids, key, sendEvent = true} = {}}: Saving): void => {
    const list = asList<string>(ids);
    if (sendEvent) for (const id of list) emitEvent(event, {id, pageId: ''});
    wishlist()[change](key, list);
  };

function overwrite({params: {ids, key} = {}}: Saving): void {
  const list = withLists(ids);
  // Anything that is not a list is ignored, so a stray 'c' cannot wipe the wishlist. An empty list
  // does pass and clears it, and a record such as {0: 'c', 1: 'd'} counts as a list of two.
  if (Array.isArray(list)) wishlist().replaceWishlist(key, list);
}

/**
 * The keys are the names by which actions are called; both batch entries come from the same
 * factory and differ in event and store method.
 */
export const wishlistActions: Record<string, ActionHandler> = {
  SAVE_ITEM: saveItem,
  REMOVE_ITEM: removeItem,
  ADD_WISHLIST: add,
  REMOVE_WISHLIST: remove,
  ADD_WISHLIST_IN_BATCH: inBatch('wishlist.add', 'addToWishlistInBatch'),
  BATCH_REMOVE_WISHLIST: inBatch('wishlist.remove', 'removeFromWishlistInBatch'),
  OVERWRITE_WISHLIST: overwrite,
  // For a plugin that keeps the wishlist on a server.
  SYNC_WISHLIST: () => {},
};
