/*
 * Runs the SearchTap plugin against the local shop, from typing to the results. The setup at the
 * top is shared and its order matters: the shop opens first because the settings need its address,
 * then the plugin and the block types are registered, and only then are pages read and drawn.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {found} from '#/../local-shop/around/search/shelf';
import {ShopifyProductList} from '#/commerce/product-lists/collection-grid';
import {dispatched, drawBlocks, openListShop, told} from '#/commerce/product-lists/testing';
import {blockType, registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {SearchTapDataSource} from './data-source';
import {searchtap} from './plugin';

const shop = await openListShop();
const SEARCH = 'POST /svc/other/searchtap';
const settings = {url: `${shop.settings.otherServicesBaseUrl}/searchtap`, auth_token: 'local-searchtap-token', collection: 'c'};
searchtap.activate({id: 'searchtap', settings});
// Registered later but without the plugin's priority of 999, this page must not replace the
// plugin's; the first test would otherwise find no search field.
corvana.pages.registerPage('searchPage', {title: 'Of a theme', blocks: []});
registerBlockTypes([
  blockType('corvana/actionbar', () => ActionBar),
  blockType('corvana/shopify-product-list', () => ShopifyProductList),
]);
syncBlockStore();
const blocksOf = (pageId: string) => corvana.pages.getAllPages()[pageId]!.blocks!;

test('typing lists products, a row opens one, and the search key opens the results', async () => {
  drawBlocks(blocksOf('searchPage'));
  const field = await screen.findByPlaceholderText('Search Product');
  // Both changes fall within the bar's 500 ms pause, so a single request, for "tug", is expected
  // below.
  for (const value of ['t', 'tug']) fireEvent.change(field, {target: {value}});
  fireEvent.click(await screen.findByText('Tug Rope', {}, {timeout: 3000}));
  fireEvent.keyDown(field, {key: 'Enter'});
  expect(shop.requests(SEARCH).map(({body}) => body)).toMatchObject([{query: 'tug', skip: 0, count: 15}]);
  expect(dispatched).toMatchObject([
    {action: 'OPEN_PRODUCT', productId: expect.stringMatching(/^gid:\/\/shopify\/Product\/\d+$/)},
    {action: 'OPEN_SEARCHTAP_RESULT', params: {title: 'tug', searchQuery: 'tug'}},
  ]);
});

test("the result page draws the store's products", async () => {
  // Index 1 is the product list; the block before it is a plain text.
  drawBlocks([blocksOf('searchTapResult')[1]!], {currentAction: {params: {searchQuery: 'tug'}}});
  await waitFor(() => expect(told['tug-rope']?.title).toBe('Tug Rope'));
});

test("a later page holds the next fifteen, in SearchTap's order", async () => {
  const answer = await new SearchTapDataSource(settings).searchProductList('dog', {page: 2});
  // Page 2 skips 15 * (2 - 1) = 15 results, hence the slice from 15 to 30.
  const wanted = found(shop.context().world, 'dog').slice(15, 30);
  expect(answer?.data.data).toMatchObject({products: {edges: wanted.map(({handle}) => ({node: {handle}}))}});
  // Makes sure that the shop holds enough matches, as a short slice would prove less about the
  // page size.
  expect(wanted).toHaveLength(15);
});
