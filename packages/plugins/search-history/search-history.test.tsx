/*
 * Follows a past search from the event that records it, through the row that shows it, to the
 * action that a tap sends.
 */
import {fireEvent, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {emitEvent} from '#/corvana-core/hooks/events';
import {searchHistoryPlugin} from './plugin';

await openListShop(() => searchHistoryPlugin.activate({id: 'search-history'}));

test('searches made before the page was ever opened are offered, as typed, and a tap searches again', async () => {
  for (const text of ['Toys', '{{1 + 1}}', 'toys']) emitEvent('product.search', text);
  drawBlocks([{name: 'corvana/recent-search-wrapper', attributes: {}}]);
  // The last search is "toys", yet the text must end in {{1 + 1}}: a repeat in another case adds
  // no row, and the braces are not worked out to 2.
  expect((await screen.findByText('Your past searches')).parentElement?.textContent).toMatch(/Toys.*\{\{1 \+ 1\}\}$/);
  fireEvent.click(screen.getByText('Toys'));
  expect(dispatched).toEqual([
    {action: 'LIST_PRODUCT', params: {searchResult: true, title: 'Toys', searchQuery: 'Toys', search: 'Toys'}},
  ]);
});
