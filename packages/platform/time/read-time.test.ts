/*
 * Compares moments in milliseconds. An expected text without a zone is the device's time, like the
 * given one, so the cases hold in whichever zone the tests run.
 */
import {expect, test} from 'vitest';
import {readTime} from './read-time';

test.each([
  ['2026/12/26', '2026-12-26T00:00:00'],
  ['12/26/2026 6:05 PM', '2026-12-26T18:05:00'],
  ['Dec 26, 2026 12:30 am', '2026-12-26T00:30:00'],
  ['Sat, 26 Dec 2026 10:00:00 GMT+0530', '2026-12-26T04:30:00Z'],
  ['26th December 2026', '2026-12-26T00:00:00'],
  ['2026-12-26T10:00:00.123456Z', '2026-12-26T10:00:00.123Z'],
  [0, '1970-01-01T00:00:00Z'],
])('%s is %s', (given, meant) => {
  expect(readTime(given).valueOf()).toBe(new Date(meant).getTime());
});

// "2026-13-01" fits a pattern but has no such month; "foo" is not found among the months and
// becomes month 00, which is no date either.
test.each([undefined, null, '', 'soon', '2026-13-01', '26 Foo 2026'])('%j is no time', (given) => {
  expect(readTime(given).isValid()).toBe(false);
});
