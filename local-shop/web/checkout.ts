/*
 * Takes a cart through checkout to a placed order and reports that order to the app. The cart link
 * checks the key and redirects to the form, the posted form places the order, and the thank-you
 * page shows it and posts the report to the web view. The cart's token ties the steps together: it
 * finds the cart before the order exists and the order afterwards. A map of visitors, shared by
 * the routes, remembers who was signed in when the checkout was opened.
 */
import {Hono} from 'hono';
import {html, raw} from 'hono/html';
import {findCart, orderedGoods, type ShopCart} from '../storefront/carts';
import {customerOfToken} from '../storefront/tokens';
import type {Address, Customer, Order, ShopContext, World} from '../types';
import {cartBill, orderSummary} from './bill';
import {layout} from './layout';

interface Contact {
  email: string;
  firstName: string;
  lastName: string;
  address1: string;
  city: string;
  zip: string;
  phone: string;
}

interface Field {
  label: string;
  /** What the browser may fill in. */
  known: string;
  type?: 'email' | 'tel';
  /** Shares its line with another one. */
  half?: boolean;
}

/**
 * The order of the keys is the order of the inputs on the page and of the labels in the message
 * about missing ones. Each field listed here is required, both by the browser and when the form is
 * posted.
 */
const fields: Record<keyof Contact, Field> = {
  email: {label: 'E-mail', known: 'email', type: 'email'},
  firstName: {label: 'First name', known: 'given-name', half: true},
  lastName: {label: 'Last name', known: 'family-name', half: true},
  address1: {label: 'Address', known: 'street-address'},
  city: {label: 'City', known: 'address-level2', half: true},
  zip: {label: 'PIN code', known: 'postal-code', half: true},
  phone: {label: 'Phone', known: 'tel', type: 'tel'},
};

const names = Object.keys(fields) as (keyof Contact)[];

/**
 * Prefills the form. The address chosen for the cart wins over the customer's default one, and
 * gaps are filled from the buyer or the customer: with no phone in the address, the buyer's is
 * taken, then the customer's. Since `??` passes over only null and undefined, an empty string that
 * was stored stays empty.
 */
function contactOf({buyer, address: chosen}: ShopCart, customer: Customer | undefined): Contact {
  const {addresses = [], defaultAddressId} = customer ?? {};
  const address: Partial<Address> = chosen ?? addresses.find(({id}) => id === defaultAddressId) ?? {};
  return {
    email: buyer.email ?? customer?.email ?? '',
    firstName: address.firstName ?? customer?.firstName ?? '',
    lastName: address.lastName ?? customer?.lastName ?? '',
    address1: address.address1 ?? '',
    city: address.city ?? '',
    zip: address.zip ?? '',
    phone: address.phone ?? buyer.phone ?? customer?.phone ?? '',
  };
}

const field = (name: keyof Contact, value: string) => {
  const {label, known, type = 'text', half} = fields[name];
  return html`<label class="${half ? '' : 'wide'}"
    >${label}<input name="${name}" type="${type}" autocomplete="${known}" value="${value}" required
  /></label>`;
};

/**
 * The form has no action, so it posts to the address it was opened at. After a refusal the same
 * page comes back with the typed contact and the problem, while the payment choice starts again at
 * UPI.
 */
const checkoutPage = (cart: ShopCart, contact: Contact, problem = '') =>
  layout(
    'Checkout',
    html`<h1>Checkout</h1>
      ${problem && html`<p class="problem" role="alert">${problem}</p>`}
      <form method="post">
        <h2>Contact and delivery</h2>
        <div class="fields">${names.map((name) => field(name, contact[name]))}</div>
        <h2>Payment</h2>
        <div class="fields">
          <label class="choice"><input type="radio" name="payment" value="UPI" checked />UPI</label>
          <label class="choice"><input type="radio" name="payment" value="COD" />Pay on delivery</label>
        </div>
        <h2>Your order</h2>
        ${cartBill(cart)}
        <button>Pay now</button>
      </form>`,
  );

/** What the sheet of a checkout reports to the app when an order is complete. */
const reportOf = ({id, paymentMode, lines, total}: Order, token: string) => ({
  orderDetails: {
    id: `gid://shopify/Order/${id}`,
    paymentMethods: [{type: paymentMode, details: {currency: 'INR'}}],
    cart: {
      token,
      lines: lines.map(({title, quantity, variantId}) => ({
        title,
        quantity,
        merchandiseId: `gid://shopify/ProductVariant/${variantId}`,
      })),
      price: {total: {amount: total, currencyCode: 'INR'}},
    },
  },
});

const thankYouPage = (order: Order, token: string, world: World) =>
  layout(
    'Thank you',
    html`<div class="middle">
        <img src="/cdn/shop/files/face-max.svg" alt="" />
        <h1>Thank you!</h1>
        <p>Order #${order.number} is on its way to the packers. Tails are wagging already.</p>
      </div>
      ${orderSummary(order, world)}
      <a class="button" href="/">Back to the shop</a>
      <script type="application/json" id="report">${raw(JSON.stringify(reportOf(order, token)).replaceAll('<', '\\u003c'))}</script>
      <script>
        window.ReactNativeWebView?.postMessage(document.getElementById('report').textContent);
      </script>`,
  );

const gone = () =>
  layout(
    'Checkout',
    html`<div class="middle">
        <img src="/cdn/shop/files/face-bella.svg" alt="" />
        <h1>This cart is gone</h1>
        <p>It may have been ordered already.</p>
      </div>
      <a class="button" href="/">Back to the shop</a>`,
  );

export function checkoutRoutes(context: ShopContext) {
  const routes = new Hono();
  /** Who opened the checkout: not every web view repeats the header after a redirect. */
  const visitors = new Map<string, Customer>();

  // A valid token is remembered under the cart; without one, the visitor remembered earlier
  // counts, then the customer whom the cart itself names. A missing or unknown token does not
  // erase an earlier visitor.
  const customerOf = (cart: ShopCart, accessToken: string | undefined) => {
    const customer = accessToken ? customerOfToken(context, accessToken) : undefined;
    if (customer) visitors.set(cart.token, customer);
    return visitors.get(cart.token) ?? cart.buyer.customer;
  };

  // An order found here means that the cart has been paid for. The form and the payment both ask
  // this, which keeps a repeated visit from making a second order.
  const orderOf = (token: string) => context.world.orders.find(({cartToken}) => cartToken === token);

  routes.get('/cart/c/:token', ({req, html: show, redirect}) => {
    const cart = findCart(context, req.param('token'));
    // A wrong key gets the same answer as an unknown cart.
    if (!cart || cart.key !== req.query('key')) return show(gone(), 404);
    // Called only to remember the visitor, because the header may be missing on the request that
    // follows the redirect.
    customerOf(cart, req.header('x-shopify-customer-access-token'));
    return redirect(`/checkouts/cn/${cart.token}`);
  });

  routes.get('/checkouts/cn/:token', ({req, html: show, redirect}) => {
    const token = req.param('token');
    // Must come before the search for the cart: placing an order ends the cart, and somebody who
    // returns should see the order and not the page for a lost cart.
    if (orderOf(token)) return redirect(`/checkouts/cn/${token}/thank-you`);
    const cart = findCart(context, token);
    if (!cart?.lines.length) return show(gone(), 404);
    const customer = customerOf(cart, req.header('x-shopify-customer-access-token'));
    return show(checkoutPage(cart, contactOf(cart, customer)));
  });

  routes.post('/checkouts/cn/:token', async ({req, html: show, redirect}) => {
    const token = req.param('token');
    const cart = findCart(context, token);
    // A second tap on the button finds the order, skips this block and is sent to the same
    // thank-you page as the first.
    if (cart?.lines.length && !orderOf(token)) {
      const form = await req.parseBody();
      // A field that was not sent becomes an empty string and is then reported as missing, as is
      // one that holds only spaces.
      const contact = Object.fromEntries(names.map((name) => [name, String(form[name] ?? '').trim()])) as unknown as Contact;
      const missing = names.filter((name) => !contact[name]).map((name) => fields[name].label);
      if (missing.length) return show(checkoutPage(cart, contact, `Please fill in: ${missing.join(', ')}`), 422);
      // The e-mail belongs to the order itself; the remaining fields are spread into its address.
      const {email, ...address} = contact;
      // Whatever is not exactly "COD" counts as UPI, also a missing choice.
      const paymentMode = form.payment === 'COD' ? 'COD' : 'UPI';
      // The posted form brings no token, so this relies on what the earlier pages remembered.
      const customer = customerOf(cart, undefined);
      // The form asks for neither country nor province, so they are borrowed from an address with
      // the same PIN code, the cart's own first. If the shopper changes 400001 to a code that no
      // known address has, the country falls back to India and the province stays absent.
      const known = [cart.address, ...(customer?.addresses ?? [])].find((one) => one?.zip === address.zip);
      context.placeOrder(
        {
          ...orderedGoods(cart),
          customerId: customer?.id,
          email,
          address: {
            id: context.nextId('address'),
            country: known?.country ?? 'India',
            countryCode: known?.countryCode ?? 'IN',
            province: known?.province,
            provinceCode: known?.provinceCode,
            ...address,
          },
          delivery: cart.delivery,
          total: cart.total + cart.delivery,
          paymentMode,
        },
        paymentMode !== 'COD',
      );
    }
    // Asks again, since the order may just have been placed above. Status 303 makes the browser
    // fetch the next page with GET, so reloading it does not post the form again.
    return orderOf(token) ? redirect(`/checkouts/cn/${token}/thank-you`, 303) : show(gone(), 404);
  });

  routes.get('/checkouts/cn/:token/thank-you', ({req, html: show}) => {
    const order = orderOf(req.param('token'));
    return order ? show(thankYouPage(order, req.param('token'), context.world)) : show(gone(), 404);
  });
  return routes;
}
