import {html} from 'hono/html';
import {PASSWORD} from '../people/customers';
import type {ShopContext} from '../types';
import {layout} from '../web/layout';
import type {ShopRequest} from './requests';

/** For people: how to sign in, what to type into the coupon field, what was asked of the shop. */
export const controlPage = ({world}: ShopContext, requests: ShopRequest[], told: string[], functions: string[]) =>
  layout(
    'Control',
    html`<h1>Behind the counter</h1>
      <h2>Sign in as</h2>
      <ul>${world.customers.map(({email, phone}) => html`<li>${email} ${phone}</li>`)}</ul>
      <p>Password of all: <b>${PASSWORD}</b>. One-time code: <b>123456</b>.</p>
      <h2>Coupons</h2>
      <table>${world.discounts.map(({code, title}) => html`<tr><td>${title}</td><td>${code ?? 'by itself'}</td></tr>`)}</table>
      <h2>Messages</h2>
      ${told.length ? html`<ul>${told.slice(-10).map((line) => html`<li>${line}</li>`)}</ul>` : 'None yet.'}
      <h2>Last requests</h2>
      <ul>
        ${requests
          .slice(-30)
          .reverse()
          .map(({method, path, operation}) => html`<li>${method} ${path} ${operation}</li>`)}
      </ul>
      <h2>By hand</h2>
      <p><code>curl localhost:4010/_shop/setStock -d '["tug-rope",0]'</code></p>
      <p>${functions.join(', ')}</p>`,
  );
