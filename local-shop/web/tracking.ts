/*
 * Shows where a parcel stands, with its steps in a table. The waybill in the address leads to an
 * order and its shipment, and an unknown one goes on to the next handler.
 */
import {Hono} from 'hono';
import {html} from 'hono/html';
import {messageOf, pastDayText} from '../backend/orders/promise';
import {findParcel} from '../backend/orders/warehouse';
import type {ShopContext} from '../types';
import {layout} from './layout';

/** The courier's page of a waybill. */
export function trackingPageRoutes({world}: ShopContext) {
  return new Hono().get('/track/:awb', async (context, next) => {
    // The empty object lets the destructuring work when no parcel is found.
    const {order, shipment} = findParcel(world, context.req.param('awb')) ?? {};
    if (!order || !shipment?.awb) return next();
    // Puts the latest step on top and "Order placed" at the bottom, given a history kept oldest
    // first. The new array keeps reverse() from turning the shipment's own history around.
    const steps = [{status: 'Order placed', at: order.createdAt}, ...(shipment.history ?? [])].reverse();
    return context.html(
      layout(
        `Parcel ${shipment.awb}`,
        html`<h1>${messageOf(order, shipment)}</h1>
          <p>Velmora Express, waybill <code>${shipment.awb}</code></p>
          <table>${steps.map(({status, at}) => html`<tr><td>${status}</td><td>${pastDayText(at)}</td></tr>`)}</table>`,
      ),
    );
  });
}
