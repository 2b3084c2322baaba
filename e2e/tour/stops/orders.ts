/*
 * Looks at orders after the purchase, and at the drawer. It covers the order list and detail, the
 * thank-you page with and without its order, a pin code check, and the menu in its nested and
 * collapsible forms. Stops get their start from small shared actions, and look and customer are
 * added per stop.
 */
import {SAMPLE_ORDER} from '../../../local-shop/project/samples/orders';
import {inDefaultTheme, openAtRest, page, product, type Stop} from '../stop';

const list = {signedIn: 'asha', open: {action: 'LIST_ORDER'}};
/**
 * Takes the order id so that both thank-you stops open the same order, once loaded and once
 * failing.
 */
const thanks = (orderId: string) => ({action: 'OPEN_THANK_YOU_PAGE', params: {orderId}});
const drawer = {action: 'TOGGLE_DRAWER'};

/**
 * The pin check has no open: openAtRest supplies the first steps, and the typing follows them.
 * 'Order #1009' is the number of SAMPLE_ORDER, so another sample order needs another text.
 */
export const orderStops: Stop[] = inDefaultTheme([
  {name: 'orders list', ...list, shows: ['ORDER ID: 1014', 'ORDER ID: 1013']},
  {
    name: 'orders detail',
    ...list,
    steps: [{tapId: 'order-card-1013'}, {tap: 'Copy VELX10131'}, {see: 'Copied to clipboard'}],
    shows: ['Tracking Id: VELX10131', 'Delivery Address', 'Total Amount'],
  },
  {
    name: 'orders detail dark',
    dark: true,
    open: {action: 'OPEN_ORDER_BY_ID', params: {orderId: SAMPLE_ORDER}},
    shows: ['FULFILLED'],
  },
  {name: 'orders thanks', open: thanks(SAMPLE_ORDER), shows: ['Order #1009', 'Continue Shopping'], screens: 2},
  {
    name: 'orders thanks without order',
    dark: true,
    // Makes the order itself unavailable, so the page has to thank the customer without it. /500/
    // under expects goes with this status.
    prepare: (shop) => shop.answer('orderById', {status: 500}, 9),
    open: thanks(SAMPLE_ORDER),
    expects: [/500/],
    shows: ['Thank You!', 'Continue Shopping'],
  },
  {name: 'orders sample blocks', open: page('sample-blocks'), shows: ['Total Paid', '12 Reviews']},
  {name: 'orders second cart page', cart: {'tug-rope': 1}, open: page('cart'), shows: ['Tug Rope', 'Checkout']},
  {
    name: 'orders pin check',
    steps: [...openAtRest(product('plain-bowl')), {type: '560001', into: 'PIN Code'}, {tap: 'Check'}],
    shows: ['Delivery to Bengaluru', 'COD Available'],
    screens: 2,
  },
  {name: 'drawer nested', open: drawer, shows: ['Dogs', "Today's deals"]},
  {name: 'drawer nested lower level', dark: true, open: drawer, steps: [{tap: 'Dogs'}], shows: ['Beds']},
  {
    name: 'drawer collapsible',
    switches: ['collapsible-menu'],
    signedIn: 'asha',
    open: drawer,
    steps: [{tap: 'Cats'}],
    shows: ['Cat food', 'My orders'],
  },
]);
