/*
 * Holds the different readings of a setting side by side, one raw value to a row, so that it shows
 * where they part.
 */
import {expect, test} from 'vitest';
import {isExactlyOne, isExactlyTrue, isLooselyTrue, isSet, textOr, wholeNumber} from './readings';

// The columns must stay in the order of the calls below. A whole number of -1 means that the
// fallback was used; " 12px" gives 12 because parsing skips the leading space, which the text
// reading keeps.
test.each([
  // value, set, loosely true, exactly true, exactly "1", whole number, text
  [true, true, true, true, false, -1, 'default'],
  [1, true, true, false, false, 1, 'default'],
  ['1', true, true, false, true, 1, '1'],
  ['0', true, false, false, false, 0, '0'],
  ['true', true, false, false, false, -1, 'true'],
  [' 12px', true, false, false, false, 12, ' 12px'],
  ['', false, false, false, false, -1, 'default'],
  [0, false, false, false, false, 0, 'default'],
  [null, false, false, false, false, -1, 'default'],
])('%j', (value, ...readings) => {
  expect([
    isSet(value),
    isLooselyTrue(value),
    isExactlyTrue(value),
    isExactlyOne(value),
    wholeNumber(value, -1),
    textOr(value, 'default'),
  ]).toEqual(readings);
});
