/*
 * Lists rows that open pages by id or run other actions, and adds two pages made by one builder.
 * Most rows name an id that this group does not define, so `pages` holds just the dog and cat
 * pages. Two small helpers keep the rows to a line each: one takes a finished action, the other
 * builds the action from a page id.
 */
import {block, openPage, page, type Samples} from './sample';

const forPets = (id: string, title: string, handle: string, collection: number) =>
  page(id, title, [
    block('corvana/banner', {
      image: {url: `{shop}/cdn/shop/files/banner-${handle}.svg`},
      imageContainerStyle: {width: 1080, height: 540},
      corvanaAction: {action: 'OPEN_COLLECTION', title, params: {collectionHandle: handle}},
    }),
    block('corvana/shopify-prebuild-product-scroller', {title, config: {collectionId: `gid://shopify/Collection/${collection}`}}),
  ]);

const row = (title: string, action: Record<string, unknown>) => ({title, action});
/**
 * Without params the action still has the key `params`, holding undefined; JSON.stringify leaves
 * such a key out.
 */
const toPage = (title: string, pageId: string, params?: object) => row(title, openPage(pageId, {params}));

/** Many of these wait for blocks that only another shop's configuration brings, and show the rest. */
export const builtInPageSamples: Samples = {
  title: 'Pages that every shop has',
  rows: [
    toPage('Collections as tabs', 'collectionTab'),
    row('Products by tag', {action: 'OPEN_BY_TAG', title: 'Dry food', tags: [{label: 'Dry Food'}]}),
    toPage('A collection without its banner', 'productsByCollection', {title: 'Beds', collectionHandle: 'beds'}),
    toPage('The same under its other name', 'productsByCollectionHandle', {title: 'Toys', collectionHandle: 'toys'}),
    row('Blogs', {action: 'OPEN_BLOG_CATEGORY_LIST'}),
    row('A page that the web site makes', {action: 'OPEN_PAGE', params: {id: 'gid://shopify/Page/6008', title: 'Gift finder'}}),
    row('Settings', {action: 'OPEN_APP_SETTINGS'}),
    toPage('The plain address form', 'addressFields'),
    toPage('Sign-in with a code', 'OtpLogin'),
    toPage('The older coupon form', 'CouponListing'),
    toPage('Gift card', 'ApplyGiftCard'),
    toPage('The cart of the older checkout', 'cartPage'),
    toPage('The older cart', 'cartPageV2'),
    toPage('Shipping rates', 'PickShippingMethod'),
    row('The older checkout', {action: 'OPEN_CHECKOUT'}),
    toPage('Page not found', 'PageNotFound'),
    row('Product not found', {action: 'OPEN_PRODUCT', productId: 'gid://shopify/Product/1'}),
    row('Collection not found', {action: 'OPEN_COLLECTION', params: {handle: 'gone'}}),
    toPage('A new version', 'ForceUpdateScreen'),
    toPage('The splash picture', 'SplashScreen'),
    toPage('Playground', 'Playground'),
    toPage('Forms', 'FormsPlayground'),
    toPage('Skeletons', 'SkeletonPlaceholder'),
  ],
  pages: [forPets('sample-dogs', 'Dog food', 'dog-food', 2002), forPets('sample-cats', 'Cat food', 'cat-food', 2003)],
};
