/*
 * Turns a stored order into the Storefront's order with its lines, discounts, parcels and
 * metafields. `orderAnswer` works out amounts and states at once and leaves the lists as
 * functions, most of which page through `connection`. Order lines and parcels share `lineAnswer`,
 * so a line shows the same figures in both places.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Order, OrderLine, Shipment} from '../types';
import {mailingAddressAnswer} from './addresses';
import {globalId} from './ids';
import {metafieldFields} from './metafields';
import {connection, type PagingArguments} from './paging';
import {variantAnswer} from './products';
import type {Answer, StorefrontRequest} from './schema';
import {findVariant} from './shelf';
import {dateTime, money, toPaise} from './values';

/**
 * An order with a code answers as a code discount with `code`, one without as an automatic
 * discount with `title`. `amount` is the whole discount of the order or the share of one line,
 * depending on the caller.
 */
const discountApplication = (order: Order, amount: number): Answer<Storefront.DiscountCodeApplication> => ({
  __typename: order.discountCode ? 'DiscountCodeApplication' : 'AutomaticDiscountApplication',
  ...(order.discountCode ? {code: order.discountCode, applicable: true} : {title: 'Discount'}),
  allocationMethod: 'ACROSS',
  targetSelection: 'ALL',
  targetType: 'LINE_ITEM',
  value: money(amount),
});

function lineAnswer(line: OrderLine, order: Order, request: StorefrontRequest): Answer<Storefront.OrderLineItem> {
  // The discount belongs to the line as a whole, not to each piece: 3 at 500 with a discount of
  // 100 give 1500 originally and 1400 after it.
  const total = line.price * line.quantity;
  // A cancelled order counts as refunded here whatever its financial status, which sets
  // `currentQuantity` to 0 while `quantity` keeps what was ordered.
  const isRefunded = order.financialStatus === 'REFUNDED' || order.cancelledAt !== undefined;
  return {
    title: line.title,
    quantity: line.quantity,
    currentQuantity: isRefunded ? 0 : line.quantity,
    customAttributes: line.attributes,
    originalTotalPrice: money(total),
    discountedTotalPrice: money(total - line.discount),
    discountAllocations: line.discount
      ? [{allocatedAmount: money(line.discount), discountApplication: discountApplication(order, line.discount)}]
      : [],
    // Title and price come from the order line itself, so a line still answers when its variant
    // can no longer be found; only this field is null then.
    variant: () => {
      const found = findVariant(request.shop.world, line.variantId);
      return found ? variantAnswer(found.variant, found.product, request) : null;
    },
  };
}

/** A parcel on its way, as the store tells of it. */
const parcelAnswer = ({awb, lines}: Shipment, order: Order, request: StorefrontRequest): Answer<Storefront.Fulfillment> => ({
  trackingCompany: 'Velmora Express',
  trackingInfo: [{number: awb, url: null}],
  // The outer quantity is what this parcel holds, while `lineItem` describes the whole order line:
  // with 1 of 3 pieces in the parcel, they say 1 and 3.
  fulfillmentLineItems: (page: PagingArguments) =>
    connection(
      lines,
      page,
      ({variantId}) => variantId,
      ({variantId, quantity}) => {
        // Parcel and order lines are joined by variant id; a parcel line without a counterpart
        // gets no node.
        const line = order.lines.find((candidate) => candidate.variantId === variantId);
        return line && {quantity, lineItem: lineAnswer(line, order, request)};
      },
    ),
});

/**
 * Zero is checked first, because an order without shipments has 0 of 0 shipped and would otherwise
 * pass as fulfilled. With 1 of 2 shipped it is partly fulfilled.
 */
function fulfillmentStatus({shipments}: Order) {
  const shipped = shipments.filter(({shippedAt}) => shippedAt).length;
  if (shipped === 0) return 'UNFULFILLED';
  return shipped === shipments.length ? 'FULFILLED' : 'PARTIALLY_FULFILLED';
}

export function orderAnswer(order: Order, request: StorefrontRequest): Answer<Storefront.Order> {
  // The key goes into the id because the lookup of an order by id alone demands it.
  const id = globalId('Order', order.id, order.key);
  const total = money(order.total);
  // The subtotal is the total without delivery: 1180 with 80 for delivery hands 1100 to `toPaise`.
  const subtotal = money(toPaise(order.total - order.delivery));
  const delivery = money(order.delivery);
  const refunded = money(order.financialStatus === 'REFUNDED' ? order.total : 0);
  const address = order.address ? mailingAddressAnswer(order.address) : null;
  // Held in a constant so that the metafields can name this very object as their parent. They get
  // it through a function, since the constant has no value yet while the object is being built.
  const answer: Answer<Storefront.Order> = {
    __typename: 'Order',
    id,
    name: `#${order.number}`,
    orderNumber: order.number,
    processedAt: dateTime(order.createdAt),
    canceledAt: order.cancelledAt ? dateTime(order.cancelledAt) : null,
    cancelReason: order.cancelledAt ? 'CUSTOMER' : null,
    financialStatus: order.financialStatus,
    fulfillmentStatus: fulfillmentStatus(order),
    currencyCode: 'INR',
    edited: false,
    email: order.email ?? null,
    phone: order.address?.phone ?? null,
    customerLocale: 'en',
    statusUrl: `${request.origin}/${order.customerId ?? 'guest'}/orders/${order.key}`,
    customerUrl: null,
    billingAddress: address,
    shippingAddress: address,
    subtotalPrice: subtotal,
    subtotalPriceV2: subtotal,
    currentSubtotalPrice: subtotal,
    totalPrice: total,
    totalPriceV2: total,
    currentTotalPrice: total,
    originalTotalPrice: total,
    totalShippingPrice: delivery,
    totalShippingPriceV2: delivery,
    currentTotalShippingPrice: delivery,
    totalTax: money(0),
    totalTaxV2: money(0),
    currentTotalTax: money(0),
    totalRefunded: refunded,
    totalRefundedV2: refunded,
    customAttributes: [],
    shippingDiscountAllocations: [],
    // The list has one entry at most, so the order's id is enough to identify it.
    discountApplications: (page: PagingArguments) =>
      connection(
        order.discount > 0 ? [order.discount] : [],
        page,
        () => order.id,
        (amount) => discountApplication(order, amount),
      ),
    // The place within the order tells lines apart, so two lines of the same variant stay separate
    // entries for the cursor.
    lineItems: (page: PagingArguments) =>
      connection(
        order.lines,
        page,
        (line) => order.lines.indexOf(line),
        (line) => lineAnswer(line, order, request),
      ),
    // A plain list and not a connection. Parcels without `shippedAt` are left out before `first`
    // is applied, and a null `first` becomes undefined, with which `slice` takes all.
    successfulFulfillments: ({first}: Storefront.OrderSuccessfulFulfillmentsArgs) =>
      order.shipments
        .filter(({shippedAt}) => shippedAt)
        .slice(0, first ?? undefined)
        .map((shipment) => parcelAnswer(shipment, order, request)),
    ...metafieldFields({metafields: [], id, since: order.createdAt, answer: () => answer}),
  };
  return answer;
}
