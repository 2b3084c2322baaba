import {Hono} from 'hono';
import type {ShopContext} from '../types';

/** Carts that were left on the web site; a link with the token brings one into the app. */
const saved = new Map([['token-asha', {quantities: {'brisko-chicken': 2, 'tug-rope': 1}, coupon: 'FLAT50'}]]);

export function savedCheckoutRoutes({world}: ShopContext) {
  return new Hono().get('/app/get-checkout', (context) => {
    const checkout = saved.get(context.req.query('token') ?? '');
    if (!checkout) return context.json({message: 'Checkout not found'}, 404);
    const line_items = Object.entries(checkout.quantities).map(([handle, quantity]) => {
      const product = world.products.find((one) => one.handle === handle)!;
      const {id, price} = product.variants[0]!;
      return {product_id: product.id, variant_id: id, quantity, price};
    });
    return context.json({response: {line_items, applied_discount: {title: checkout.coupon}}});
  });
}
