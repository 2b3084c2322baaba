/*
 * Tests the search blocks drawn together, because they work through one shared query and result.
 * The helper type draws them and enters texts one after another, and the checks look at what was
 * asked of the shop, which pages were opened, and which messages and events went out. The last
 * test calls piecesOf directly and draws nothing.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {asked, dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {onEvent} from '#/corvana-core/hooks/events';
import {piecesOf} from './marked-text';
import {registerSearchPageBlocks} from './register';

/**
 * Opened once, before the tests are declared, and shared by them.
 */
const shop = await openListShop(registerSearchPageBlocks);
const field = () => screen.getByPlaceholderText<HTMLInputElement>('Search for products, brands etc.');

/**
 * Each call draws the blocks anew, so a test calls it once and makes later changes through
 * field().
 */
function type(...texts: string[]) {
  drawBlocks(['shopify/search-block', 'shopify/search-suggest', 'shopify/collection-suggest'].map((name) => ({name})));
  for (const value of texts) fireEvent.change(field(), {target: {value}});
}

test('typing asks once; an arrow fills the field, a collection opens, and clearing ends the suggestions', async () => {
  // The three texts follow each other without a wait, so only the last is asked for.
  type('d', 'do', 'dog');
  fireEvent.click(await screen.findByText('Dog food'));
  expect(asked(shop, 'predictiveSearch')).toMatchObject([{query: 'dog'}]);
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {collectionHandle: 'dog-food', title: 'Dog food'}}]));

  // The label is "Type " and the suggested text, so the field can be checked without knowing what
  // the shop suggests.
  const arrow = screen.getAllByLabelText(/^Type /)[0]!;
  fireEvent.click(arrow);
  expect(`Type ${field().value}`).toBe(arrow.getAttribute('aria-label'));
  fireEvent.click(screen.getByLabelText('Clear'));
  await waitFor(() => expect(screen.queryByText('Collections')).toBeNull());
  // Still one, from the collection: neither the arrow nor Clear has opened a page.
  expect(heard.opened).toHaveLength(1);
});

test('blanks alone are refused; any other text is searched for as it was typed', async () => {
  const searched: string[] = [];
  onEvent('product.search', (text: string) => searched.push(text));
  type('  ');
  fireEvent.keyDown(field(), {key: 'Enter'});
  expect(dispatched).toEqual([{action: 'SHOW_MESSAGE', params: {title: 'Please enter a search query to proceed'}}]);
  fireEvent.change(field(), {target: {value: ' rope '}});
  fireEvent.keyDown(field(), {key: 'Enter'});
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {replacePage: true, pageData: {search: ' rope '}}}]));
  // One entry shows that the refused blanks sent no event.
  expect(searched).toEqual([' rope ']);
});

test('what the store adds to the typed letters is faint', () => {
  // Tags are cut out before entities are decoded, so an escaped "<" in a text cannot become a tag.
  expect(piecesOf('<mark>do</mark><span>g &amp; cat</span>')).toEqual([
    {text: 'do', isFaint: false},
    {text: 'g & cat', isFaint: true},
  ]);
});
