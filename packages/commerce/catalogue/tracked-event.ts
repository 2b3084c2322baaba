/** A tracked event as the plugins see it that forward it to an analytics service. */
import type {AnyRecord, AppUser} from '#/corvana-core/types';
import type {EdgeOrNode, LegacyCart, ProductNode, VariantNode} from '../types';

export type OrderedCart = LegacyCart & {orderName?: string; orderId?: string};

/** The records behind an event. For a view of the cart it is the cart itself. */
export interface EventContext extends LegacyCart {
  /** The parameters exactly as they were tracked. */
  eventParams?: AnyRecord;
  product?: Partial<ProductNode> & AnyRecord;
  variant?: EdgeOrNode<VariantNode & {product?: ProductNode}>;
  pageId?: {pageId?: string} | false;
  cart?: OrderedCart;
  customer?: AppUser | null;
  [member: string]: unknown;
}

/** What a service's filter receives. An answer without a name is not sent. */
export interface AnalyticsFilterEvent {
  eventName: string;
  params: AnyRecord;
  eventObject?: EventContext;
}

export type FilteredEvent = Pick<AnalyticsFilterEvent, 'eventName' | 'params'> | undefined;

/** Of one unit: the variant's where the event has it, else the product's lowest. */
export const trackedPrice = ({value, variant_price, price}: AnyRecord): number | undefined =>
  [value, variant_price, price].map((given) => Number.parseFloat(String(given))).find(Number.isFinite);

/** A service's own name and parameters for tracked events; a row that answers nothing keeps its event back. */
export type EventTable = Record<string, (params: AnyRecord, context: EventContext) => AnalyticsFilterEvent | undefined>;

export const asEvent = (eventName: string, params: AnyRecord, eventObject?: EventContext): AnalyticsFilterEvent => ({
  eventName,
  params,
  eventObject,
});

/** Event names come from pages and web views too, and may be any word, "constructor" included. */
export const rowOf = <Row>(table: Record<string, Row>, name: string): Row | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;
