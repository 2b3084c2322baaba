import {inDefaultTheme, openAtRest, page, product, type Step, type Stop} from '../stop';

const open = {action: 'OPEN_CART'};
const account = {action: 'OPEN_MY_ACCOUNT'};

/** The tour fills the cart past the promotions: they answer the next change. */
const openWith = (coupon: string): Step[] => [{run: {action: 'APPLY_COUPON', params: {coupon}}}, {run: open}];

export const pluginStops: Stop[] = inDefaultTheme([
  {
    name: 'plugins gifts',
    cart: {'miolo-purr-bed': 1},
    steps: openWith('FLAT50'),
    shows: ['Gift Mouse', 'Add ₹310 more and get a bandana', 'Frequently bought together'],
    screens: 2,
  },
  {
    name: 'plugins coupons',
    cart: {'brisko-chicken/3 kg': 1},
    open,
    steps: [{tap: /Apply Coupon/i}],
    shows: ['FOOD15', 'BIG1500'],
  },
  {
    name: 'plugins upsell list',
    switches: ['upsell-list', 'buy-x-get-y'],
    cart: {'tug-rope': 1},
    steps: openWith('FLAT50'),
    shows: ['Thank-You Biscuits', 'Add to cart'],
    screens: 2,
  },
  {
    name: 'plugins upsell list dark',
    switches: ['upsell-list', 'configured-function'],
    dark: true,
    cart: {'tug-rope': 1},
    open,
    steps: [{tap: 'Checkout'}],
    shows: ['Add to cart', 'Orders begin at ₹300'],
  },
  {name: 'plugins colours', open: product('kosimo-cloud-bed'), shows: ['Kosimo Cloud Bed', 'Color'], screens: 2},
  {
    name: 'plugins product extras',
    switches: ['product-fields'],
    steps: openAtRest(product('brisko-chicken')),
    shows: [/SKU - VEL/, /Made in India/],
    screens: 2,
  },
  {
    name: 'plugins orders in a web view',
    switches: ['orders-in-web-view', 'app-extras'],
    signedIn: 'asha',
    steps: [...openAtRest(account), {see: 'Edit profile'}, {tap: 'Orders'}],
    // The title alone: the rest is the shop's web page.
    shows: [/^Orders\s*$/],
  },
  {
    name: 'plugins coupon app',
    switches: ['coupon-app'],
    open: {action: 'OPEN_CART_COUPON_LIST'},
    shows: ['Available Coupons', 'SAVE10'],
  },
  {name: 'plugins form', open: page('FormList'), shows: ['Mobile Number']},
  // The screen is one picture: no text of the app may be left.
  {name: 'plugins forced update', switches: ['forced-update'], steps: [{tap: 'Update the app'}], shows: [/^$/]},
]);
