/*
 * Works out the fees that come on top of an order's goods. One function decides them from the
 * product tags and the goods' total, and it serves both the shop's own carts and a route to which
 * the app posts its cart. Because both go through it, the same tags and total give the same fees
 * in either place.
 */
import {Hono} from 'hono';
import {deliveryFee, deliveryFeeOf, freeDeliveryFrom, platformFee} from '../content/delivery';
import type {ShopCart} from '../storefront/carts';

export interface Fee {
  fee: number;
  max_fee?: number;
  helper_text: string;
}

/**
 * A fee that does not apply has no key at all, rather than a fee of 0.
 */
export type Fees = Partial<Record<'DELIVERY_FEE' | 'PLATFORM_FEE' | 'SAMPLE_FEE' | 'PRESCRIPTION_VERIFICATION_FEE', Fee>>;

/** `total` is what the lines cost after their own discounts, rounded up; a discount of the whole order does not lower it. */
function orderFees(tags: string[], total: number): Fees {
  const helper_text = `Delivery is free for orders from ₹${freeDeliveryFrom}.`;
  return {
    DELIVERY_FEE: {fee: deliveryFeeOf(total), ...(total >= freeDeliveryFrom && {max_fee: deliveryFee}), helper_text},
    PLATFORM_FEE: {
      fee: platformFee,
      max_fee: 19,
      helper_text: 'This small fee keeps the app running and our care team by your side.',
    },
    ...(tags.includes('Sample_Product') && {SAMPLE_FEE: {fee: 5, helper_text: 'For packing your samples.'}}),
    ...(tags.includes('Veterinary Diet') && {
      PRESCRIPTION_VERIFICATION_FEE: {fee: 29, helper_text: 'A vet checks the prescription before the order leaves.'},
    }),
  };
}

/** What an order of this cart costs on top of `cart.total`, in place of `cart.delivery`. */
export function feesOfCart({lines, subtotal}: Pick<ShopCart, 'lines' | 'subtotal'>): {fees: Fees; total: number} {
  // Tags of all lines are pooled and only tested for presence, so three sample products still cost
  // one sample fee. A subtotal of 698.4 is judged as 699.
  const fees = orderFees(
    lines.flatMap(({product}) => product.tags),
    Math.ceil(subtotal),
  );
  return {fees, total: Object.values(fees).reduce((sum, {fee}) => sum + fee, 0)};
}

export function feeRoutes() {
  return new Hono().post('/order/fees', async (context) => {
    const {cart_items = [], cart_total} = await context.req.json<{cart_items?: {tags?: string[]}[]; cart_total?: unknown}>();
    // Text such as "500" is refused too: the total is compared and must be a real number.
    if (typeof cart_total !== 'number') return context.json({message: 'cart_total must be a number'}, 400);
    const tags = cart_items.flatMap((item) => item.tags ?? []);
    return context.json({response: orderFees(tags, cart_total)});
  });
}
