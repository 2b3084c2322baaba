/** An order as the classic order page reads it. It knows nothing between "Shipped" and "Delivered". */
import {findVariant} from '../../storefront/shelf';
import {toPaise} from '../../storefront/values';
import type {Order, Shipment, ShopContext} from '../../types';
import {rupees} from '../../web/layout';
import {progressOf} from '../returns/progress';
import {billOf, contentsOf} from './lines';
import {dayText, promisedDay} from './promise';
import {returnWindowEnd} from './warehouse';

/**
 * The order of the checks decides the label. The empty case must come before the `every` checks,
 * which hold for an empty list and would call a cancelled order a confirmed consultation.
 */
function labelOf({shipments, financialStatus}: Order): string {
  const open = shipments.filter(({status}) => status !== 'Cancelled');
  if (financialStatus === 'REFUNDED') return 'Refunded';
  if (open.length === 0) return 'Cancelled';
  if (open.every(({status}) => status === 'Consulted')) return 'Consultation Confirmed';
  if (open.every(({awb}) => !awb)) return 'Yet To Be Shipped';
  // Some parcel has a waybill by now, so one without means a split: with one parcel sent and one
  // waiting, the label is 'Partially Shipped'.
  if (open.some(({awb}) => !awb)) return 'Partially Shipped';
  if (open.every(({deliveredAt}) => deliveredAt)) return 'Delivered';
  // A parcel keeps its `deliveredAt` when it is returned, so returns do not take an order back to
  // 'Shipped'.
  return open.some(({deliveredAt}) => deliveredAt) ? 'Partial Delivered' : 'Shipped';
}

const stateOf = (order: Order, shipment: Shipment, status: string) => ({
  edd: dayText(promisedDay(order, shipment)),
  shipmentStatus: status,
  shipmentLabel: status,
});

/**
 * `discount` is already that of one unit here, so it is taken off before multiplying: two units
 * returned at 100 with 10 off each refund 180.
 */
const returnsOf = (order: Order, shipment: Shipment) =>
  contentsOf(order, shipment)
    .filter(({returnedQuantity}) => returnedQuantity > 0)
    .map(({variantId, productId, returnedQuantity, price, discount}) => ({
      variantId: String(variantId),
      productId: String(productId),
      quantity: returnedQuantity,
      refundAmount: toPaise((price - discount) * returnedQuantity),
      returnStatus: progressOf(shipment, variantId).status,
      createdAt: progressOf(shipment, variantId).createdAt,
    }));

export function classicOrderPage({world, now}: ShopContext, order: Order, origin: string) {
  const {mrp, discount, cashFee = 0} = billOf(world, order);
  const orderLabel = labelOf(order);
  // The window of the parcel that closes last counts for the whole order. Undelivered parcels give
  // 0, and the leading 0 keeps an order without parcels from yielding minus infinity. A result of
  // 0 means that no window has opened, so it is neither expired nor given a date.
  const windowEnd = Math.max(0, ...order.shipments.map((shipment) => returnWindowEnd(shipment)?.getTime() ?? 0));
  // A paid order that was cancelled has the status 'Cancelled' but the label 'Refunded'. A parcel
  // that was cancelled or consulted before it got a waybill appears in neither `unfulfilled` nor
  // `fulfilled`.
  return {
    orderStatus: order.cancelledAt ? 'Cancelled' : orderLabel,
    orderLabel,
    codCharges: rupees(cashFee),
    sub_total_price: rupees(mrp),
    discount: {amount: discount},
    shippingCharges: rupees(order.delivery),
    unfulfilled: order.shipments
      .filter(({status}) => status === 'Order placed')
      .map((shipment) => ({
        ...stateOf(order, shipment, 'Yet To Be Shipped'),
        skus: shipment.lines.map(({variantId}) => findVariant(world, variantId)?.variant.sku),
      })),
    fulfilled: order.shipments
      .filter(({awb}) => awb)
      .map((shipment) => ({
        ...stateOf(order, shipment, shipment.deliveredAt ? 'Delivered' : 'Shipped'),
        trackingNumber: shipment.awb,
        tracking_url: `${origin}/track/${shipment.awb}`,
      })),
    isReturnWindowExpired: windowEnd > 0 && now().getTime() > windowEnd,
    returnWindowExpiryDate: windowEnd ? new Date(windowEnd).toISOString() : undefined,
    returnProducts: order.shipments.flatMap((shipment) => returnsOf(order, shipment)),
  };
}
