/*
 * Signs a customer in on the web site and shows that customer's orders. The multipass route trades
 * a pass for a customer token and stores it in the `customer` cookie; the account route reads the
 * same cookie to find out who is asking. Without a customer behind the cookie, the page only asks
 * for a sign-in.
 */
import {Hono} from 'hono';
import {getCookie, setCookie} from 'hono/cookie';
import {html} from 'hono/html';
import {customerOfToken, giveToken, redeemPass} from '../storefront/tokens';
import type {ShopContext} from '../types';
import {layout, rupees} from './layout';

const signInFirst = html`<div class="middle">
    <img src="/cdn/shop/files/face-bella.svg" alt="" />
    <h1>Your account</h1>
    <p>Please sign in with the app.</p>
  </div>
  <a class="button" href="/">To the shop</a>`;

/** The customer's page of the web site, entered from the app. */
export function accountRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.get('/account/login/multipass/:token', (context) => {
    const email = redeemPass(shop, 'multipass', context.req.param('token'));
    // A disabled customer gets no cookie but is still redirected, so the account page then asks
    // for a sign-in.
    const customer = shop.world.customers.find((one) => one.email === email && !one.disabled);
    if (customer) setCookie(context, 'customer', giveToken(shop, customer).token, {httpOnly: true, path: '/'});
    const {origin} = new URL(context.req.url);
    const target = new URL(context.req.query('return_to') ?? '/account', origin);
    // Follows `return_to` only within the origin of this request. A path such as /pages/faq
    // resolves to the own origin and is kept; a full address on another host ends at /account.
    return context.redirect(target.origin === origin ? target.href : '/account');
  });

  routes.get('/account', (context) => {
    const customer = customerOfToken(shop, getCookie(context, 'customer') ?? '');
    if (!customer) return context.html(layout('Account', signInFirst));
    const orders = shop.world.orders.filter(({customerId}) => customerId === customer.id);
    const rows = orders.map(
      ({number, createdAt, total, shipments}) =>
        html`<tr>
          <td>#${number}, ${createdAt.toLocaleDateString('en-IN', {day: 'numeric', month: 'long'})}
            <small>${shipments.map(({status}) => status).join(', ')}</small>
          </td>
          <td>${rupees(total)}</td>
        </tr>`,
    );
    return context.html(
      layout(
        'Account',
        html`<h1>Hello ${customer.firstName ?? customer.email}</h1>
          <h2>Your orders</h2>
          ${rows.length ? html`<table>${rows}</table>` : 'None yet.'}`,
      ),
    );
  });
  return routes;
}
