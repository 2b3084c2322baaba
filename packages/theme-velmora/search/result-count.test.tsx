/*
 * Draws the count line above the product list in a test shop and checks that one search gives one
 * report. Both blocks get the same page data, and the list is scrolled so that further pages load
 * under the same search.
 */
import {screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import configuration from '#/../local-shop/project/configuration.json';
import {quietMoment} from '#/commerce/cart-changes/testing';
import {registerProductLists} from '#/commerce/product-lists/register';
import {drawBlocks, openListShop, scrollToEnd, tiles} from '#/commerce/product-lists/testing';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {unboxdPlugin} from '#/extensions/unboxd/plugin';
import {collectionBlocks} from '../collection/blocks';
import {tracked} from '../tile/testing';
import {searchBlocks} from './blocks';

vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

await openListShop(registerProductLists, () => registerBlockTypes([...collectionBlocks, ...searchBlocks]));
unboxdPlugin.activate(configuration.plugins.find(({id}) => id === 'plugin-unboxd')!);

const blocks = [{name: 'corvana/search-head', attributes: {viewSingle: true}}, {name: 'velmora/shopify-product-list'}];

// The numbers are tiles before and after scrolling: "Dry food" shows 16, then 26 once 10 more have
// loaded, while "kibble" has all its 23 at the start.
test.each([
  ['kibble', 23, 23],
  ['Dry food', 16, 26],
  ['submarine', 0, 0],
])('a search for "%s" is reported once, also with its further pages', async (text, first, all) => {
  const pageData = {search: text, searchQuery: text, searchResult: true, title: text};
  drawBlocks(blocks, {currentAction: {params: {pageData}}, blockData: pageData});
  await screen.findByText(first ? `"${text}"` : 'No items');
  await waitFor(() => expect(tiles()).toHaveLength(first));
  if (first) scrollToEnd();
  await waitFor(() => expect(tiles()).toHaveLength(all));
  // A second report might come late, and the array match below fails on one entry too many.
  await quietMoment();
  expect(tracked('product_search_result')).toMatchObject([{list_query: text}]);
});
