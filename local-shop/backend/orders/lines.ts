/** What a parcel holds, and what that is worth. */
import {globalId} from '../../storefront/ids';
import {findVariant} from '../../storefront/shelf';
import {toPaise} from '../../storefront/values';
import type {Order, Shipment, World} from '../../types';

const sum = (amounts: number[]) => toPaise(amounts.reduce((total, amount) => total + amount, 0));

/** `discount` is that of one unit. A variant that stands in two lines, once as a gift, is matched in their order. */
export function contentsOf(order: Order, shipment: Shipment) {
  return shipment.lines.flatMap(({variantId, quantity, returnedQuantity = 0}, position) => {
    const earlier = shipment.lines.slice(0, position).filter((one) => one.variantId === variantId).length;
    const line = order.lines.filter((one) => one.variantId === variantId)[earlier];
    if (!line) return [];
    const id = order.id * 100 + order.lines.indexOf(line);
    return {...line, id, quantity, returnedQuantity, discount: toPaise(line.discount / line.quantity)};
  });
}

const worthOf = (order: Order, shipment: Shipment, units: 'quantity' | 'returnedQuantity') =>
  sum(contentsOf(order, shipment).map((line) => (line.price - line.discount) * line[units]));

export const refundOf = (order: Order, shipment: Shipment) => worthOf(order, shipment, 'returnedQuantity');

/** The first parcel carries the fees and the discount of the whole order. */
export function totalOf(order: Order, shipment: Shipment): number {
  const [first, ...others] = order.shipments;
  if (shipment !== first) return worthOf(order, shipment, 'quantity');
  return toPaise(order.total - sum(others.map((other) => worthOf(order, other, 'quantity'))));
}

const mrpOf = (world: World, {variantId, price}: {variantId: number; price: number}) =>
  Math.max(price, findVariant(world, variantId)?.variant.compareAtPrice ?? 0);

/** The discount is all that lies between the MRP with the fees and what was paid. */
export function billOf(world: World, order: Order) {
  const mrp = sum(order.lines.map((line) => mrpOf(world, line) * line.quantity));
  const fees = sum([order.delivery, ...Object.values(order.fees ?? {})]);
  return {mrp, discount: Math.max(0, toPaise(mrp + fees - order.total)), cashFee: order.fees?.COD_FEE};
}

/** As in the real backend, some MRPs are texts, and the services do not agree on the name of the picture. */
export function lineAnswers(
  world: World,
  order: Order,
  shipment: Shipment,
  origin: string,
  pictureKey: 'imageUrl' | 'image_url',
) {
  return contentsOf(order, shipment).map((line) => {
    const {id, title, quantity, returnedQuantity, price, discount} = line;
    const {product, variant} = findVariant(world, line.variantId) ?? {};
    const picture = variant?.picture ?? product?.pictures[0];
    const mrp = mrpOf(world, line);
    const variantTitle = variant?.title;
    return {
      id,
      title,
      variantTitle,
      sku: variant?.sku,
      quantity,
      returnedQuantity,
      returnStatus: returnedQuantity ? shipment.status : undefined,
      price,
      compareAtPrice: product?.handle === 'trail-harness' ? `₹${mrp.toLocaleString('en-IN', {minimumFractionDigits: 2})}` : mrp,
      discount,
      [pictureKey]: picture && `${origin}/cdn/shop/files/${picture.file}?width=200`,
      variant: variant && {
        id: globalId('ProductVariant', variant.id),
        title: variantTitle,
        sku: variant.sku,
        price: price.toFixed(2),
        compareAtPrice: mrp.toFixed(2),
        product: {id: globalId('Product', line.productId), tags: product?.tags},
      },
    };
  });
}
