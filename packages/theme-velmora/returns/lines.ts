/** The ordered lines as the order pages hand them to both return flows. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {Amount} from '../orders/model/records';

export interface ReturnVariant {
  id: string;
  title?: string;
  sku?: string;
  image?: {url?: string} | null;
  product?: {id?: string};
}

export interface ReturnLineItem {
  title?: string;
  /** The most units that can be returned. */
  quantity: number;
  discountedTotalPrice?: {amount?: Amount | null};
  originalTotalPrice?: {amount?: Amount | null};
  variant: ReturnVariant;
}

export interface OrderEdge {
  node: {title?: string; variant?: ReturnVariant | null};
}

/** Keyed by the global id of a variant. */
export type ByVariant<Value> = Record<string, Value | undefined>;

export interface PickerParams {
  /** Of the whole order. */
  lineItems?: OrderEdge[];
  /** Of the one parcel. */
  lineItem?: {lineItem: ReturnLineItem}[];
}

export const numericId = (id: string | undefined): string => shopifyIdHelper(id ?? '', true);

/** A line whose variant the store has deleted cannot be named in a request. */
export const linesOfParcel = ({lineItem}: Pick<PickerParams, 'lineItem'>): ReturnLineItem[] =>
  (lineItem ?? []).map((entry) => entry.lineItem).filter((line) => line?.variant?.id);

export function sizesAndSkus({lineItems}: PickerParams): {sizes: ByVariant<string>; skus: ByVariant<string>} {
  const variants = (lineItems ?? []).flatMap(({node}) => node.variant ?? []);
  return {
    sizes: Object.fromEntries(variants.map(({id, title}) => [id, title])),
    skus: Object.fromEntries(variants.map(({id, sku}) => [id, sku])),
  };
}

/** Answers are kept by variant, so two lines of one variant become the first, with the units of both. */
export function joinLines(lines: ReturnLineItem[]): ReturnLineItem[] {
  const joined = new Map<string, ReturnLineItem>();
  for (const line of lines) {
    const first = joined.get(line.variant.id);
    joined.set(line.variant.id, first ? {...first, quantity: first.quantity + line.quantity} : line);
  }
  return [...joined.values()];
}
