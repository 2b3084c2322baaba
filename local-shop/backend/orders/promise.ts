/** When a parcel comes or came, in words and dates. */
import {places} from '../../other/pincodes';
import type {Order, Shipment} from '../../types';
import {DAY, isOnItsWay, isReturn} from './warehouse';

/** "Tue, 5 Mar" */
function daysIn(timeZone: string) {
  const format = new Intl.DateTimeFormat('en-US', {weekday: 'short', day: 'numeric', month: 'short', timeZone});
  return (date: Date) => {
    const {weekday, day, month} = Object.fromEntries(format.formatToParts(date).map(({type, value}) => [type, value]));
    return `${weekday}, ${day} ${month}`;
  };
}

export const dayText = daysIn('Asia/Kolkata');
/** The app shows past steps in UTC, and the sentence above them must name the same day. */
export const pastDayText = daysIn('UTC');

export const dayCountOf = (order: Order, {dayCount}: Shipment) => dayCount ?? places[order.address?.zip ?? '']?.days ?? 3;

export const promisedDay = (order: Order, shipment: Shipment) =>
  shipment.rescheduled?.day ?? new Date(order.createdAt.getTime() + dayCountOf(order, shipment) * DAY);

const pastTense: Record<string, string> = {
  'Delivery failed': 'Delivery attempted',
  'Returned to velmora': 'Returned to Velmora',
  'Return Requested': 'Return requested',
  'Return item picked up': 'Picked up',
  'Item picked up and refund initiated': 'Refund initiated',
  'No item picked up and refund initiated': 'Refund initiated',
  'Return reprocessed': 'Updated',
};

export function messageOf(order: Order, shipment: Shipment): string {
  if (isOnItsWay(shipment)) {
    return dayCountOf(order, shipment) === 0 ? 'Arriving in 2 hours' : `Arriving by ${dayText(promisedDay(order, shipment))}`;
  }
  return `${pastTense[shipment.status] ?? shipment.status} on ${pastDayText(shipment.history?.at(-1)?.at ?? order.createdAt)}`;
}

const WAY_OUT = [/placed/, /shipped/, /for delivery/, /Delivered/];
const WAY_BACK = [/Requested/, /approved|rejected/, /for pickup|Pick up failed|^Return item/, /refund/i];

/** One entry for each of the four steps: when it was taken, or else two days after the step before it. */
export function stepDates(order: Order, {status, history = []}: Shipment) {
  const taken = [{status: 'Order placed', at: order.createdAt}, ...history];
  let last = order.createdAt;
  return (isReturn(status) ? WAY_BACK : WAY_OUT).map((step) => {
    const at = taken.filter((one) => step.test(one.status)).at(-1)?.at;
    // What belongs to an earlier, rejected return does not count.
    const isTaken = at !== undefined && at >= last;
    last = isTaken ? at : new Date(last.getTime() + 2 * DAY);
    return isTaken ? {date: last.toISOString()} : {expectedDate: last.toISOString()};
  });
}
