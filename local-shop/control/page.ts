/*
 * Builds the HTML of the control page from what it is handed: the customers and discounts of the
 * current shop, its messages, the recorded requests, the function names and the switches that are
 * on. It changes nothing itself. Its forms post to `/_shop/switches` and its sample commands to
 * `/_shop/<function>`, so effects arise in the routes behind those paths. Requests are filtered
 * before they are cut to thirty, so pictures and scripts use up none of the places, and the newest
 * comes first; the last ten messages keep their order.
 */
import {html} from 'hono/html';
import {PASSWORD} from '../people/customers';
import {switches} from '../switches/table';
import type {ShopContext} from '../types';
import {layout} from '../web/layout';
import type {ShopRequest} from './requests';

/** Pictures and scripts would hide what matters. */
const isWorthTelling = ({path}: ShopRequest) => !/^\/(cdn|web)\/|^\/favicon/.test(path);

/**
 * An empty name stands for the shop without a switch: its form posts to `/_shop/switches`, that of
 * `as-android` to `/_shop/switches/as-android`. A row that is on gets no button.
 */
const switchRow = (name: string, shows: string, isOn: boolean) =>
  html`<tr>
    <td>${name ? html`<code>${name}</code>` : 'No switch'}<small>${shows}</small></td>
    <td><form method="post" action="/_shop/switches${name && `/${name}`}">${isOn ? 'is on' : html`<button style="margin: 0 0 0 auto; width: auto; padding: 6px 14px">Turn on</button>`}</form></td>
  </tr>`;

/**
 * Each command is printed right after `/_shop/`, so it must begin with a function's name; `-d`
 * makes curl send a POST. The single quotes keep the shell from splitting "brisko-chicken/3 kg".
 * Units differ: five minutes are 300 for `payment.newsAfter` but 300000 for `clock.advance`.
 */
const byHand = [
  ['A product sells out.', `setStock -d '["tug-rope", 0]'`],
  ['A price rises, also in carts.', `setPrice -d '["brisko-chicken/3 kg", 899]'`],
  ['A coupon ends; carts keep the code.', `endCoupon -d '["FLAT50"]'`],
  ['The shop hears of payments only after five minutes, unless the app tells it.', `payment.newsAfter -d '[300]'`],
  ['Five minutes pass for the shop.', `clock.advance -d '[300000]'`],
  ['A parcel moves on.', `moveShipment -d '["VELX10141", "Order shipped"]'`],
] as const;

/** For people: how to sign in, what to type into the coupon field, what was asked of the shop. */
export const controlPage = (
  address: string,
  {world}: ShopContext,
  requests: ShopRequest[],
  told: string[],
  functions: string[],
  switchedOn: string[],
) =>
  layout(
    'Control',
    html`<h1>Behind the counter</h1>
      <h2>Sign in as</h2>
      <table>
        ${world.customers.map(
          ({email, phone, disabled}) => html`<tr><td>${email}</td><td>${disabled ? 'account closed' : phone}</td></tr>`,
        )}
      </table>
      <p>Password of all: <code>${PASSWORD}</code><br />One-time code: <code>123456</code></p>
      <h2>Coupons</h2>
      <table>
        ${world.discounts.map(
          ({code, title}) => html`<tr><td>${title}</td><td>${code ? html`<code>${code}</code>` : 'by itself'}</td></tr>`,
        )}
      </table>
      <h2>Checkout</h2>
      <p>
        A cart handed over by a link: open <code>/cart?token=token-asha</code> in the app. Addresses on a map: the switch
        <code>as-android</code>.
      </p>
      <h2>Switches</h2>
      <p>A switch opens the shop anew, with one thing changed. Reload the app afterwards.</p>
      <table>
        ${switchRow('', 'The shop as it is seeded.', switchedOn.length === 0)}
        ${Object.entries(switches).map(([name, {shows}]) => switchRow(name, shows, switchedOn.includes(name)))}
      </table>
      <h2>Messages</h2>
      ${told.length ? html`<ul>${told.slice(-10).map((line) => html`<li>${line}</li>`)}</ul>` : 'None yet.'}
      <h2>Last requests</h2>
      ${requests
        .filter(isWorthTelling)
        .slice(-30)
        .reverse()
        .map(({method, path, operation}) => html`<small>${method} ${operation ? html`<code>${operation}</code>` : path}</small>`)}
      <h2>By hand</h2>
      <p>All of this can happen while the app is open.</p>
      ${byHand.map(([does, call]) => html`<p>${does}<br /><code>curl ${address}/_shop/${call}</code></p>`)}
      <p>${functions.join(', ')}</p>`,
  );
