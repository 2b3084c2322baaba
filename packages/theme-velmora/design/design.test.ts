/*
 * Checks the design helpers that need no screen: how amounts are written, how picture addresses
 * get a size, and whether the fonts named in the tokens exist. The picture cases go through the
 * shared settings, so each sets its own before it asks.
 */
import {expect, test, vi} from 'vitest';
import {faces} from '#/platform/fonts/faces';
import {setSettings} from '../settings/settings';
import {CurrencyFormatter} from './currency';
import {getOptimizedImageUrl} from './optimized-image';
import {font} from './tokens';

test.each([
  ['', undefined],
  ['0', '₹0'],
  ['₹1299.5', '₹1,299.50'],
  ['1,299.00', '₹1,299'],
  ['1234567', '₹1,234,567'],
])('the amount "%s" reads %s', (amount, text) => expect(CurrencyFormatter(amount)).toBe(text));

/**
 * Valid JSON with the Collection keys only, so "pdp" finds no switch and keeps its address.
 */
const strict = '{"enableImageResizeCollection":1,"imageSizeEndStrCollection":"400x"}';

// In the fifth case "other" falls back to the Home keys, the quoted '1' counts as on, and the size
// left out becomes 300x, which replaces "large".
test.each([
  [strict, 'collection', 'cdn.shop.com/files/a.png?v=1', 'cdn.shop.com/files/a_400x.png?v=1'],
  [strict, 'pdp', 'cdn.shop.com/files/a.png', 'cdn.shop.com/files/a.png'],
  [strict, 'collection', 'cdn.shop.com/a_200x.png', 'cdn.shop.com/a_200x.png'],
  [strict, 'collection', 'cdn.shop.com/files/abc', 'cdn.shop.com/files/abc'],
  ["{enableImageResizeHome: '1'}", 'other', 'cdn.shop.com/a_large.jpg?v=2', 'cdn.shop.com/a_300x.jpg?v=2'],
  ['{broken', 'home', 'cdn.shop.com/a.jpg', 'cdn.shop.com/a.jpg'],
])('with %s, on %s, %s becomes %s', (imageResize, surface, url, expected) => {
  // The broken setting is logged as an error on its way to empty rules; this keeps it out of the
  // test's output.
  vi.spyOn(console, 'error').mockReturnValue();
  setSettings({imageResize});
  expect(getOptimizedImageUrl(url, surface)).toBe(expected);
});

// Comparing the list of faces without a file, rather than a yes or no, makes a failure name them.
test('every face that the theme names has a file', () => {
  expect(Object.values(font.family).filter((face) => !faces[face])).toEqual([]);
});
