/*
 * Checks the plain functions behind the product page's sections: highlight rows, picture sources,
 * seller details, the reviews address and the product's promises. No view is rendered.
 */
import {expect, test, vi} from 'vitest';
import {FREE_DELIVERY_FROM} from '../../settings/promises';
import {reviewsAddress} from '../reviews-page';
import {productMarkers} from '../trust-seal/markers';
import {descriptionWithSources} from './description-html';
import {highlightRowsOf, metafieldToKVPair} from './highlight-rows';
import {manufacturerHtml} from './manufacturer';

/**
 * The null must be skipped, and the two 'Fat' rows test a shared key: '3' replaces '1' but keeps
 * its first place, hence '3' before '2'.
 */
const rows = [
  {key: 'Fat', value: '1', add_to_highlights: true},
  null,
  {key: 'Lasts', value: '2'},
  {key: 'Fat', value: '3', add_to_highlights: true},
];

test.each([
  [[], ['3']],
  [[false], ['3', '2']],
  [
    [true, false],
    ['3', '2'],
  ],
])('with the flags %j the rows hold %j', (flags, values) => {
  expect([...metafieldToKVPair(rows, ...flags).values()].map(({value}) => value)).toEqual(values);
});

// The first text is not valid JSON; the second is, but holds an object instead of a list.
test.each(['[{', '{"key":"Fat"}'])('the broken table %s is empty', (table_and_key_highlights) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(highlightRowsOf({table_and_key_highlights})).toEqual([]);
});

// In the first case the last candidate wins, loses its width and gains `https:`; in the third a
// `srcset` outside an `img` tag stays.
test.each([
  [' <img srcset="//cdn/a.png 100w, //cdn/b.png 200w" alt="x"> ', '<img src="https://cdn/b.png" alt="x">'],
  ['<img srcset="https://cdn/a.png 100w">', '<img src="https://cdn/a.png">'],
  ['<p> srcset="a"</p><img src="b">', '<p> srcset="a"</p><img src="b">'],
])('the description %s becomes %s', (html, shown) => {
  expect(descriptionWithSources(html)).toBe(shown);
});

test('sellers are alternatives, and a broken list costs only the sellers', () => {
  const soldBy = (value: string) => manufacturerHtml({custom_sold_by: {value}}, 'V-1');
  expect(soldBy('[["A","Pune","2021"],["B","Goa"]]')).toContain(
    'A</b></strong>, Pune, 2021<br>OR<br><strong><b>B</b></strong>, Goa<br>',
  );
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The sellers are gone, but the SKU line remains.
  expect(soldBy('[[')).toBe(`<br /><strong>SKU: </strong>V-1<br>${'<br />'.repeat(6)}`);
});

test('a title reaches the reviews page whole', () => {
  // An unescaped `&` or `#` would end the title early, which parsing the query back brings to
  // light.
  const query = new URL(reviewsAddress('gid://shopify/Product/7', 'Cat & Dog #2')!, 'https://any.example').searchParams;
  expect([...query.keys()]).toEqual(['shop', 'public_token', 'product_id', 'product_title']);
  expect([query.get('product_id'), query.get('product_title')]).toEqual(['7', 'Cat & Dog #2']);
});

const FREE_FROM = FREE_DELIVERY_FROM.productPages;

// A price equal to the threshold does not yet give `free_delivery`, 0.01 more does.
// 'no-return-exchange' outranks 'exchange-only', and 'food' in lower case does not bring
// `fresh_stock`.
test.each([
  [['no-COD', 'exchange-only'], FREE_FROM, ['no_pay_on_delivery', 'only_exchange_rnr', 'free_delivery_above_599']],
  [['no-return-exchange', 'exchange-only', 'food'], FREE_FROM + 0.01, ['pay_on_delivery', 'no_rnr', 'free_delivery']],
  [['Food'], 1200, ['pay_on_delivery', '10day_rnr', 'fresh_stock', 'free_delivery']],
])('a product tagged %j at %d promises %j', (tags, price, promises) => {
  expect(productMarkers(tags, price).map(({eventName}) => eventName)).toEqual(promises);
});
