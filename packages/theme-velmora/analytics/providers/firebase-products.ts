/*
 * Shapes list and product views for Firebase. A list's facts may travel in the event's parameters
 * or in its context, under the same key, and the rows differ in which of the two they trust first.
 * Both list rows note the collection's id, which AppsFlyer's list view picks up. A product view
 * has its first item classified from the context, by a helper that the wishlist event shares.
 */
import type {EventContext} from '#/commerce/catalogue/tracked-event';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {AnyRecord} from '#/corvana-core/types';
import {attribution, classifiedItem, note, type Row, reshaped, without} from './rows';

interface ListFacts {
  collectionId?: string;
  title?: string;
  searchQuery?: string;
  surface?: string;
}

/**
 * Missing or null facts become an empty object, so callers can destructure without a check.
 */
const listFactsOf = ({extraParams}: AnyRecord): ListFacts => (extraParams ?? {}) as ListFacts;

/**
 * Changes the first letter alone: dog-food becomes Dog-food. Undefined gives empty text.
 */
export const formatParam = (text = ''): string => text.charAt(0).toUpperCase() + text.slice(1);

export const collectionView = reshaped((params, context) => {
  const {collectionId, title} = listFactsOf(params);
  const {searchQuery} = listFactsOf(context);
  // The collection's own id comes first, then the list id that came with the event.
  const id = shopifyIdHelper(collectionId, true) || params.item_list_id || '';
  note({af_collection_id: id});
  return {
    ...without(params, 'item_list_id', 'item_list_name'),
    collection_id: id,
    collection_name: title || params.item_list_name || '',
    ...(searchQuery && {search_term: searchQuery}),
  };
}, 'view_item_list');

export const viewItemList: Row = (params, context, eventName) => {
  const {collectionId, title, searchQuery, surface} = listFactsOf(context);
  // The collection has to be in the context; a list view without one is not reported to Firebase.
  if (!collectionId) return {eventName: '', params: {}};
  const id = shopifyIdHelper(collectionId, true);
  note({af_collection_id: id || params.item_list_id || ''});

  const name = title || params.item_list_name || '';
  const source = surface || 'Post ATC recommendations';
  const handle = (context.data as {collection?: {handle?: string} | null} | undefined)?.collection?.handle;
  // The collection fields prefer the event's parameters, the item_list fields the context. A run
  // of spaces in the title becomes one hyphen, so 'Dog  food' gives Dog-food. The source is set
  // after the attribution, and 'IPA List' is shortened to IPA.
  const list = {
    collection_name: listFactsOf(params).title || params.item_list_name || '',
    collection_id: shopifyIdHelper(listFactsOf(params).collectionId, true) || id,
    collection_handle: formatParam(handle),
    item_list_id: id,
    item_list_name: name,
    item_list_handle: title?.replace(/\s+/g, '-') || name,
    ...(searchQuery && {search_term: searchQuery}),
    ...attribution('widget'),
    source: context.IPAList || source === 'IPA List' ? 'IPA' : source,
  };
  return {eventName, params: {...params, ...list}};
};

/**
 * Only the first item is enriched; the others pass as they are. With no items at all, one is made
 * from the context. The extra fields win over the classified ones.
 */
export function withClassifiedItem(params: AnyRecord, context: EventContext, more?: AnyRecord): AnyRecord {
  const [first, ...others] = (params.items ?? []) as AnyRecord[];
  return {...params, items: [{...first, ...classifiedItem(context), ...more}, ...others]};
}

export const viewItem = reshaped((params, context) => {
  // Read before the next line clears it, and spread last in the result so that it wins over given
  // values.
  const origin = attribution('source', 'widget');
  note({source: undefined, widget: undefined});
  return {...withClassifiedItem(without(params, 'eventCategory', 'user_id', 'price'), context, {quantity: 1}), ...origin};
});
