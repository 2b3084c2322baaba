import type {Action} from '#/corvana-core/types';
import {collection, inDefaultTheme, page, product, type Step, type Stop} from '../stop';

const cart = {cart: {'brisko-chicken/3 kg': 1}, open: {action: 'OPEN_CART'}};
const shopPage = (id: number, title: string): Action => ({action: 'OPEN_PAGE', params: {id: `gid://shopify/Page/${id}`, title}});
const visits = (...pages: [pageId: string, shows: string | RegExp][]): Step[] =>
  pages.flatMap(([pageId, see]) => [{run: page(pageId)}, {see}]);
const OLDER_CHECKOUT = /checkout/i;

export const builtInPageStops: Stop[] = inDefaultTheme([
  {name: 'pages empty cart', open: {action: 'OPEN_CART'}, shows: ['Your Cart is Empty', 'Continue Shopping']},
  {
    name: 'pages cart with address bar',
    switches: ['native-checkout'],
    ...cart,
    steps: [
      {see: 'Choose Address'},
      {tap: 'Choose'},
      {tap: 'Country'},
      {tap: 'India'},
      {tap: 'State'},
      {tap: 'Maharashtra'},
      {type: 'Asha', into: 'First Name'},
      {type: 'Rao', into: 'Last Name'},
      {type: '4 Lake Road', into: 'Address'},
      {type: 'Pune', into: 'City'},
      {type: '411001', into: 'Zip/Postal Code'},
      {type: '+919876543210', into: 'Phone'},
      {tap: 'Save Address'},
    ],
    shows: ['Delivering to', /4 Lake Road/, /You saved/],
  },
  {name: 'pages cart dark', dark: true, switches: ['native-checkout'], ...cart, shows: ['Choose Address']},
  {
    name: 'pages payment',
    switches: ['payment-page'],
    ...cart,
    steps: [{tapId: 'checkout-sumbit'}],
    shows: ['Checkout'],
  },
  {
    name: 'pages checkout in a plain web view',
    open: ({address}) => page('Checkout', {pageData: {source: {uri: `${address}/pages/about`}}}),
    shows: ['Checkout'],
  },
  {name: 'pages all collections', open: page('CollectionList'), shows: ['Dog food', 'Pharmacy']},
  {name: 'pages collections as tabs', open: page('collectionTab'), steps: [{tap: 'Cats'}, {tap: 'Dogs'}], shows: ['Dog food']},
  {
    name: 'pages products by tag',
    open: page('productsByCollection', {params: {collectionHandle: 'beds'}}),
    steps: [
      {see: /Cedar/},
      {run: page('productsByCollectionHandle', {params: {collectionHandle: 'toys'}})},
      {see: 'Tug Rope'},
      {run: {action: 'OPEN_BY_TAG', title: 'Dry food', tags: [{label: 'Dry Food'}]}},
    ],
    shows: ['Dry food', /Kibble/],
  },
  {name: 'pages unknown product', open: product('gone'), shows: ['Product Not Found']},
  {
    name: 'pages unknown collection',
    open: page('PageNotFound'),
    steps: [{see: 'Page Not Found'}, {run: collection('gone', 'Gone')}],
    shows: ['Collection Not Found'],
  },
  {
    name: 'pages unknown order',
    open: {action: 'OPEN_ORDER_BY_ID', params: {orderId: 'gid://shopify/Order/1'}},
    shows: ['Order Not Found'],
  },
  {
    name: 'pages without an answer',
    open(shop) {
      shop.answer('page', {status: 503}, 9);
      return shopPage(6001, 'About');
    },
    shows: ['Something went wrong', 'RETRY'],
    expects: [/503/],
  },
  {
    name: 'pages video',
    open: ({address}) => ({
      action: 'OPEN_VIDEO',
      params: {source: {url: `${address}/cdn/shop/files/wand-play.mp4`, width: 640, height: 360}},
    }),
    steps: [{tap: 'Close'}],
    shows: ['Shop by need'],
  },
  {name: 'pages about', open: shopPage(6001, 'About'), shows: ['About']},
  {name: 'pages made by the web site', open: shopPage(6008, 'Gift finder'), shows: ['Gift finder']},
  {
    name: 'pages blog',
    open: {action: 'OPEN_BLOG_CATEGORY_LIST'},
    steps: [{tap: 'Pet care'}, {tap: 'Monsoon paws'}],
    shows: [/Dry between the toes/],
  },
  {
    name: 'pages languages',
    open: {action: 'OPEN_APP_SETTINGS'},
    steps: [{tap: 'Change App Language'}],
    shows: ['Change Language', 'English'],
  },
  {name: 'pages address form', open: page('addressFields'), shows: ['State | province', 'Add Address']},
  {name: 'pages code', open: page('OtpLogin'), steps: [{tap: 'Get OTP'}], shows: ['Verify']},
  {name: 'pages basic details', open: page('OtpLoginVerify'), steps: [{tap: 'Verify'}], shows: [/name/i]},
  {
    name: 'pages older cart',
    cart: cart.cart,
    steps: visits(
      ['cartPageV2', 'Checkout'],
      ['ApplyGiftCard', 'Available Coupons'],
      ['PickShippingMethod', 'Continue to payment'],
      ['migrateCart', 'Migrate'],
      ['cartPage', 'Checkout'],
      ['CouponListing', 'Enter Coupon Code'],
    ),
    shows: ['Available Coupons'],
    expects: [OLDER_CHECKOUT],
  },
  {
    name: 'pages newest order',
    signedIn: 'asha',
    cart: cart.cart,
    open: {action: 'ORDER_COMPLETE_REDIRECT'},
    shows: ['Order Details', 'Total Amount'],
  },
  {
    name: 'pages for developers',
    open: page('TabHome'),
    steps: [
      ...['SplashScreen', 'SkeletonPlaceholder'].map((pageId) => ({run: page(pageId)})),
      ...visits(['ForceUpdateScreen', 'New Page'], ['FormsPlayground', 'Add to Cart'], ['Playground', 'Playground']),
    ],
    shows: ['Playground'],
  },
]);
