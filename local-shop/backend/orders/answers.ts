/** Orders and parcels as the post-order services tell of them. */
import {globalId} from '../../storefront/ids';
import {addressLines} from '../../storefront/places';
import type {Order, Shipment, ShopContext} from '../../types';
import {billOf, lineAnswers, refundOf, totalOf} from './lines';
import {dayCountOf, dayText, messageOf, stepDates} from './promise';
import {isCancellable, isReturn, returnWindowEnd} from './warehouse';

/**
 * Sent only while a parcel is out for delivery.
 */
const PARTNER_PHONE = '+918000000001';

/**
 * An order without an address gives an empty list, which shipmentDetails joins into empty text.
 */
const addressOf = ({address}: Order) => (address ? addressLines(address, false, true) : []);

/**
 * Explains a return in one of two forms: the refunded amount once the status mentions a refund, in
 * upper or lower case, otherwise a sentence with the number of items. Lines without a returned
 * quantity count as 0, so quantities 2 and none read "You are returning 2 items". Parcels that are
 * not returns get undefined, which JSON leaves out.
 */
function returnInfoOf(order: Order, shipment: Shipment) {
  const {status, lines} = shipment;
  if (!isReturn(status)) return undefined;
  if (/refund/i.test(status)) return {refundedAmount: refundOf(order, shipment)};
  const count = lines.reduce((sum, {returnedQuantity = 0}) => sum + returnedQuantity, 0);
  const items = `${count} ${count === 1 ? 'item' : 'items'}`;
  return {text: status === 'Return rejected' ? `The return of ${items} was rejected` : `You are returning ${items}`};
}

/**
 * The part of a parcel that the order list, the order page and the parcel page share. A day count
 * of 0 is what marks a delivery as super fast.
 */
const summaryOf = ({world}: ShopContext, order: Order, shipment: Shipment, origin: string) => ({
  status: shipment.status,
  message: messageOf(order, shipment),
  awb: shipment.awb,
  line_items: lineAnswers(world, order, shipment, origin, 'imageUrl'),
  returnInfo: returnInfoOf(order, shipment),
  failedDeliveryStatus: shipment.failedDeliveryStatus,
  return_request_id: shipment.returnRequestId,
  dayCount: dayCountOf(order, shipment),
  isSuperFastDelivery: dayCountOf(order, shipment) === 0,
});

const factsOf = (order: Order) => ({
  orderId: globalId('Order', order.id),
  orderName: String(order.number),
  pincode: order.address?.zip,
  displayFinancialStatus: order.financialStatus,
});

export const listEntry = (shop: ShopContext, order: Order, origin: string) => ({
  ...factsOf(order),
  created_at: order.createdAt.toISOString(),
  shipments: order.shipments.map((shipment) => summaryOf(shop, order, shipment, origin)),
});

/**
 * Extends the list entry with the bill, so the list and the order page cannot disagree about
 * parcels. The total and the shipping amounts are sent as text with two decimals.
 */
export function orderDetails(shop: ShopContext, order: Order, origin: string) {
  const {mrp, discount, cashFee} = billOf(shop.world, order);
  // The cash fee is taken out of the shipping lines because it is sent separately as delivery_fee.
  // Delivery goes in first, so an entry of the same name in order.fees would replace it.
  const {COD_FEE: _, ...fees} = {DELIVERY_FEE: order.delivery, ...order.fees} as Record<string, number>;
  return {
    ...listEntry(shop, order, origin),
    orderDate: order.createdAt.toISOString(),
    paymentMode: order.paymentMode,
    total: order.total.toFixed(2),
    subTotal: mrp,
    discount,
    delivery_fee: cashFee,
    shippingLines: Object.entries(fees).map(([code, amount]) => ({code, amount: amount.toFixed(2)})),
    deliveryAddress: addressOf(order),
    cancellable: isCancellable(order),
  };
}

/**
 * One parcel in full. The order of the spread matters: line_items is set again after the summary,
 * so that here the pictures stand under image_url instead of imageUrl.
 */
export function shipmentDetails(shop: ShopContext, order: Order, shipment: Shipment, origin: string) {
  const {status, rescheduled, delayStatus = 'ON TIME'} = shipment;
  // Undefined means there is no return window, and the parcel then counts as not returnable. The
  // last moment of the window still counts as inside it.
  const windowEnd = returnWindowEnd(shipment);
  return {
    ...factsOf(order),
    orderDate: order.createdAt.toISOString(),
    cancellable: isCancellable(order),
    codToprepaid: order.paymentMode === 'COD' && order.financialStatus === 'PAID',
    shipment: {
      ...summaryOf(shop, order, shipment, origin),
      line_items: lineAnswers(shop.world, order, shipment, origin, 'image_url'),
      rescheduleDeliveryMessage: rescheduled && `Arriving by ${dayText(rescheduled.day)}`,
      rescheduleDeliveryAddress: rescheduled?.address,
      delayStatus,
      deliveryAddress: addressOf(order).join(', '),
      total: totalOf(order, shipment),
      paymentMode: order.paymentMode,
      deliveryPartner: status === 'Out for delivery' ? {contactNumber: PARTNER_PHONE} : undefined,
      trackingData: stepDates(order, shipment),
      isReturnable: windowEnd !== undefined && shop.now() <= windowEnd,
      returnWindowExpiryDate: windowEnd?.toISOString(),
    },
  };
}
