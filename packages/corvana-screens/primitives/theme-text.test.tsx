/*
 * Renders texts into a page and compares what a reader sees: translation, removal of markup, and
 * cutting to a length taken from the window's width. The last test redraws a shortened text after
 * the page has been altered from outside.
 */
import {render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {translatePage} from '#/platform/views/testing';
import {ThemeText, type ThemeTextProps} from './theme-text';

const letters = 'abcdefghijklmnopqrstuvwxyz';

// The limit is the width divided by the number, rounded down. The rows hold for a window 390 to
// 399 wide: by 16 that gives 24, fewer than the 26 letters; by 15 it gives 26, and nothing is cut.
test.each<[string, ThemeTextProps, string]>([
  ['translated', {children: 'Price high to low'}, 'Price: High to Low'],
  ['markup shown', {children: '<b>New</b>'}, '<b>New</b>'],
  ['markup removed', {children: '<b>New</b>', striptags: true}, 'New'],
  ['number', {children: 0}, '0'],
  ['cut to 24 characters', {children: letters, charactersPerScreenWidth: 16}, 'abcdefghijklmnopqrstuvwx...'],
  ['just fits', {children: letters, charactersPerScreenWidth: 15}, letters],
])('%s', (_, props, shown) => {
  render(<ThemeText {...props} testID="text" />);
  expect(screen.getByTestId('text').textContent).toBe(shown);
});

test('a shortened text can change on a page that the browser has translated', () => {
  const {container, rerender} = render(<ThemeText charactersPerScreenWidth={16}>Cart</ThemeText>);
  translatePage(container);
  rerender(<ThemeText charactersPerScreenWidth={16}>Orders</ThemeText>);
  expect(container.textContent).toBe('Orders');
});
