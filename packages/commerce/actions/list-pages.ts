/** The ways to lists of products: a collection, all of them, a search, tags. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {openCollection} from '../catalogue/open-collection';
import {collectionPageId, NavigationAction} from '../navigation/navigation-action';
import {opening} from './open-page';

/**
 * The handle comes from the action, then from the shop's setting, then `all`. It is spread last,
 * so the page gets the resolved handle together with whatever else the action carried.
 */
async function openAllProducts({params}: Action, {handleAction}: ActionContext): Promise<void> {
  const collectionHandle =
    params?.collectionHandle ?? getExtensionConfig('shopify', 'default_all_products_collection_handle', 'all');
  emitEvent('product.list', {items: []});
  await handleAction({action: 'OPEN_INAPP_PAGE', pageId: collectionPageId(), params: {...params, collectionHandle}});
}

/**
 * Serves plain lists and searches alike; only a search is tracked and announced. The page finds
 * all the params under `pageData`, with the title beside them as well.
 */
async function listProducts({params = {}}: Action, {handleAction}: ActionContext): Promise<void> {
  const {search, title, replacePage} = params;
  if (search) {
    analytics.track('product_search', {query: search});
    emitEvent('product.search', search);
  }
  await handleAction({
    action: 'OPEN_INAPP_PAGE',
    pageId: collectionPageId(),
    params: {...(replacePage === true && {replacePage}), title, pageData: {...params}},
  });
}

/**
 * Turns tags into one search that asks for all of them: the labels `New In` and `Sale` become
 * `tag:new-in AND tag:sale`. The title and search made here win over those in the action's own
 * params.
 */
function searchByTags(action: Action): AnyRecord {
  const tags = action.OPEN_BY_TAG_ID || action.tags;
  // Without tags there is nothing to search for, so this throws before a page opens.
  if (!tags) throw new Error('The action names no tags');
  const terms = asList<{label: string}>(tags).map(({label}) => `tag:${label.toLowerCase().replace(' ', '-')}`);
  // The first title that is not empty counts, from the action's tag title down to its plain one.
  const title = action.OPEN_BY_TAG_TITLE || action.params?.label || action.title;
  return {...action.params, title, search: terms.join(' AND ')};
}

async function openSearch(_action: Action, {handleAction}: ActionContext): Promise<void> {
  await handleAction(NavigationAction.openSearch());
}

/**
 * The first four end at a list of products; `OPEN_SEARCH` leads to the search page without a
 * query.
 */
export const listPageActions: Record<string, ActionHandler> = {
  OPEN_COLLECTION: openCollection,
  OPEN_PRODUCT_LIST: openAllProducts,
  LIST_PRODUCT: listProducts,
  OPEN_BY_TAG: opening('productByTags', searchByTags),
  OPEN_SEARCH: openSearch,
};
