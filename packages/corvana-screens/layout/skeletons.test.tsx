/*
 * Renders each skeleton and compares how many boxes have an inline height, and how tall the first
 * is.
 */
import {render} from '@testing-library/react';
import {expect, test} from 'vitest';
import {ActivityIndicator} from './skeletons';

const heightsOf = (type?: string) => {
  const {container} = render(<ActivityIndicator type={type} />);
  return [...container.querySelectorAll<HTMLElement>('[style*="height"]')].map(({style}) => style.height);
};

// A grid has 6 rows of 2 cards with 3 bars, hence 36.
test.each([
  ['product-detail', 6, '400px'],
  ['product-grid', 36, '120px'],
  ['product-scroller', 10, '180px'],
  ['normal', 4, '150px'],
  ['constructor', 4, '150px'],
  [undefined, 4, '150px'],
])('skeleton of type %s', (type, boxes, first) => {
  const heights = heightsOf(type);
  expect(heights).toHaveLength(boxes);
  expect(heights[0]).toBe(first);
});
