/*
 * Checks which picture addresses get a size and which stay as they are.
 */
import {expect, test} from 'vitest';
import {fittingCopy} from './grid-pictures';

// Width 90 doubles to 180 and rounds up to 200; 180 gives 360, then 400.
test.each([
  ['https://shop.com/cdn/shop/files/treats.jpg?v=17', 90, 'https://shop.com/cdn/shop/files/treats_200x.jpg?v=17'],
  ['https://cdn.shopify.com/s/files/1/02/treats.png', 180, 'https://cdn.shopify.com/s/files/1/02/treats_400x.png'],
  ['https://shop.com/cdn/shop/files/treats_300x.jpg', 90, 'https://shop.com/cdn/shop/files/treats_300x.jpg'],
  ['https://pictures.example/treats.jpg', 90, 'https://pictures.example/treats.jpg'],
])('%s at %i', (url, width, copy) => {
  expect(fittingCopy(url, {type: 'grid-item', width})).toBe(copy);
});
