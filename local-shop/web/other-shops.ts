/** The web pages that other shops' plugins open. */
import {Hono} from 'hono';
import {html} from 'hono/html';
import {MEMBER_TAG} from '../people/members';
import {customerOfToken} from '../storefront/tokens';
import type {Customer, ShopContext} from '../types';
import {layout} from './layout';

/**
 * Membership is read from the customer's tags alone, so adding or removing that tag changes the
 * text at the next load.
 */
const greeting = ({firstName, tags}: Customer) =>
  html`<h1>Hello, ${firstName}</h1>
    <p>${tags.includes(MEMBER_TAG) ? 'You are an Orrinel member: 10% off and priority shipping on every order.' : 'You are not a member yet.'}</p>`;

/**
 * A radio group whose first value is preselected, since place 0 is falsy. With the property
 * "Buckle" the inputs are named "properties[Buckle]", and the form's script posts {name:
 * "properties[Buckle]", value: "Brass"} unless the shopper picks another.
 */
const choices = (property: string, values: string[]) =>
  html`<h2>${property}</h2>
    <div class="fields">
      ${values.map(
        (value, place) =>
          html`<label class="choice"><input type="radio" name="properties[${property}]" value="${value}" ${place ? '' : 'checked'} />${value}</label>`,
      )}
    </div>`;

/** The same shop under its other name, which the app does not trust. */
function onSecondOrigin(address: string): string {
  const url = new URL(address);
  url.hostname = url.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
  url.search = '?view=picarioview';
  return url.href;
}

export function otherShopPageRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.get('/pages/rewards', (context) => {
    // A missing token is looked up as an empty text. When no customer is found, the page tells the
    // shopper to sign in again, with the usual status 200.
    const customer = customerOfToken(shop, context.req.query('accessToken') ?? '');
    const ended = html`<h1>Rewards</h1><p class="problem">Your token has ended. Please sign in again.</p>`;
    return context.html(layout('Rewards', customer ? greeting(customer) : ended));
  });

  routes.get('/products/:handle/', async (context, next) => {
    const product = shop.world.products.find(({handle}) => handle === context.req.param('handle'));
    // An unknown product, or an address without this view, is left to the next handler, so the
    // route can share its path with another page of the product.
    if (!product || context.req.query('view') !== 'picarioview') return next();
    return context.html(
      layout(
        'Customise',
        html`<h1>${product.title}</h1>
          <form>
            ${choices('Buckle', ['Brass', 'Steel'])} ${choices('Stitching', ['Plain', 'Reflective'])}
            <button>Done</button>
          </form>
          <p><a href="${onSecondOrigin(context.req.url)}">This page on another site</a></p>
          <script>
            document.forms[0].addEventListener('submit', (event) => {
              event.preventDefault();
              const fields = [...new FormData(event.target)].map(([name, value]) => ({name, value}));
              window.ReactNativeWebView.postMessage(JSON.stringify(fields));
            });
          </script>`,
      ),
    );
  });
  return routes;
}
