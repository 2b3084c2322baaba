/*
 * Runs the search blocks against a test shop and compares the actions they dispatch and the text
 * they show. The blocks are registered once for all tests, while the theme's settings are emptied
 * before each one. `draw` puts the named blocks on one page, so that the field and its suggestions
 * can work together.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {deviceStore} from '#/platform/storage';
import {setSettings} from '../settings/settings';
import {drawBlock} from '../tile/testing';
import {searchBlocks} from './blocks';
import {useSearchQueryStore} from './query-store';

await openListShop(() => registerBlockTypes(searchBlocks));
beforeEach(() => setSettings({}));

const draw = (...names: string[]) => drawBlocks(names.map((name) => ({name, clientId: name, attributes: {}})));
const field = () => screen.getByRole<HTMLInputElement>('textbox');
/**
 * Written out in full and not built with `searchAction`, so a change to that action's shape shows
 * up here.
 */
const searchFor = (text: string) => ({
  action: 'LIST_PRODUCT',
  params: {replacePage: true, searchResult: true, title: text, searchQuery: text, search: text},
});

test.each([
  [' kibble ', searchFor(' kibble ')],
  ['  ', {action: 'SHOW_MESSAGE', params: {title: 'Please enter a search query to proceed'}}],
])('%j is submitted', (value, action) => {
  draw('shopify/search-block');
  fireEvent.change(field(), {target: {value}});
  fireEvent.keyDown(field(), {key: 'Enter'});
  expect(dispatched).toMatchObject([action]);
});

test('a text left by another screen is taken once, gets suggestions, and they go with it', async () => {
  useSearchQueryStore.setState({searchQuery: 'kib', firedFrom: 'MissedSomething'});
  draw('shopify/search-block', 'shopify/search-terms');
  expect(field().value).toBe('kib');
  expect(useSearchQueryStore.getState()).toMatchObject({searchQuery: '', firedFrom: ''});
  await screen.findByText('kibble', {}, {timeout: 4000});
  fireEvent.click(screen.getByLabelText('Clear'));
  await waitFor(() => expect(screen.queryByText('kibble')).toBeNull());
});

test('recent and trending terms are searched for as they stand', async () => {
  // Evaluated as an expression, the term would turn into 2; it must reach both the chip and the
  // action unchanged.
  await deviceStore.set('search.history', '["{{1+1}}"]');
  setSettings({trendingSearchTerms: 'Toys, Beds'});
  draw('corvana/recent-search-wrapper', 'corvana/trending-search');
  fireEvent.click(await screen.findByText('{{1+1}}'));
  fireEvent.click(screen.getByText('Beds'));
  // 'Toys, Beds' is split at the comma alone, so the second term keeps its space; the text query
  // above ignores it and still finds the chip.
  expect(dispatched).toMatchObject([searchFor('{{1+1}}'), searchFor(' Beds')]);
});

test('only a search that has found something tells its count, and a filtered one its own', async () => {
  const searches = ['collar', 'kibble'].map((text) => searchFor(text).params);
  const {container, page} = drawBlock('corvana/search-head', searches);
  // The whole text is compared, so 'collar', which finds nothing, must add nothing to it.
  await waitFor(() => expect(container.textContent).toBe('Showing 23 results for "kibble"'));
  const vendor = (name: string) => ({vendor: {[name]: {id: name, input: JSON.stringify({productVendor: name})}}});
  const choose = (filter: object) => act(() => page.getState().setPageStateVar('filter', filter));
  choose(vendor('Brisko'));
  // The pattern takes one digit or 10 to 19, so the unfiltered 23 does not pass.
  await waitFor(() => expect(container.textContent).toMatch(/^Showing 1?\d results for "kibble"$/));
  choose(vendor('Nobody'));
  await waitFor(() => expect(container.textContent).toBe(''));
});
