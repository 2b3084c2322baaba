/*
 * Visits features that are off until a switch turns them on: product and cart extras, a campaign,
 * a wishlist of the app's own, order changes and the showcase of plugin samples. The two helpers
 * prefix the name and set the switch for the product and showcase stops; the remaining stops spell
 * theirs out. Some stops also place saved state on the device, so that lists of viewed or
 * wished-for products have something to show.
 */
import {SAMPLE_ORDER} from '../../../local-shop/project/samples/orders';
import {page, product, type Stop} from '../stop';

/**
 * The given stop is spread last, so it may replace switches or open; its type leaves out name,
 * which keeps the 'extras' prefix. onProduct('deal', 'glow-ball', …) becomes 'extras deal', opened
 * on the glow ball with product-extras on.
 */
const onProduct = (name: string, handle: string, stop: Omit<Stop, 'name'>): Stop => ({
  name: `extras ${name}`,
  switches: ['product-extras'],
  open: product(handle),
  ...stop,
});

/**
 * Sets no open, so each caller says where its stop begins.
 */
const inShowcase = (name: string, stop: Omit<Stop, 'name'>): Stop => ({name: `extras ${name}`, switches: ['showcase'], ...stop});

/** Ids of seeded products, for what lies on the device before the shop starts. */
const saved = ['gid://shopify/Product/1001', 'gid://shopify/Product/1004', 'gid://shopify/Product/1009'];
/**
 * Device values are strings, hence the JSON: onDevice({items: []}) gives
 * {"state":{"items":[]},"version":0}.
 */
const onDevice = (state: object) => JSON.stringify({state, version: 0});

/**
 * The wishlist for the cart stop names the same ids three ways, and its count is taken from
 * saved.length, here 3, so that they agree. In the own wishlist stop, 'No items' is seen first to
 * prove the list starts empty; the id added is saved[0], not the tug rope whose page is open,
 * which is why the kibble is expected after going back. The video call patterns accept either
 * outcome, as not every device supports calls.
 */
export const extraStops: Stop[] = [
  onProduct('product page', 'brisko-chicken', {
    device: {'recently-viewed-v2': onDevice({items: saved})},
    shows: ['Brisko Chicken Kibble'],
    screens: 4,
  }),
  onProduct('bundle sheet', 'brisko-chicken', {steps: [{tap: /^Buy all for/}], shows: [/Buy this bundle for/]}),
  onProduct('deal', 'glow-ball', {cart: {'brisko-chicken/3 kg': 1}, steps: [{tap: 'Claim'}], shows: ['Claimed']}),
  onProduct('gift card', 'gift-card', {shows: ['Velmora Gift Card'], screens: 2}),
  onProduct('booking', 'vet-visit', {steps: [{tap: 'Pick a time'}], shows: ['Appointment Time']}),
  {
    name: 'extras cart',
    switches: ['cart-extras'],
    signedIn: 'asha',
    cart: {'tug-rope': 1},
    device: {'wishlist-v2': onDevice({items: {default: saved}, allItems: saved, count: saved.length})},
    open: {action: 'OPEN_CART'},
    shows: ['Tug Rope'],
    screens: 5,
  },
  {name: 'extras campaign pop-up', switches: ['campaign'], shows: ['Buy Now', 'Remind Me Later']},
  {name: 'extras campaign home', switches: ['campaign'], steps: [{tap: 'Remind Me Later'}], shows: ['Shop now']},
  {
    name: 'extras own wishlist',
    switches: ['own-wishlist'],
    open: page('WishList'),
    steps: [
      {see: 'No items'},
      {run: product('tug-rope')},
      {see: 'Tug Rope'},
      {run: {action: 'ADD_WISHLIST', params: {id: saved[0]}}},
      {run: {action: 'GO_BACK'}},
    ],
    shows: ['Brisko Chicken Kibble'],
  },
  {
    name: 'extras order',
    switches: ['account-extras'],
    signedIn: 'asha',
    open: {action: 'OPEN_ORDER_BY_ID', params: {orderId: SAMPLE_ORDER}},
    shows: ['Change this order'],
  },
  inShowcase('samples', {open: page('samples'), steps: [{tap: 'Plugin samples'}], shows: ['Shop the look'], screens: 3}),
  inShowcase('hotspot', {open: page('plugin-samples'), steps: [{tap: 'For after dark'}], shows: [/Charges in daylight/]}),
  inShowcase('bundles', {open: {action: 'OPEN_STYLE_WITH'}, shows: ['+2 ITEMS']}),
  inShowcase('bundle page', {
    open: {action: 'OPEN_STYLE_WITH'},
    steps: [{tap: '+2 ITEMS'}, {tap: 'Select Colour'}, {tap: 'Green'}, {tap: 'M'}],
    shows: ['(1/5)', 'Add items to cart'],
  }),
  inShowcase('video call', {
    open: page('video-call-sample'),
    steps: [{see: /Start the video call|support video calls/}, {run: page('gumstackVideoCallPage')}],
    shows: [/Video Call|support video calls/],
  }),
];
