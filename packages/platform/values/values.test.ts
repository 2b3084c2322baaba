/*
 * Pins down the small value helpers by example, above all on input that is broken or leads
 * nowhere: some throw, others answer with nothing or false, and callers rely on which.
 */
import {expect, test} from 'vitest';
import {formatNumber, fromBase64, getPath, isDarkColor, parseUrl, randomId, randomText, toBase64} from './index';

test('ids and random texts have their form and do not repeat', () => {
  // The 4 and the one of 8, 9, a or b come from the bits that `randomId` sets in bytes 6 and 8.
  expect(randomId()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(randomText(25)).toMatch(/^[A-Za-z\d]{25}$/);
  expect(randomText(25)).not.toBe(randomText(25));
});

test('Base64 carries every script, and throws on what is none', () => {
  expect(toBase64('₹ पिल्ला 🐶')).toBe(Buffer.from('₹ पिल्ला 🐶').toString('base64'));
  expect(fromBase64(toBase64('₹ पिल्ला 🐶'))).toBe('₹ पिल्ला 🐶');
  expect(() => fromBase64('%%%')).toThrow();
  // Valid Base64, but for the single byte 0xff, which is never UTF-8: here the decoder throws, not
  // `atob`.
  expect(() => fromBase64('/w==')).toThrow();
});

test.each([
  ['edges.0.title', 'Leash'],
  ['edges[0].title', 'Leash'],
  ['edges.1.title', undefined],
  ['none.at.all', undefined],
])('%s leads to %s', (path, value) => {
  expect(getPath({edges: [{title: 'Leash'}]}, path)).toBe(value);
});

test.each([
  ['#000', true],
  ['#ffffff', false],
  ['navy', true],
  ['rgb(236, 108, 0)', false],
  ['no colour', false],
])('%s is dark: %s', (color, dark) => {
  // The orange gives 0.299 × 236 + 0.587 × 108 ≈ 134, just above the limit of 128; navy gives
  // about 15.
  expect(isDarkColor(color)).toBe(dark);
});

test('a bad address is nothing, and numbers are grouped as the country does', () => {
  expect(parseUrl('shop')).toBeUndefined();
  expect(parseUrl('https://shop.example/a?b=1')?.searchParams.get('b')).toBe('1');
  expect(formatNumber(1234567.5, 'en-IN')).toBe('12,34,567.5');
});
