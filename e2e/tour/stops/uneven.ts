import {collection, inDefaultTheme, page, product, type Stop} from '../stop';
import {shipment} from './tracking';

const leela = {signedIn: 'leela'};
const orders = {...leela, open: {action: 'LIST_ORDER'}};
const order = page('OrderDetailsV2', {params: {orderId: 'gid://shopify/Order/7997'}});

/** Orders and products whose first size is not the one to show. */
export const unevenStops: Stop[] = [
  {name: 'uneven home', ...leela, shows: ['Buy again'], screens: 3},
  {name: 'uneven orders', ...orders, shows: ['Order #997', 'Order #995'], screens: 2},
  {name: 'uneven order', ...leela, open: order, shows: ['Items will come in 3 deliveries', '₹5,461.65'], screens: 2},
  {name: 'uneven parcel', ...leela, open: shipment(995), shows: ['Order #995', 'Reorder']},
  {name: 'uneven products', open: collection('bird-food', 'Bird food'), shows: ['Parrot Mix', 'Millet Sprays'], screens: 2},
  {name: 'uneven product', open: product('parrot-mix'), shows: ['Add to cart']},
  ...inDefaultTheme([{name: 'uneven orders', ...orders, shows: ['ORDER ID: 997', 'ORDER ID: 995'], screens: 2}]),
];
