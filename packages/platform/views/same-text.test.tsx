/*
 * Pairs of props go through isSameText, which compares children and style by what they hold and
 * other props by identity.
 */
import {expect, test} from 'vitest';
import {isSameText} from './same-text';
import type {TextProps} from './types';

const tap = () => {};

// Two equal elements still count as different, since elements are not looked into. In the last row
// both sides have one prop, so only the missing name tells them apart.
test.each<[TextProps, TextProps, boolean]>([
  [{children: 'Bed'}, {children: 'Bed'}, true],
  [{children: 'Bed'}, {children: 'Bowl'}, false],
  [{children: [1, ' left']}, {children: [1, ' left']}, true],
  [{children: [1, ' left']}, {children: [2, ' left']}, false],
  [{children: <i />}, {children: <i />}, false],
  [{style: [{color: 'red'}, false]}, {style: [{color: 'red'}, false]}, true],
  [{style: [{color: 'red'}, false]}, {style: [{color: 'red'}, {flex: 1}]}, false],
  [{style: {color: 'red'}}, {style: {color: 'red', flex: 1}}, false],
  [{style: [{color: 'red'}]}, {}, false],
  [{onPress: tap}, {onPress: tap}, true],
  [{onPress: tap}, {onPress: () => {}}, false],
  [{numberOfLines: 1}, {testID: 'title'}, false],
])('%j and %j look the same: %s', (one, other, isSame) => {
  expect(isSameText(one, other)).toBe(isSame);
});
