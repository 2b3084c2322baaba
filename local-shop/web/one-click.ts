/*
 * Serves a one-click checkout on a single address: GET shows the cart's bill and POST turns the
 * cart into an order. Both methods read the cart id from the storeInfo parameter, so the page's
 * script can simply post to its own address. The script is written into the page and switches from
 * the open block to the done block once the order's number arrives. Address and email fall back to
 * a fixed guest where cart and customer have none.
 */
import {readFileSync} from 'node:fs';
import path from 'node:path';
import {Hono} from 'hono';
import {html, raw} from 'hono/html';
import {findCart, orderedGoods, type ShopCart} from '../storefront/carts';
import type {ShopContext} from '../types';
import {cartBill} from './bill';
import {layout, rupees} from './layout';

const PAGE = '/app/corvana-kwik-checkout.html';

/** The provider knows its shoppers; a guest of the shop is this one. */
const guest = {
  email: 'guest@velmora.example',
  address: {
    id: 0,
    firstName: 'Guest',
    address1: '1, MG Road',
    city: 'Bengaluru',
    zip: '560001',
    country: 'India',
    countryCode: 'IN',
  },
};

/** From the raw query: the Base64 text is not percent-encoded, and its "+" is no blank. */
function cartIdIn(address: string): string {
  // The group runs up to the next "&", so the "=" padding of the Base64 text stays in. The decoded
  // JSON must look like {"storeData": {"cartId": "..."}}. Without the parameter, JSON.parse gets
  // an empty text and throws.
  try {
    return String(
      JSON.parse(Buffer.from(/[?&]storeInfo=([^&]*)/.exec(address)?.[1] ?? '', 'base64').toString()).storeData.cartId,
    );
  } catch {
    return ''; // told on the page, like a cart that is gone
  }
}

/**
 * The cart's own address comes first, then the customer's default one, then the guest's. The page
 * and the order both use this, so the address shown is the one ordered to.
 */
const addressOf = ({address, buyer: {customer}}: ShopCart) =>
  address ?? customer?.addresses.find(({id}) => id === customer.defaultAddressId) ?? guest.address;

/**
 * The ids are what the page's script looks up: it shows "problem" on failure, and on success swaps
 * "open" for "done" and fills "number".
 */
const offer = (cart: ShopCart) =>
  html`<div id="open">
      <h1>One-click checkout</h1>
      <small>Delivering to</small>${addressOf(cart).address1}, ${addressOf(cart).city}
      <h2>Your order</h2>
      ${cartBill(cart)}
      <p id="problem" class="problem" role="alert" hidden>The order was not placed. Please try again.</p>
      <button id="pay">Pay ${rupees(cart.total + cart.delivery)}</button>
      <button id="store" class="plain">Use the store's checkout</button>
      <button id="terms" class="plain">Terms</button>
    </div>
    <div id="done" class="middle" hidden>
      <img src="/cdn/shop/files/face-max.svg" alt="" />
      <h1>Order #<span id="number"></span> is placed</h1>
    </div>`;

/** The page of a one-click checkout provider. */
export function oneClickRoutes(shop: ShopContext) {
  const routes = new Hono();

  // The script file is read again for each request and goes in through raw, since escaping would
  // break its quotes and arrows. It must not contain a closing script tag, which would end it
  // early.
  routes.get(PAGE, ({req, html: show}) => {
    const cart = findCart(shop, cartIdIn(req.url));
    return show(
      layout(
        'Checkout',
        html`<style>.plain {margin-top: 4px; background: none; color: #b45200}</style>
          ${cart?.lines.length ? offer(cart) : html`<h1>This cart is gone</h1>`}
          <button id="close" class="plain">Close</button>
          <script>${raw(readFileSync(path.join(__dirname, 'one-click-sdk.js'), 'utf8'))}</script>`,
      ),
    );
  });

  routes.post(PAGE, ({req, json}) => {
    const cartId = cartIdIn(req.url);
    const cart = findCart(shop, cartId);
    // Stays falsy for a missing cart or one without lines. The handler then looks for an order
    // whose cartToken is part of the cart id, so a repeated request gets the order already placed.
    const fresh = cart?.lines.length && {
      ...orderedGoods(cart),
      customerId: cart.buyer.customer?.id,
      email: cart.buyer.email ?? cart.buyer.customer?.email ?? guest.email,
      address: addressOf(cart),
      delivery: cart.delivery,
      total: cart.total + cart.delivery,
      paymentMode: 'UPI' as const,
    };
    // A browser sends the request again when its connection closes.
    const order = fresh
      ? shop.placeOrder(fresh, true)
      : shop.world.orders.find(({cartToken}) => cartToken && cartId.includes(cartToken));
    if (!order) return json({message: 'This cart is gone'}, 404);
    const checkoutUrl = `${new URL(req.url).origin}/orders/${order.id}?key=${order.key}`;
    // The page's script reads the number and passes the whole object on as the data of its
    // orderSuccess event.
    return json({
      number: order.number,
      orderSuccessBody: {checkoutUrl, graphqlOrderId: `gid://shopify/Order/${order.id}`, email: order.email},
    });
  });
  return routes;
}
