import {act, render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {ThemeText, type ThemeTextProps} from './theme-text';

const letters = 'abcdefghijklmnopqrstuvwxyz';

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

test('a turned phone shows more of a cut text', () => {
  render(
    <ThemeText charactersPerScreenWidth={39} testID="text">
      {letters}
    </ThemeText>,
  );
  expect(screen.getByTestId('text').textContent).toBe('abcdefghij...');
  Object.defineProperty(document.documentElement, 'clientWidth', {value: 468, configurable: true});
  act(() => void window.dispatchEvent(new Event('resize')));
  expect(screen.getByTestId('text').textContent).toBe('abcdefghijkl...');
});
