/*
 * Checks bare positions and wrapped events: content of 1000 in a viewport of 500 leaves 500 to
 * scroll, so an offset of 125 gives 25.
 */
import {expect, test} from 'vitest';
import {calculateScrollPercentage} from './scroll';

const at = (y: number, content: number, viewport = 500) => ({
  contentOffset: {y},
  contentSize: {height: content},
  layoutMeasurement: {height: viewport},
});

test.each([
  [at(500, 1000), 100],
  [{nativeEvent: at(125, 1000)}, 25],
  [at(-40, 1000), 0],
  [at(900, 1000), 100],
  [at(0, 500), 0],
  [at(10, 0), 0],
  [undefined, 0],
])('%j is scrolled to %d', (event, percentage) => {
  expect(calculateScrollPercentage(event)).toBe(percentage);
});
