/*
 * Opens the product list page for a collection named by an action. The id, title and filters are
 * first gathered from the places where an action may hold them, and packages can then change the
 * filters. The event and the analytics report go out before the page is opened through
 * handleAction, so they do not depend on its outcome.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {Action, ActionContext, AnyRecord} from '#/corvana-core/types';
import {shopifyIdHelper} from '../shop/ids';

/** Older menus and pages name the collection in members of their own. */
interface OpenCollection extends Action {
  collectionId?: string;
  filters?: unknown;
  OPEN_COLLECTION_ID?: {id?: string; label?: string};
  OPEN_COLLECTION_TITLE?: string;
}

/**
 * Filters kept by key become a list: {a: x, b: y} gives [x, y]. Arrays pass unchanged, and null
 * cannot arrive because the caller falls back to [].
 */
const listed = (filters: unknown) =>
  typeof filters === 'object' && !Array.isArray(filters) ? Object.values(filters as AnyRecord) : filters;

export async function openCollection(action: OpenCollection, {handleAction}: ActionContext): Promise<void> {
  const {params = {}, OPEN_COLLECTION_ID: chosen} = action;
  // The first value that is not empty counts, the action's own member before those in params.
  const collectionId = action.collectionId || chosen?.id || params.id || params.collectionId;
  const collectionHandle = params.handle;
  const title = action.OPEN_COLLECTION_TITLE || chosen?.label || params.label || params.title || action.title;
  const given = listed(params.filters || action.filters || []);
  // The hook gets the unfiltered list again beside the ids, so a package can tell which collection
  // it is changing.
  const filters = applyFilters('shopify-collection-filter-params', given, {filters: given, collectionId, collectionHandle});

  // No products are loaded yet, hence the empty items.
  emitEvent('product.list', {items: [], title});
  const collectionIdTransformed = shopifyIdHelper(collectionId, true);
  analytics.track(
    'collection_view',
    {collectionId: collectionIdTransformed, collectionHandle, title},
    {collectionIdTransformed, collectionId, collectionHandle, title},
  );

  const opensInTab = getExtensionAsBoolean('shopify', 'open_collection_in_tab');
  const isNavigateInTab = applyFilters('open-collection-in-tab', opensInTab);
  await handleAction({
    action: 'OPEN_INAPP_PAGE',
    pageId: applyFilters('shopify-collection-page-id', 'productList'),
    params: {collectionHandle, ...params, title, collectionId, collectionIdNew: collectionId, filters, isNavigateInTab},
  });
}
