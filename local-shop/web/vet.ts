/*
 * Serves the vet booking page, its script and the confirmation page. The booking page is built
 * from the customer's addresses and two prices, and vet-booking.js then sends the booking and
 * talks to the app. Buttons carry their message for the app as JSON in a data attribute, so a new
 * one needs no script of its own. After an address is saved, the page is opened again with a
 * success mark and comes up set for a visit at home.
 */
import {readFileSync} from 'node:fs';
import path from 'node:path';
import {Hono} from 'hono';
import {html} from 'hono/html';
import {localKeys} from '../../settings/keys';
import {CONSULTATION_PRICE, vetVisit} from '../backend/bookings';
import {addressLines} from '../storefront/places';
import type {Address, ShopContext} from '../types';
import {layout, rupees} from './layout';

const ISSUES = ['Skin and coat', 'Stomach', 'Vaccination', 'Behaviour'];

/**
 * Goes inline on the message buttons, where it overrides the filled look that the layout gives to
 * every button.
 */
const plain = 'margin-top: 10px; padding: 10px; background: #fff1e3; color: #b45200';

/**
 * type="button" keeps it from submitting the booking form around it. The html tag escapes the
 * JSON's quotes for the attribute, and the browser decodes them again, so messages may contain
 * quotes themselves.
 */
const sender = (label: string, message: object) =>
  html`<button type="button" style="${plain}" data-message="${JSON.stringify(message)}">${label}</button>`;

const back = sender('Back', {actionParams: {action: 'GO_BACK'}});

/** One for each message that the booking itself does not send. */
const trials = [
  sender('Mark as changed', {type: 'NAVIGATION_STATE', canGoBack: false, hasUnsavedChanges: true}),
  sender('Ask for the address sheet', {type: 'SHOW_ADDRESS_SHEET'}),
  sender('Show a confirmation', {type: 'SHOW_CONFIRMATION_ALERT', message: 'Your "pet" is in good hands'}),
  sender('Start over', {type: 'SHOW_EXIT_ALERT'}),
  sender('Send an event', {type: 'ANALYTICS_EVENT', eventName: 'vet_page_tried', eventProperties: {source: 'web'}}),
  sender('Set the title', {type: 'PAGE_TITLE', title: 'Book a vet'}),
  sender('Open the cart', {actionParams: {action: 'OPEN_CART'}}),
];

/**
 * The name is also the submitted value, and vet-booking.js compares it with "At Home", so both
 * must change together. A false isChosen prints nothing.
 */
const kind = (name: string, price: number, isChosen: boolean) =>
  html`<label class="choice"
    ><input type="radio" name="kind" value="${name}" ${isChosen && 'checked'} /><span>${name}<small>${rupees(price)}</small></span></label
  >`;

/**
 * data-key hands the payment key id to the script, which reads it from the form. Without an
 * address, the address line and the "Change address" button are left out, as html prints nothing
 * for undefined.
 */
const bookingPage = (visitPrice: number, address: Address | undefined, isJustSaved: boolean) =>
  layout(
    'Consult a vet',
    html`<h1>Consult a vet</h1>
      <p>Talk to a vet from home, today until half past nine in the evening.</p>
      <p id="notice" class="problem" role="alert" hidden></p>
      <form data-key="${localKeys.paymentGatewayKeyId}">
        <div class="fields">${kind('Online', CONSULTATION_PRICE, !isJustSaved)}${kind('At Home', visitPrice, isJustSaved)}</div>
        <h2>What is it about?</h2>
        <div class="fields">
          ${ISSUES.map((issue) => html`<label class="choice"><input type="checkbox" name="issue" value="${issue}" style="width: 18px" />${issue}</label>`)}
        </div>
        <h2>${isJustSaved ? 'Address saved' : 'For a visit at home'}</h2>
        ${address && html`<small>${addressLines(address, true, false).join(', ')}</small>`}
        <div class="fields">
          ${address && sender('Change address', {type: 'NAVIGATE_WITH_ADDRESS_ID', addressId: address.id})}
          ${sender('New address', {type: 'NAVIGATE_TO_ADDRESS_PAGE'})}
        </div>
        <button>Book and pay</button>
      </form>
      ${back}
      <details style="margin-top: 24px"><summary>Try the bridge</summary>${trials}</details>
      <script src="/web/vet-booking.js"></script>`,
  );

/**
 * Without an id the payment is acknowledged but no appointment is named. The button needs
 * triggerAction on window, which comes from the app or, in a frame, from frame.js.
 */
const confirmationPage = (id: string | undefined) =>
  layout(
    'Your booking',
    html`<div class="middle">
        <img src="/cdn/shop/files/face-max.svg" alt="" />
        <h1>${id ? 'Your vet is booked' : 'We are finding your vet'}</h1>
        <p>${id ? `Appointment ${id} is tomorrow at eleven.` : 'We have your payment, and will call you shortly.'}</p>
      </div>
      <button onclick="triggerAction({action: 'GO_TO_HOME'})">Back to the shop</button>`,
  );

export function vetPageRoutes(shop: ShopContext) {
  const routes = new Hono();
  // Read from disk on each request, so an edit to the script shows at the next load.
  routes.get('/web/vet-booking.js', (context) =>
    context.body(readFileSync(path.join(__dirname, 'vet-booking.js'), 'utf8'), 200, {'content-type': 'text/javascript'}),
  );

  routes.get('/pages/consult-a-vet', (context) => {
    // Ids are compared as text because the query holds text. An unknown or missing user gets the
    // page without an address.
    const customer = shop.world.customers.find(({id}) => String(id) === context.req.query('userId'));
    const {addresses = [], defaultAddressId} = customer ?? {};
    // Searches the raw address, so the mark is also found when it is appended behind an existing
    // query, as in "?userId=7&phone=1?success=true". Written as "&success=true" it is not found.
    const isJustSaved = context.req.url.includes('?success=true');
    // Takes the highest id as the newest address. The copy matters, since sort() would reorder the
    // customer's own list. With no addresses this is undefined.
    const newest = [...addresses].sort((one, other) => other.id - one.id)[0];
    const address = isJustSaved ? newest : addresses.find(({id}) => id === defaultAddressId);
    return context.html(bookingPage(vetVisit(shop).variants[0]!.price, address, isJustSaved));
  });

  routes.get('/pages/booking-confirmed', (context) => context.html(confirmationPage(context.req.query('id'))));
  return routes;
}
