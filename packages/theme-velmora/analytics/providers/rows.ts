/** What the enrichments of the three analytics services share. */
import {type AnalyticsFilterEvent, type EventContext, type FilteredEvent, rowOf} from '#/commerce/catalogue/tracked-event';
import type {LegacyCart} from '#/commerce/types';
import {log} from '#/corvana-core/developer-log/log';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {customMetafield, providedField} from '../product-categories';

/** Answers the event as it goes out, or nothing to keep it back. */
export type Row<Answer = FilteredEvent> = (params: AnyRecord, context: EventContext, eventName: string) => Answer;

export const dropped: Row = () => undefined;

export const renamed =
  (eventName: string): Row =>
  (params) => ({eventName, params});

/** Changes the parameters, and the name when another is given. */
export const reshaped =
  (reshape: (params: AnyRecord, context: EventContext) => AnyRecord, outgoing?: string): Row =>
  (params, context, incoming) => ({eventName: outgoing ?? incoming, params: reshape(params, context)});

/** Names without a row pass as they are. */
export function byRow<Answer>(rows: Record<string, Row<Answer>>, {eventName, params, eventObject = {}}: AnalyticsFilterEvent) {
  const row = rowOf(rows, eventName);
  return row ? row(params ?? {}, eventObject, eventName) : {eventName, params};
}

/** The name alone: the records behind an event hold the shopper's address and the key to the cart. */
export function logged(service: string, event: FilteredEvent): FilteredEvent {
  if (event?.eventName) log(service, event.eventName);
  return event;
}

export const without = (params: AnyRecord, ...names: string[]): AnyRecord =>
  Object.fromEntries(Object.entries(params).filter(([name]) => !names.includes(name)));

export const numberIn = (money: {amount?: unknown} | null | undefined): number | undefined => {
  const number = Number.parseFloat(String(money?.amount));
  return Number.isNaN(number) ? undefined : number;
};

export const firstDiscountOf = (cart: LegacyCart | undefined) => cart?.discountApplications?.edges?.[0]?.node;

// ---- Where a tap came from: the tapped block notes it in the app's storage, and the next event takes it along.

type Attribution = 'source' | 'widget' | 'index' | 'appliedCategoryFilter' | 'af_collection_id' | 'selectedPaymentMethod';

export const noted = (name: Attribution): unknown => appStorageApi().getState()[name];

/** Those that are noted. The position 0 is one. */
export const attribution = (...names: Attribution[]): AnyRecord =>
  Object.fromEntries(names.flatMap((name) => ((noted(name) ?? '') === '' ? [] : [[name, noted(name)]])));

export function note(values: {[Name in Attribution]?: unknown}): void {
  const changes = Object.entries(values).some(([name, value]) => noted(name as Attribution) !== value);
  if (changes) appStorageApi().setState(values);
}

// ---- A product's five category levels, under the names that each service has for them.

type Product = AnyRecord | null | undefined;
type Choose = (own: string | undefined, provided: string | undefined, name: string) => unknown;

const LEVELS = ['pet_type', 'category', 'sub_category', 'category_l4', 'category_l5'];

export const ITEM_CATEGORIES = ['item_category', 'item_category2', 'item_category3', 'item_category4', 'item_category5'];
export const PRODUCT_CATEGORIES = LEVELS.map((_, level) => `product_category${level + 1}`);

const firstPresent: Choose = (own, provided) => own ?? provided ?? '';
export const firstFilled: Choose = (own, provided) => own || provided || '';

/** `choose` picks between the store's metafield and what a search provider gives in its place. */
export const levels = (names: string[], product: Product, choose = firstPresent): AnyRecord =>
  Object.fromEntries(
    LEVELS.map((key, level) => {
      const name = names[level]!;
      return [name, choose(customMetafield(product, key), providedField(product, `mf_custom_${key}`), name)];
    }),
  );

export const customBrand = (product: Product) => providedField(product, 'custom_brand');

/** The first item as it was tracked. */
export const trackedItem = ({eventParams}: EventContext): AnyRecord => (eventParams?.items as AnyRecord[] | undefined)?.[0] ?? {};

/** Brand and levels of the event's product; what was tracked with it serves before the search provider's values. */
export function classifiedItem(context: EventContext): AnyRecord {
  const [{product}, tracked] = [context, trackedItem(context)];
  return {
    item_brand: product?.vendor || tracked.item_brand || customBrand(product) || '',
    ...levels(ITEM_CATEGORIES, product, (own, provided, name) => own || tracked[name] || provided || ''),
  };
}
