import {expect, test} from 'vitest';
import {decodeEntities} from './entities';

test.each([
  ['&#8377;{{amount}}&nbsp;&euro;', '₹{{amount}}\u00a0€'],
  ['Cat & Dog &amp;amp; &nosuch;', 'Cat & Dog &amp; &nosuch;'],
  ['</textarea><img src=x>&lt;b&gt;', '</textarea><img src=x><b>'],
])('%s reads %s', (text, read) => {
  expect(decodeEntities(text)).toBe(read);
});
