/*
 * Covers the way from a product page into the cart: flavours, sizes, offers, deals, sold-out
 * goods, prescriptions and gifts. Several products are visited twice, on the current page through
 * product and on the earlier one through openClassicProduct, each with its own expected texts. The
 * later stops start with a filled cart and open it directly, so they don't depend on an earlier
 * stop having added anything.
 */
import {openClassicProduct} from '../../../local-shop/project/samples/buying';
import {product, type Stop} from '../stop';

/**
 * Shared by the gift and prescription stops, which differ only in what lies in the cart and in
 * their steps.
 */
const openCart = {action: 'OPEN_CART'};
/**
 * The pin code is kept as a string. 'buying a food' also looks for '110001' on the page, so a
 * change here has to be made there too.
 */
const delhi = {localPinCode: '110001'};

/**
 * Cart keys are a product handle, with the variant's title after a slash where it matters:
 * 'brisko-chicken/3 kg' with 2 means two of the 3 kg bag. '/100g)' is a quoted text, not a
 * pattern, so its slash and parenthesis are matched as they stand. The size sheet stop taps
 * add-to-cart-button without choosing a variant card first; that missing choice is what brings up
 * 'Confirm size'. In the claimed gift stop the order matters: '2/2 Unlocked' is seen before the
 * claim and '1/1 Unlocked' after it.
 */
export const buyingStops: Stop[] = [
  {
    name: 'buying a food',
    onMainRoad: true,
    stored: delhi,
    open: product('brisko-chicken'),
    steps: [{see: 'Flavour'}, {see: 'Check offers'}],
    shows: ['Best offer', '/100g)', '110001', 'Add to cart'],
    screens: 2,
  },
  {
    name: 'buying another flavour',
    open: product('brisko-chicken'),
    steps: [
      {tapId: 'multivariant-selection-1'},
      {see: /Flavour: Lamb/},
      {tapId: 'variant-card-3 kg'},
      {tapId: 'add-to-cart-button'},
    ],
    shows: ['Added to cart', 'Lamb'],
  },
  {name: 'buying by chips', switches: ['variant-chips'], open: product('brisko-chicken'), shows: ['Best offer']},
  // The deal's card shows from noon on.
  {name: 'buying a lightning deal', open: product('glow-ball'), shows: ['Check offers']},
  {name: 'buying what is sold out', open: product('plush-duck'), steps: [{tap: 'OUT OF STOCK'}], shows: ['OUT OF STOCK']},
  {
    name: 'buying with an offer',
    open: product('brisko-chicken'),
    steps: [{tap: 'Check offers'}],
    shows: ['Offers And Coupons', 'Use coupon'],
  },
  {name: 'buying by size', open: product('park-harness'), steps: [{tapId: 'variant-card-M'}], shows: ['Size chart'], screens: 2},
  {
    name: 'buying through the size sheet',
    stored: delhi,
    open: product('park-harness'),
    steps: [{see: 'Check offers'}, {tapId: 'add-to-cart-button'}],
    shows: ['Confirm size', 'ADD TO CART'],
  },
  {
    name: 'buying a prescription diet',
    cart: {'renal-diet': 1},
    open: product('renal-diet'),
    shows: ['Velmora vet will call you for verification.'],
    screens: 2,
  },
  {
    name: 'buying on the earlier page',
    open: openClassicProduct('brisko-chicken'),
    shows: ["Offers you shouldn't miss", '1 unit left'],
    screens: 3,
  },
  {
    name: 'buying a size on the earlier page',
    open: openClassicProduct('park-harness'),
    shows: ['Size', 'Add to cart'],
    screens: 2,
  },
  {
    name: 'buying a diet on the earlier page',
    open: openClassicProduct('renal-diet'),
    shows: ['This product requires a prescription.'],
    screens: 2,
  },
  {
    name: 'buying with gifts and a prescription',
    cart: {'renal-diet': 1},
    open: openCart,
    shows: ['Next steps', 'Unlocked'],
    screens: 2,
  },
  {
    name: 'buying with a claimed gift',
    cart: {'brisko-chicken/3 kg': 2},
    open: openCart,
    steps: [{see: '2/2 Unlocked'}, {tapId: 'ipa-animated-button-0'}, {see: '1/1 Unlocked'}],
    shows: ['Gift Mouse', 'Gift Bandana'],
    screens: 2,
  },
  {
    name: 'buying with a prescription to attach',
    cart: {'renal-diet': 1},
    open: openCart,
    steps: [{see: 'free consultation'}, {tapId: 'attach-prescription'}],
    shows: ['Upload your prescription'],
    browserOnly: "Android opens the system's picker at once",
  },
  {
    name: 'buying with a gift to unlock',
    cart: {'tug-rope': 1},
    open: openCart,
    steps: [{tapId: 'ipa-product-title-0'}],
    shows: ['Know more about the product', 'Locked'],
  },
];
