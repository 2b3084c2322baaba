/*
 * Checks the stored history of searches, and how typed text travels through the blocks of a search
 * page. A shop is opened once, before the tests, with the search blocks and the kit's blocks
 * registered. The history tests share one key of the device's storage, so each of them sets or
 * removes it first.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {emitEvent} from '#/corvana-core/hooks/events';
import {deviceStore} from '#/platform/storage';
import {registerKitBlocks} from '#/uikit/register';
import {dispatched, drawBlocks, openListShop} from '../product-lists/testing';
import {getAllSearchQuery, recordSearch, useRecentSearch} from './recent-searches';
import {registerSearchBlocks} from './register';

await openListShop(registerSearchBlocks, registerKitBlocks);

const KEY = 'search.history';
const ten = [...'abcdefghij'];

// The list holds ten at most: "new" in front of "a" to "j" pushes out "j", while "e" only moves to
// the front. A search for "dog" moves the stored "Dog" and keeps its spelling. A record that is no
// list stays untouched.
test.each([
  [JSON.stringify(['cat', 'Dog']), 'dog', JSON.stringify(['Dog', 'cat'])],
  [JSON.stringify(ten), 'new', JSON.stringify(['new', ...'abcdefghi'])],
  [JSON.stringify(ten), 'e', JSON.stringify([...'eabcdfghij'])],
  ['', 'dog', '["dog"]'],
  ['["dog"]', undefined, '["dog"]'],
  ['no JSON', 'dog', 'no JSON'],
  ['{"a":1}', 'dog', '{"a":1}'],
])('%s and a search for %s give %s', async (before, query, after) => {
  await deviceStore.set(KEY, before);
  await recordSearch(query);
  expect(await deviceStore.get(KEY)).toBe(after);
});

test('searches in quick succession are all kept, and can be removed and cleared', async () => {
  await deviceStore.remove(KEY);
  renderHook(useRecentSearch);
  // Nothing is awaited between the two events, so the second write must build on the first, or
  // "Dog" would be lost.
  emitEvent('product.search', 'Dog');
  emitEvent('product.search', 'cat');
  const {result} = renderHook(useRecentSearch);
  await waitFor(() => expect(result.current.queries).toEqual(['cat', 'Dog']));
  // Removal goes by the exact spelling, unlike adding: "dog" leaves "Dog" in the list.
  await act(() => result.current.removeQuery('dog'));
  await act(() => result.current.removeQuery('cat'));
  expect([result.current.queries, await getAllSearchQuery()]).toEqual([['Dog'], ['Dog']]);
  await act(() => result.current.clearQueries());
  expect([result.current.queries, await deviceStore.get(KEY)]).toEqual([[], null]);
});

test('the older bar tells its page what was typed, and its action what was submitted', async () => {
  const attributes = {label: 'Find', debounceInterval: 10, corvanaAction: {action: 'SHOW', params: {from: 'bar'}}};
  drawBlocks([{name: 'shopify/search-bar', attributes}, {name: 'shopify/empty-search-query'}, {name: 'shopify/search-result'}]);
  screen.getByText('EmptySearchQuery');
  const field = screen.getByPlaceholderText('Find');
  // The text looks like a template expression. It has to reach both the action and the page as
  // typed, not as a computed value.
  fireEvent.change(field, {target: {value: '{{1+1}}'}});
  fireEvent.keyDown(field, {key: 'Enter'});
  expect(dispatched).toEqual([{action: 'SHOW', params: {from: 'bar', title: '{{1+1}}', searchQuery: '{{1+1}}'}}]);
  await screen.findByText('SearchResult for {{1+1}}');
  expect(screen.queryByText('EmptySearchQuery')).toBeNull();
});
