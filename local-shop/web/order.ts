/*
 * Shows one order with its state and summary, found by the customer part and the key in the
 * address. Both must match the same order, otherwise the request goes on to the next handler.
 */
import {Hono} from 'hono';
import {html} from 'hono/html';
import type {ShopContext} from '../types';
import {orderSummary} from './bill';
import {layout} from './layout';

/** The page of an order. Its key opens it without a sign-in. */
export function orderPageRoutes({world}: ShopContext) {
  // The pattern admits digits or the word "guest", so other first path parts do not reach this
  // handler.
  return new Hono().get('/:customer{[0-9]+|guest}/orders/:key', async (context, next) => {
    const {customer, key} = context.req.param();
    // An order without a customer answers under /guest/orders/..., one of customer 12 under
    // /12/orders/....
    const order = world.orders.find((one) => one.key === key && String(one.customerId ?? 'guest') === customer);
    if (!order) return next();
    // The Set names a status once even if several shipments share it. A cancelled order shows
    // "Cancelled" in place of these.
    const statuses = [...new Set(order.shipments.map(({status}) => status))].join(', ');
    return context.html(
      layout(
        `Order #${order.number}`,
        html`<div class="middle">
            <img src="/cdn/shop/files/face-max.svg" alt="" />
            <h1>Thank you for order #${order.number}</h1>
            <p>${order.cancelledAt ? 'Cancelled' : statuses}</p>
          </div>
          ${orderSummary(order, world)}
          <p>A question? Call us on <a href="tel:+918000000000">+91 80000 00000</a>.</p>
          <a class="button" href="/">Back to the shop</a>`,
      ),
    );
  });
}
