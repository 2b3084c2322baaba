/*
 * Checks that the phones' `scrollToRowEnd` picks the left end for reading from the right, and the
 * right end otherwise.
 */
import type {ScrollView} from 'react-native';
import {expect, test, vi} from 'vitest';

/**
 * `vi.mock` is moved above the imports, so what its factory hands out must exist before them.
 */
const device = vi.hoisted(() => ({isRtl: vi.fn()}));
vi.mock('../device', () => device);

const onPhones = './scrolled-by.ts';
const {scrollToRowEnd}: typeof import('./scrolled-by') = await import(/* @vite-ignore */ onPhones);

test.each([
  [false, 500],
  [true, 0],
])('a phone scrolls a row to where reading ends; from the right: %s', (rtl, end) => {
  device.isRtl.mockReturnValue(rtl);
  let place: number | undefined;
  // As phones do, in either direction.
  const row = {scrollTo: ({x}: {x: number}) => (place = x), scrollToEnd: () => (place = 500)};
  scrollToRowEnd(row as unknown as ScrollView);
  expect(place).toBe(end);
});
