/*
 * Shows a form with two days and four times for one product and posts the choice to the app's web
 * view as JSON. The input names are already those of cart line properties, so the message needs no
 * translation.
 */
import {Hono} from 'hono';
import {html, raw} from 'hono/html';
import type {ShopContext} from '../types';
import {layout} from './layout';

const TIMES = ['10:30', '12:00', '15:30', '18:00'];
const DAY = 24 * 60 * 60 * 1000;

const tellApp = `document.querySelector('form').onsubmit = (event) => {
  event.preventDefault();
  window.ReactNativeWebView?.postMessage(JSON.stringify(Object.fromEntries(new FormData(event.target))));
};`;

/**
 * The first value, at place 0, starts out checked, so the form has a date and a time even if
 * nothing is tapped.
 */
const choices = (name: string, values: string[]) =>
  html`<h2>${name}</h2>
    <div class="fields">
      ${values.map((value, place) => html`<label class="choice"><input type="radio" name="properties[${name}]" value="${value}" ${!place && 'checked'} />${value}</label>`)}
    </div>`;

/** The booking service's page: it tells the app the chosen slot as the fields of a cart line. */
export function appointmentPageRoutes({world, now}: ShopContext) {
  return new Hono().get('/shopify/sesami/', (context) => {
    const product = world.products.find(({id}) => String(id) === context.req.query('productId'));
    if (!product) return context.json({message: 'No such service'}, 404);
    // Tomorrow and the day after by the shop's clock, cut to the UTC date: on the 10th at 20:00
    // UTC these are the 11th and the 12th.
    const days = [1, 2].map((ahead) => new Date(now().getTime() + ahead * DAY).toISOString().slice(0, 10));
    return context.html(
      layout(
        product.title,
        html`<form>
            <b>${product.title}</b>
            ${choices('Date', days)}${choices('Time', TIMES)}
            <button>Book this time</button>
          </form>
          <script>${raw(tellApp)}</script>`,
      ),
    );
  });
}
