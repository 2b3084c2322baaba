/*
 * Takes a cart through checkout: who is buying, which address, which payment method, and on to the
 * gateway or the placed order. Most stops spread inCart and then override single fields, and their
 * steps are built up from ready to methods to payBy. Failing or unanswered requests are arranged
 * in prepare, ahead of the opening of the cart.
 */
import {withFees} from '../../../local-shop/content/delivery';
import type {Shop} from '../../../local-shop/shop';
import {page, type Step, type Stop} from '../stop';

/**
 * Computed with the shop's own fee rules, so the stops that look for the total follow when those
 * rules change. 799 must stay the price of the one line in inCart.
 */
const FOOD_TOTAL = withFees(799);
/**
 * Spread it first: keys written after it win. The guest stop relies on this, as its signedIn:
 * undefined replaces 'asha', and the bank coupon stop swaps open for the coupon action and then
 * opens the cart in a step.
 */
const inCart = {signedIn: 'asha', cart: {'brisko-chicken/3 kg': 1}, open: {action: 'OPEN_CART'}};
const ready: Step = {see: 'Place Order'};
const methods: Step[] = [ready, {tapId: 'pay-using-button'}];
/**
 * Waits for 'Place Order' twice, before the list of methods is opened and again after the choice.
 * payBy('UPI') gives five steps: see Place Order, tap pay-using-button, tap UPI, see Place Order,
 * tap place-order-button.
 */
const payBy = (method: string): Step[] => [...methods, {tap: method}, ready, {tapId: 'place-order-button'}];
const cartLink = page('CartLoader', {params: {pageData: {checkoutToken: 'token-asha'}}});
/**
 * A function because the address is known only from the shop that is handed in.
 */
const vetPage = (shop: Shop) => page('WebViewPage', {params: {url: `${shop.address}/pages/consult-a-vet`}});

export const checkoutStops: Stop[] = [
  {name: 'checkout of a guest', onMainRoad: true, ...inCart, signedIn: undefined, shows: ['LOG IN']},
  {name: 'checkout without an address', ...inCart, signedIn: 'new', shows: ['Choose address at next step']},
  {
    name: 'checkout without readable addresses',
    ...inCart,
    // Covers the address request alone, so the cart still opens and offers 'RETRY' for the
    // addresses.
    prepare: (shop) => shop.answer('customerAddresses', {status: 503}, 99),
    shows: ['RETRY', 'Your addresses could not be loaded'],
    expects: [/503/],
  },
  {
    name: 'checkout bar',
    onMainRoad: true,
    ...inCart,
    steps: [...methods, {tap: 'UPI'}],
    shows: ['Place Order', `₹${FOOD_TOTAL}`],
  },
  {
    name: 'checkout methods',
    onMainRoad: true,
    ...inCart,
    steps: methods,
    shows: ['SELECT PAYMENT METHOD', 'A fee of ₹19 is added'],
  },
  {
    name: 'checkout with a bank coupon',
    ...inCart,
    open: {action: 'APPLY_COUPON', params: {coupon: 'ICICI200'}},
    steps: [{run: {action: 'OPEN_CART'}}, ...methods],
    shows: ['ICICI Bank card', 'Pay using other methods'],
  },
  {name: 'checkout at the gateway', ...inCart, steps: payBy('UPI'), shows: ['Test payment', `₹${FOOD_TOTAL}`]},
  {
    name: 'checkout under way',
    ...inCart,
    // With the order request held, the screen stays at 'Placing your order' long enough to be
    // checked. void drops what hold returns, so prepare hands nothing back.
    prepare: (shop) => void shop.hold('POST /svc/backend/order/v3/create-cod-order'),
    steps: payBy('Pay On Delivery'),
    shows: ['Placing your order'],
  },
  {
    name: 'checkout of a cart link',
    open: cartLink,
    shows: ['Tug Rope', 'FLAT50', 'LOG IN'],
  },
  {
    name: 'checkout with large texts',
    ...inCart,
    steps: [...methods, {tap: 'UPI'}],
    shows: ['Place Order'],
    whenLarge: ['Place Order', `₹${FOOD_TOTAL}`, 'Your order will arrive in 1 delivery.'],
    browserOnly: 'phones have large texts at every stop',
  },
  {
    name: 'checkout loader',
    // Held for the same reason: once the checkout arrives, the loader gives way to the cart that
    // the cart link stop checks.
    prepare: (shop) => void shop.hold('GET /svc/backend/app/get-checkout'),
    open: cartLink,
    shows: ['Adding Products to Cart'],
  },
  {name: 'checkout header', ...inCart, open: page('sample-cart-header'), shows: [`1 Item added | Total - ₹${FOOD_TOTAL}`]},
  // All its words stand in the web view, where the tour cannot read; a journey books a visit there.
  {name: 'checkout of a vet visit', signedIn: 'asha', open: vetPage, shows: [/^/]},
];
