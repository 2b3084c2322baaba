/** The backend's lines in the store's shapes, which the return pages read. */
import {linesOfShipments, pictureOf, readPrice} from '../model/lines';
import type {OrderShipmentSummary, ShipmentLineItem} from '../model/records';

/**
 * The amount is passed on as it is given, be it a number, a text or undefined; only a missing
 * currency is filled in.
 */
const money = <Value>(amount: Value, currencyCode = 'INR') => ({amount, currencyCode});

/**
 * Unknown shipments stay undefined, so a reader can tell them from an order without lines. Both
 * quantities are the full one: units already returned are not taken off here, as they are in
 * mapShipmentLineItems. The prices are not multiplied by the quantity.
 */
export function mapOrderLineItems(shipments: OrderShipmentSummary[] | undefined) {
  if (!shipments) return undefined;
  return linesOfShipments(shipments).map((line) => ({
    node: {
      title: line.title,
      quantity: line.quantity,
      currentQuantity: line.quantity,
      originalTotalPrice: money(line.compareAtPrice),
      discountedTotalPrice: money(line.price),
      variant: {
        id: line.variant?.id,
        title: line.variant?.title,
        sku: line.variant?.sku,
        price: money(line.variant?.price),
        compareAtPrice: money(line.variant?.compareAtPrice),
        image: {url: pictureOf(line)},
        product: {id: line.variant?.product?.id},
      },
    },
  }));
}

export type OrderLineEdge = NonNullable<ReturnType<typeof mapOrderLineItems>>[number];

/** The units that have not been returned yet. In spite of their names, both prices are those of one unit. */
export function mapShipmentLineItems(lineItems: ShipmentLineItem[] | undefined) {
  return lineItems?.flatMap((line) => {
    // Of 3 units with 1 returned, 2 remain. With 2 of 2 returned nothing remains, and the empty
    // array below makes flatMap drop the line. A missing count of returned units is taken as none.
    const quantity = line.quantity - (line.returnedQuantity ?? 0);
    const lineItem = {
      title: line.title,
      quantity,
      currentQuantity: quantity,
      discountedTotalPrice: money(line.price?.toString()),
      originalTotalPrice: money(line.compareAtPrice),
      variant: {id: line.variant?.id, image: {url: pictureOf(line)}, product: {id: line.variant?.product?.id}},
    };
    return quantity > 0 ? [{quantity, lineItem}] : [];
  });
}

export type ReturnableLine = NonNullable<ReturnType<typeof mapShipmentLineItems>>[number];

/** A line as the return flow takes it when a rejected return is tried again. */
export function convertLineItemToCartItem(line: ShipmentLineItem, currencyCode = 'INR') {
  // Price and discount are those of one unit, the totals those of the line: a price of 100 and a
  // discount of 10 for 3 units give 300 before the discount, 270 after it and 30 as the allocated
  // amount. The units are the line's full quantity, whatever has been returned.
  const {quantity, variant} = line;
  const price = readPrice(line.price);
  const discount = readPrice(line.discount);
  const allocation = {
    allocatedAmount: money(discount * quantity, currencyCode),
    discountApplication: {title: 'Discount', description: 'Item discount', value: money(discount, currencyCode)},
  };
  // An empty variant title also gives way to the variant's own. Without a discount the list of
  // allocations is empty instead of holding one of zero, and each product tag becomes an attribute
  // with the same key, 'tag'.
  return {
    quantity,
    currentQuantity: line.returnedQuantity || 0,
    title: line.title,
    variant: {
      id: variant?.id,
      title: line.variantTitle || variant?.title,
      sku: line.sku,
      price: money(line.price, currencyCode),
      compareAtPrice: money(readPrice(line.compareAtPrice), currencyCode),
      image: {url: pictureOf(line)},
      product: {id: variant?.product?.id},
    },
    originalTotalPrice: money(price * quantity, currencyCode),
    discountedTotalPrice: money((price - discount) * quantity, currencyCode),
    discountAllocations: discount > 0 ? [allocation] : [],
    customAttributes: (variant?.product?.tags ?? []).map((value) => ({key: 'tag', value})),
  };
}
