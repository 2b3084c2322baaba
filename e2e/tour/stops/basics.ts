/*
 * Lists the tour's basic stops: the welcome, home, list, product and cart screens, plus a number
 * of sample pages. A stop is plain data: a name, a way to get there (open, cart, switches) and the
 * texts or patterns that have to show. Stops that provoke an error also carry a pattern for it
 * under expects. The whole list passes through inDefaultTheme before export, so a stop added
 * inside that call gets the same treatment.
 */
import {collection, inDefaultTheme, page, product, type Stop} from '../stop';

const variant = (id: number, title: string) => ({
  node: {
    id: `gid://shopify/ProductVariant/${id}`,
    title,
    availableForSale: true,
    price: {amount: '349.0', currencyCode: 'INR'},
    selectedOptions: [{name: 'Size', value: title}],
  },
});

/** As a tile hands its product on. */
const tile = {
  node: {
    id: 'gid://shopify/Product/1001',
    title: 'Day Collar',
    availableForSale: true,
    tags: [],
    images: {edges: []},
    options: [{name: 'Size', values: ['S', 'M']}],
    variants: {edges: [variant(100101, 'S'), variant(100102, 'M')]},
  },
};

/**
 * The quick add stop hands tile over as pageData and looks for 'Day Collar', the title written in
 * tile, so the two have to change together.
 */
export const basicStops: Stop[] = inDefaultTheme([
  {name: 'basics welcome', firstStart: true, shows: [/happy tails|skip/i]},
  {name: 'basics home', shows: ['Shop by need'], screens: 3},
  {name: 'basics home as android', switches: ['as-android'], shows: ['Shop by need'], browserOnly: 'phones are what they are'},
  {name: 'basics home as ios', switches: ['as-ios'], shows: ['Shop by need'], browserOnly: 'phones are what they are'},
  {name: 'basics list', open: collection('dog-food', 'Dog food'), shows: ['Brisko Chicken Kibble']},
  {name: 'basics product', open: product('brisko-chicken'), shows: ['Brisko Chicken Kibble', /Add to cart/i]},
  {name: 'basics cart', cart: {'tug-rope': 2}, open: {action: 'OPEN_CART'}, shows: ['Tug Rope', 'Price Details']},
  {name: 'basics guide', open: page('sample-guide'), shows: ['Measure first', 'Chest', 'On offer now'], screens: 2},
  {name: 'basics short cart', cart: {'tug-rope': 1}, open: page('sample-short-cart'), shows: ['Tug Rope', 'Checkout']},
  {
    name: 'basics cart that cannot be read',
    cart: {'tug-rope': 1},
    // As a function, open can change the shop when the stop is opened, not when this list is
    // built, and still return the action to run.
    open(shop) {
      // Set before the action is returned, so that the cart already meets the failure when it
      // opens. The status and the /503/ under expects belong together.
      shop.answer('POST /api/*', {status: 503}, 20);
      return {action: 'OPEN_CART'};
    },
    shows: ['Nothing in it is lost'],
    expects: [/503/],
  },
  {
    name: 'basics offered coupons',
    cart: {'tug-rope': 1},
    open: {action: 'OPEN_CART_COUPON_LIST'},
    shows: [/Coupon/],
    // Of an older generation, it asks for what the store no longer has.
    expects: [/Unknown type "Checkout"/],
  },
  {
    name: 'basics quick add',
    open: {action: 'OPEN_PRODUCT_DETAIL_QUICK_ADD', params: {pageData: tile}},
    shows: ['Day Collar', /Add to cart/i],
  },
  {name: 'basics menu data', open: page('sample-for-builders'), shows: ['What a menu block is given']},
  {name: 'basics playground', open: page('sample-playground'), shows: ['Layout playground']},
  {name: 'basics missing page', open: page('nowhere'), shows: ['could not be loaded', 'Reload'], expects: [/nowhere 404/]},
  {name: 'basics samples', open: page('samples'), shows: ['Samples'], screens: 4},
]);
