import type {Shop} from '../../../local-shop/shop';
import {collection, page, product, productId, type Stop} from '../stop';

const dogFood = collection('dog-food', 'Dog food');
const cart = {action: 'OPEN_CART'};

export const providerStops: Stop[] = [
  {
    name: 'providers list by brand and price',
    open: dogFood,
    steps: [{tap: 'Filter'}, {tap: /^Brisko/}, {tap: 'Price'}, {tap: /^₹0 - ₹500/}, {tap: /^Apply/i}],
    shows: [/Brisko/],
  },
  {
    name: 'providers list while the provider is down',
    prepare: (shop) => shop.answer('GET /svc/search/*', {status: 500}, 100),
    open: dogFood,
    shows: [/Chicken Kibble/],
    expects: [/500/],
  },
  {name: 'providers list of a brand', open: product('tug-rope'), steps: [{tap: 'More from Tandoo'}], shows: [/Tandoo/, 'Sort']},
  {name: 'providers list of findify', switches: ['findify'], open: dogFood, shows: [/Chicken Kibble/, 'Filter']},
  {name: 'providers strip of a product', open: product('tug-rope'), shows: ['Tug Rope'], screens: 4},
  {
    name: 'providers cart bar',
    cart: {'brisko-chicken/1 kg': 1},
    open: cart,
    shows: ['Add ₹301 more for free delivery'],
    screens: 4,
  },
  {
    name: 'providers cart bar reached',
    cart: {'brisko-chicken/1 kg': 2},
    open: cart,
    steps: [{see: 'Add ₹2 more for free delivery'}, {tap: 'One more of Brisko Chicken Kibble'}],
    shows: ['Free delivery unlocked'],
  },
  {
    name: 'providers cart bar with steps',
    switches: ['progress-steps'],
    cart: {'brisko-chicken/1 kg': 3},
    open: cart,
    shows: [/more for priority packing/],
  },
];

const kibble = product('brisko-chicken');
const ofKibble = (action: string) => (shop: Shop) => ({action, productId: productId(shop, 'brisko-chicken')});
/** The rest of such a screen is a web page. */
const onlyTitle = /^Reviews\s*$/;

const reviewStops = ['judgeme', 'loox', 'stamped', 'cm-commerce'].flatMap((service): Stop[] => [
  {name: `integrations ${service} tiles`, switches: [service], open: dogFood, shows: [service === 'cm-commerce' ? '4' : '4.2']},
  {
    name: `integrations ${service} reviews`,
    switches: [service],
    open: kibble,
    steps: [{tap: 'Reviews'}],
    shows: [/^(Reviews)?\s*$/],
  },
]);

const account = {switches: ['account-extras'], signedIn: 'asha'};

export const integrationStops: Stop[] = [
  ...reviewStops,
  {name: 'integrations loox form', switches: ['loox'], open: ofKibble('OPEN_LOOX_ADD_REVIEW'), shows: [onlyTitle]},
  {
    name: 'integrations cm-commerce form',
    switches: ['cm-commerce'],
    open: kibble,
    steps: [{tap: 'Add Review'}],
    shows: [onlyTitle],
  },
  {
    name: 'integrations reward coins',
    ...account,
    open: {action: 'OPEN_MY_ACCOUNT'},
    steps: [{tap: 'My Reward Coins'}],
    shows: [/^\s*$/],
  },
  {
    name: 'integrations order rows',
    ...account,
    open: {action: 'LIST_ORDER'},
    steps: [{tapId: 'order-card-1014'}],
    shows: ['Re order', 'Cancel Order'],
  },
  {
    name: 'integrations currencies',
    ...account,
    open: page('AppSettings'),
    steps: [{tap: 'Change App Currency'}],
    shows: ['US Dollar'],
  },
  {
    name: 'integrations feed and instalments',
    switches: ['showcase'],
    open: page('plugin-samples'),
    shows: ['Shop the look'],
    screens: 3,
  },
  {
    name: 'integrations instalment plan',
    switches: ['showcase'],
    open: page('plugin-samples'),
    steps: [{tap: 'About Sezzle'}],
    shows: ['today', 'learn more'],
  },
];
