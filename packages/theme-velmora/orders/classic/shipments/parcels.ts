/** Joins the store's fulfilments with what the backend knows of them. */
import type {OrderLine, OrderNode} from '#/commerce/orders/types';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {ReturnProductEntry} from '../../hand-over/keys';
import {linesOf} from '../lines';
import type {ShippedShipmentEntry, WebOrderPageDataRecord} from '../records';

export interface Parcel extends ShippedShipmentEntry {
  nodes: {lineItem?: Partial<OrderLine>}[];
}

export function shippedParcels(order: OrderNode, record: WebOrderPageDataRecord | undefined): Parcel[] {
  // A fulfilment does not bring its variants' titles.
  const titles = new Map(linesOf(order).map(({variant}) => [variant?.id, variant?.title]));
  return (order.successfulFulfillments ?? []).map(({trackingInfo, fulfillmentLineItems}) => ({
    ...record?.fulfilled?.find(({trackingNumber}) => trackingNumber === trackingInfo?.[0]?.number),
    nodes: (fulfillmentLineItems?.nodes ?? []).map((node) => {
      const variant = node.lineItem?.variant;
      return variant ? {...node, lineItem: {...node.lineItem, variant: {title: titles.get(variant.id), ...variant}}} : node;
    }),
  }));
}

/** Numeric, each once. */
export const productIdsOf = (nodes: Parcel['nodes']): string[] => [
  ...new Set(nodes.flatMap(({lineItem}) => shopifyIdHelper(lineItem?.variant?.product?.id, true) ?? [])),
];

/** By variant: of two sizes of one product, only the one that goes back counts. */
export const isEntryOf = (entry: ReturnProductEntry, line: Partial<OrderLine> | undefined): boolean =>
  String(entry.variantId) === shopifyIdHelper(line?.variant?.id, true);

export const returnsOf = ({nodes}: Parcel, entries: ReturnProductEntry[]): ReturnProductEntry[] =>
  entries.filter((entry) => nodes.some(({lineItem}) => isEntryOf(entry, lineItem)));
