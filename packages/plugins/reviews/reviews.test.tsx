/*
 * Runs the plugins of four review services together against one test shop and checks what a
 * shopper would meet. The shop is opened and the plugins are started once, while the module loads,
 * and all tests share them. Some tests send an action and read the address of the page it opens;
 * others draw the CM Commerce badge and count its requests for stars. The rest cover the order of
 * blocks on the product page, ratings from the store, and what text or scripts from outside can
 * reach.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {productRating} from '#/commerce/product/rating';
import {productNamed} from '#/commerce/product/testing';
import {drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {CorvanaWebView} from '#/commerce/web-view/web-view-block';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {parse} from '#/corvana-core/templates/parse';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {toBase64} from '#/platform/values';
import {ProductData} from '#/shopify-core-theme/product-page/product-data';
import {CmCommerceReview} from '../cm-commerce/badge';
import {reviewListScript} from '../cm-commerce/service';
import {read, seeded} from '../search-providers/testing';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';

const shop = await openListShop();
/**
 * Judge.me's index of 99 lies beyond both block lists tested below, so its block lands behind the
 * page's own blocks.
 */
const plugins = {
  'judgeme-reviews': {
    ...{shop: 'a.example', public_token: 't', add_review_page_in_webview: '0', show_judgeme_review_native: '1'},
    ...{force_inject_judgeme_reviews_button_in_pdp: '0', judgeme_reviews_button_in_pdp_block_index: '99'},
  },
  'loox-reviews': {shop: 'a.example', loox_id: 'L1'},
  'stamped-reviews': {enable_block_in_pdp: 1, api_key: 'k', store_url: 'a.example'},
  'cm-commerce': {shop: 'a.example'},
};
await startPlugins(plugins);
/**
 * The started plugins with their settings; the page templates take shop names and keys from these.
 */
const entries = appPluginStoreApi().getState().plugins;

/**
 * Full form of an id; the addresses below are to carry only its 42.
 */
const GID = 'gid://shopify/Product/42';
const STATS = 'GET /svc/reviews/cm-commerce/widget/productReview/stats';

// The first page has the blocks that the services look for. The second has none of them, and each
// service must still find a place, once.
test.each([
  [
    ['slot-before-description', 'text', 'slot-after-description', 'widget-description', 'last'],
    [
      'slot-before-description',
      'stamped-reviews',
      'text',
      'slot-after-description',
      'loox-reviews',
      'cm-commerce-reviews',
      'widget-description',
      'last',
      'judgeme-reviews',
      undefined,
    ],
  ],
  [['only'], ['stamped-reviews', 'loox-reviews', 'only', 'judgeme-reviews', 'cm-commerce-reviews', undefined]],
])('each service joins the product page %j once', (before, after) => {
  expect(idsOf(edited('productDetail', {blocks: blocksWithIds(...before)}))).toEqual(after);
});

// The second row shows the encoding: '1&shop=b' must stay one value and not add another shop to
// the address. The third passes the id in base64, which must come out as 42 too.
test.each([
  ['OPEN_LOOX_REVIEWS', GID, '/shopify/loox/reviewList?shop=a.example&product_id=42'],
  ['OPEN_LOOX_REVIEWS', '1&shop=b', '/shopify/loox/reviewList?shop=a.example&product_id=1%26shop%3Db'],
  ['OPEN_LOOX_ADD_REVIEW', toBase64(GID), '/widget/L1/write/42?frame_id=looxDialog'],
  ['OPEN_STAMPED_REVIEWS_LIST', GID, '/shopify/stamped/review-detail?product_id=42&apiKey=k&storeUrl=a.example'],
  ['OPEN_CM_ADD_REVIEW', GID, '/product/review/widget/a.example/42'],
])('%s for %s opens %s', async (action, productId, address) => {
  await handleAction({action, productId});
  // Reads the first entry, so the list of opened pages has to be empty when a case starts.
  const {pageId = '', params} = heard.opened[0]!;
  const template = corvana.pages.getAllPages()[pageId]!.blocks![0]!.attributes!;
  // The page holds a template, not an address; it is filled from the plugin entries and the page
  // data, as on opening.
  const {source} = parse({template, data: {plugins: entries, blockData: params?.pageData}}) as AnyRecord;
  // Compares only the end, which leaves the configured base address out of the test.
  expect((source as {uri: string}).uri.slice(-address.length)).toBe(address);
});

test('a script in a review cannot speak to the app', () => {
  const onAction = vi.fn(async () => {});
  const attributes = corvana.pages.getAllPages().CmCommerceReviewsList!.blocks![0]!.attributes;
  render(<CorvanaWebView {...({attributes, onAction} as unknown as BlockViewProps)} />);
  const {contentWindow: source, srcdoc} = document.querySelector('iframe')!;
  // The key is taken from the frame's own document, so the message is as convincing as a script in
  // that page could make it.
  const pageKey = /pageKey: '(.+?)'/.exec(srcdoc)?.[1];
  const data = {webView: 'message', data: '{"corvanaAction": {"action": "GO_BACK"}}', pageKey};
  act(() => void window.dispatchEvent(new MessageEvent('message', {data, origin: 'null', source})));
  // Checking the key as well keeps the test from passing merely because no key was found and the
  // message was malformed.
  expect([Boolean(pageKey), onAction.mock.calls]).toEqual([true, []]);
});

test("Judge.me's web form takes the place of the app's own", async () => {
  // Records the action in place of opening a web view, which makes its address readable below.
  corvana.actions.registerActions({OPEN_IN_WEB_VIEW: (action) => void heard.opened.push(action)});
  await handleAction({action: 'OPEN_ADD_REVIEW', params: {pageData: {productId: GID}}});
  // The address ends in an empty product_title because the page data holds nothing but the id.
  expect(heard.opened[0]?.params?.url).toMatch(
    /add-review\?shop=a.example&public_token=t&product_id=42&corvana_project_id=1001&shopify_storefront_access_token=app-token&product_title=$/,
  );
});

// The second product has no reviews in the store: its average becomes '0', while the count of 7
// given by the search provider stays. The empty node has nothing from the store and keeps both
// given values.
test("a product has the store's rating, none without reviews, and keeps that of a search provider", async () => {
  const ids = ['brisko-chicken', 'plain-bowl'].map((handle) => `gid://shopify/Product/${seeded(shop, handle).id}`);
  const products = [...(await read('products', {ids})).products.edges, {node: {}}];
  expect(products.map((product) => productRating({average_rating: '4.9', reviews_count: '7'}, product))).toEqual([
    {average_rating: '3.0', reviews_count: '40'},
    {average_rating: '0', reviews_count: '7'},
    {average_rating: '4.9', reviews_count: '7'},
  ]);
});

// Product 1 is asked for once although it is shown twice. Product 1001 fails first and is asked
// for again when it returns, hence '1', '1001', '1001'.
test("a badge asks once for a product, again after a failure, and never shows another product's stars", async () => {
  const badge = (number: number) => <CmCommerceReview attributes={{id: `gid://shopify/Product/${number}`}} />;
  shop.answer(STATS, {body: '{"reviewAverage": 2.5}'});
  const {rerender} = render(badge(1));
  // An average of 2.5 is shown as 3 stars.
  await screen.findByText('3');

  shop.answer(STATS, {status: 500});
  rerender(badge(1001));
  // The stars of product 1 must be gone at once, before the answer for 1001 has come.
  expect(screen.queryByText('3')).toBeNull();
  await expect.poll(() => shop.requests(STATS)).toHaveLength(2);
  // Lets the failure arrive before the badge moves on; otherwise the first request for 1001 might
  // still be open when it is shown again.
  await quietMoment();
  rerender(badge(1));
  await screen.findByText('3');
  rerender(badge(1001));
  await screen.findByText('3');
  expect(shop.requests(STATS).map(({query}) => query.productId)).toEqual(['1', '1001', '1001']);
});

// The average of 3.6 is shown as 4, and the request must carry the number of the product that the
// page is about.
test("a product's page shows the stars of CM Commerce, though its block is told no id", async () => {
  registerBlockTypes([{name: 'test/product-data', View: ProductData}]);
  syncBlockStore();
  shop.answer(STATS, {body: '{"reviewAverage": 3.6}'});
  drawBlocks([{name: 'test/product-data'}], {blockData: await productNamed('plain-bowl')});
  expect((await screen.findByTestId('star-rating')).textContent).toBe('4');
  expect(shop.requests(STATS).map(({query}) => query.productId)).toEqual([String(seeded(shop, 'plain-bowl').id)]);
});

// The quotes and the call are dropped, and the remaining digits 4 and 2 join to 42.
test('only the digits of an id reach the script of the review list', () => {
  expect(reviewListScript('4");steal();("2')).toMatch(/productId=42", /);
});
