/*
 * Drives the tile's hook against a test shop and compares what a shopper would notice: cart lines,
 * messages and opened pages. Apart from the table for `getDefaultDataSource`, the tests build a
 * tile with `tileOf`, call the model inside `act` so that React settles, and then read
 * `result.current` afresh. Failures are staged with `shop.answer` before the call that should meet
 * them.
 */
import {act} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import type {PageState} from '#/corvana-core/types';
import {variantId} from '../cart/testing';
import {heard, openTestShop} from '../cart-changes/testing';
import {variantById} from '../product/product';
import {cartLines, onProductPage, productNamed, setShopSettings} from '../product/testing';
import {getDefaultDataSource} from './opening';
import {useProductListItem} from './use-product-list-item';

const shop = await openTestShop();
beforeEach(() => setShopSettings({}));
/**
 * `more` is laid over the product's node, so a test can add tags or a selected variant for its own
 * tile only.
 */
const tileOf = async (handle: string, more: object = {}) =>
  onProductPage(useProductListItem, {node: {...(await productNamed(handle)).node, ...more}});

test.each([
  ['brisko-chicken', ['Please select a product variant']],
  ['bird-seed', []],
])('%s is not added from its tile: its page opens', async (handle, messages) => {
  // The chicken comes in several sizes and `onAddToCart` names none, so `addQuantity` stops before
  // the cart, asks for a choice and opens the page.
  const {result, sent} = await tileOf(handle);
  await act(() => result.current.onAddToCart());
  expect([cartLines(), heard.messages, sent.at(-1)?.action]).toEqual([[], messages, 'OPEN_PRODUCT_DETAIL']);
});

test('a quantity that the store refuses is never told as updated', async () => {
  const {result} = await tileOf('limited-kennel');
  await act(() => result.current.addToCart());
  // `result.current` is read again in each round, because `updateCart` holds the cart line of its
  // own render; one kept from before the add would have no line id. The change to 2 passes, the
  // one to 3 is refused, and the count stays 2.
  for (const quantity of [2, 3]) await act(() => result.current.updateCart({quantity}));
  expect([result.current.count, heard.messages]).toEqual([
    2,
    ['Added to cart', 'Cart updated', expect.not.stringMatching(/updated/i)],
  ]);
});

test('a line that could not be taken out is never told as updated', async () => {
  const {result} = await tileOf('tug-rope');
  await act(() => result.current.addToCart());
  // With the request lost the line stays in the cart, so the count must remain 1, and `adding`
  // must fall back to false or the button would go on loading.
  shop.answer('CartManage', {drop: 'request'}, 5);
  await act(() => result.current.updateCart({quantity: 0}));
  expect([result.current.count, heard.messages.at(-1), result.current.adding]).toEqual([1, 'Something went wrong', false]);
});

test('the stock of one size is not used up by another', async () => {
  setShopSettings({enable_variant_level_quantity_check: true});
  // The tile's own pick is the 15 kg size, with one in stock. Two of 1 kg must not count against
  // it: the first add passes, the second is refused.
  const {result} = await tileOf('brisko-chicken', {selectedVariantId: variantId(shop, 'brisko-chicken/15 kg')});
  const small = variantById(result.current.productNode, variantId(shop, 'brisko-chicken/1 kg'));
  await act(() => result.current.onQuantityChange(2, small));
  await act(() => result.current.addToCart());
  await act(() => result.current.addToCart());
  expect([cartLines().sort(), heard.messages.at(-1)]).toEqual([
    ['1 × 15 kg', '2 × 1 kg'],
    'Not enough items available. Only 1 left.',
  ]);
});

test('a product that a search service only sketched is opened by its id', async () => {
  const {result} = await tileOf('tug-rope', {open_product_by_id: true});
  await act(() => result.current.openProduct());
  expect(heard.opened).toMatchObject([{pageId: 'productDetail', params: {productHandle: 'tug-rope', loadDataSource: true}}]);
  // Checked separately, since `toMatchObject` would let an extra `pageData` pass.
  expect(heard.opened[0]?.params?.pageData).toBeUndefined();
});

test('the chosen size is what opens: by a press on what is only sold by itself, and as the first of a row', async () => {
  const {result} = await tileOf('brisko-chicken', {tags: ['_corvana_buy_now_only']});
  const id = variantId(shop, 'brisko-chicken/3 kg');
  await act(() => result.current.onQuantityChange(1, variantById(result.current.productNode, id)));
  await act(() => result.current.openProduct({swipeNavigationEnabled: true, extraData: {variantId: id}}));
  expect(heard.opened).toMatchObject([
    {pageId: 'productDetail', params: {variantId: id}},
    {pageId: 'product-swipe-navigator', params: {variantId: id}},
  ]);
});

// The rows fix which source wins when several are given: a collection handle over the page's
// collection, that collection over the search, the search over listed products, and listed
// products over recommendations.
test.each([
  [{collectionHandle: 'toys'}, {blockData: {collection: {id: '7'}}}, {collectionHandle: 'toys'}],
  [{}, {blockData: {collection: {id: '7'}}, searchQuery: 'ball'}, {collectionId: '7'}],
  [{productIds: ['1']}, {searchQuery: 'ball'}, {search: 'ball', requireFullProductData: true}],
  [{productIds: {0: '1', 1: '2'}, productRecommendationId: '9'}, {}, {ids: ['1', '2']}],
  [{productRecommendationId: '9', limit: 4}, {}, {productId: '9', limit: 4}],
])('the swipe page of a tile with %j on a page with %j reads %j', (attributes, page, params) => {
  expect(getDefaultDataSource(attributes, page as unknown as PageState)?.params).toMatchObject(params);
});

test('an action in place of the add that ends in an error is never told as added', async () => {
  const {result} = await tileOf('tug-rope');
  const corvanaAction = {
    action: 'MANAGE_CART',
    params: {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]},
  };
  // The action answers with the status `error` instead of throwing, so the `catch` of `addOne`
  // does not help here; its check of the status has to hold the message back.
  shop.answer('*', {status: 500}, 20);
  const answer = await act(() => result.current.addToCart({corvanaAction}));
  expect(answer?.status).toBe('error');
  expect(heard.messages).not.toContain('Added to cart');
});
