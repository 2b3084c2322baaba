/** The returns of one parcel, with what the order and the support desk know of each. */
import type {ReturnProductEntry} from '../../../orders/hand-over/keys';
import {readAfresh} from '../../eligibility/service';
import {linesOfParcel, numericId, type PickerParams, type ReturnVariant} from '../../lines';
import type {StoredOrder} from '../../stored-order';
import type {ReturnActivity} from './timeline';

export interface ReturnStatusRecord {
  freshdeskTicketId?: string | number;
  returnReason?: string;
  /**
   * Can be null as well as absent. Pickup turns both into an empty list before the rows are built.
   */
  request_activity?: ReturnActivity[] | null;
}

export interface ReturnDetailsParams extends Pick<PickerParams, 'lineItem'> {
  /** The parcel's own returns. */
  lineItems: ReturnProductEntry[];
}

/** The backend answers in the order in which it was asked. */
export async function fetchReturnReason(orderId: StoredOrder['orderId'], variantIds: string[]) {
  // Ids "11" and "12" are asked for as "11,12", and the records are paired with them by position.
  // If only one record comes back, "12" gets no key and its card goes without a ticket.
  const query = {orderId, variantId: variantIds.join(',')};
  const {data = []} = await readAfresh<{data?: ReturnStatusRecord[]}>('/self-serve/status', query);
  return Object.fromEntries(variantIds.slice(0, data.length).map((id, position) => [id, data[position]]));
}

/**
 * Compares whole ids, so "1" does not match "11". A variant without an id matches nothing.
 */
const isOf = ({variantId}: ReturnProductEntry, variant: ReturnVariant | null | undefined) =>
  variant?.id !== undefined && String(variantId) === numericId(variant.id);

/**
 * Follows the order of refundedItems and keeps the entries that match a line of the parcel. An
 * entry that matches two lines appears twice, with two numbers.
 */
export function pickupsOf(params: Partial<ReturnDetailsParams>, {refundedItems = [], allItems = []}: StoredOrder) {
  const lines = linesOfParcel(params);
  return refundedItems
    .flatMap((entry) => lines.filter(({variant}) => isOf(entry, variant)).map(() => entry))
    .map((entry, position) => {
      // If several ordered lines have the same variant, the last one is used. It is passed on only
      // if the parcel's own returns include it.
      const ordered = allItems.filter(({node}) => isOf(entry, node.variant)).at(-1)?.node;
      const isOwn = params.lineItems?.some((own) => isOf(own, ordered?.variant));
      return {number: position + 1, entry, item: isOwn ? ordered : undefined};
    });
}

export type PickupRecord = ReturnType<typeof pickupsOf>[number];
