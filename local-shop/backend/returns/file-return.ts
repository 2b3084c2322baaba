/*
 * Files a return against a parcel: it checks the wish, counts the units back on the parcel's
 * lines, works out the refund and moves the parcel to its first return step. Everything is
 * reckoned on copies of the lines, and the shipment is written only after the last check, so a
 * refusal leaves it as it was.
 */
import {toPaise} from '../../storefront/values';
import type {ReturnedItem, ReturnRequest, Shipment, ShopContext} from '../../types';
import {refundOf} from '../orders/lines';
import {findOrder, findParcel, moveParcel, returnWindowEnd} from '../orders/warehouse';

export interface ReturnWish {
  orderId: unknown;
  awb: unknown;
  /** The id of the rejected return that this one tries again. */
  replaces?: unknown;
  items: ReturnedItem[];
}

type Outcome = {request: ReturnRequest} | {status: 400 | 404 | 409 | 422; message: string};

/** The lines with these units marked as returned; nothing when the parcel does not hold so many any more. */
function withReturned(lines: Shipment['lines'], items: ReturnedItem[]) {
  const marked = lines.map((line) => ({...line, returnedQuantity: line.returnedQuantity ?? 0}));
  for (const {variantId, quantity} of items) {
    if (!Number.isInteger(quantity) || quantity < 1) return undefined;
    let rest = quantity;
    // Several lines may hold the same variant: returning 3 from lines of 2 and 1 takes 2, then 1.
    // Whatever is left over means that too much was asked.
    for (const line of marked.filter((one) => one.variantId === variantId)) {
      const taken = Math.min(rest, line.quantity - line.returnedQuantity);
      line.returnedQuantity += taken;
      rest -= taken;
    }
    if (rest > 0) return undefined;
  }
  return marked;
}

/** The refund is reckoned from the order, whatever prices were sent. A repeat gets the first result and changes nothing. */
export function fileReturn(shop: ShopContext, wish: ReturnWish): Outcome {
  const {items, replaces} = wish;
  const {order, shipment} = findParcel(shop.world, wish.awb) ?? {};
  if (!order || !shipment || order !== findOrder(shop.world, wish.orderId)) return {status: 404, message: 'No such shipment'};
  const sent = JSON.stringify([replaces, items]);
  // Looked for before the window and the units are checked, because a repeat would fail there: its
  // units are marked as returned already.
  const earlier = shipment.returns?.find((request) => request.sent === sent);
  if (earlier) return {request: earlier};
  if (items.length === 0 || items.some(({reason, imageUrls}) => !reason || imageUrls.length === 0)) {
    return {status: 400, message: 'Each item needs a reason and a photo'};
  }

  // Only the parcel's latest return, named by its id, can be tried again, and then the window no
  // longer matters.
  const isRetry = shipment.status === 'Return rejected' && String(replaces) === shipment.returnRequestId;
  const windowEnd = returnWindowEnd(shipment);
  if (!isRetry && !(windowEnd && shop.now() <= windowEnd)) return {status: 409, message: 'The return window is not open'};
  // The rejected units are still marked, so a retry counts from zero.
  const before = isRetry ? shipment.lines.map((line) => ({...line, returnedQuantity: 0})) : shipment.lines;
  const lines = withReturned(before, items);
  if (!lines) return {status: 422, message: 'The parcel does not hold these units, or they have been returned'};

  // The refund is the difference that these units make, so earlier returns are not paid again. The
  // first step is the history's length before moveParcel runs.
  const request: ReturnRequest = {
    id: String(shop.nextId('return')),
    items,
    refundAmount: toPaise(refundOf(order, {...shipment, lines}) - refundOf(order, {...shipment, lines: before})),
    firstStep: shipment.history?.length ?? 0,
    sent,
  };
  Object.assign(shipment, {lines, returnRequestId: request.id, returns: [...(shipment.returns ?? []), request]});
  moveParcel(order, shipment, 'Return Requested', shop.now());
  shop.tell(`Return ${request.id} of order #${order.number} waits for decideReturn`);
  return {request};
}
