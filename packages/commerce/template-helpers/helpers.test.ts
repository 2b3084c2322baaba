/*
 * Calls the template helpers the way a page definition does, as text between double braces that
 * `parse` works out, and checks the HTML made from rich text. The helpers, the money format and
 * the coupon settings are put in place once, before the tables of cases run.
 */
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {parse} from '#/corvana-core/templates/parse';
import {shopConfig} from '../shop/shop-config';
import {registerTemplateHelpers} from './helpers';
import {type RichTextNode, richToHTML} from './rich-text';

registerTemplateHelpers();
shopConfig.set({shop: {moneyFormat: 'Rs. {{ amount_with_comma_separator }}'}});
appPluginStoreApi().setState(({plugins}) => {
  plugins['app-only-coupons'] = {id: 'app-only-coupons', settings: {couponPrefix: 'APP', couponSufix: 'X9'}};
});
// The broken rich-text cases below log errors on purpose; this keeps them out of the test output.
vi.spyOn(console, 'error').mockImplementation(() => {});

/**
 * The automatic discount stands first, so the helper has to pass over it to find the code.
 */
const applied = (code: string) => [{node: {__typename: 'Automatic'}}, {node: {__typename: 'DiscountCodeApplication', code}}];
const data = {
  own: applied('APP10_X9'),
  other: applied('SAVE_X9'),
  allocations: [{allocatedAmount: {amount: '15.0'}}, {allocatedAmount: {amount: '5.0'}}],
  cart: {lineItems: {edges: [{node: {quantity: 3, merchandise: {product: {id: 'p'}}}}]}},
};

// `APP10_X9` has both the prefix `APP` and the suffix `X9`, so it is shortened to `APP10`;
// `SAVE_X9` has only the suffix and stays whole. For the unit price, 15 + 5 = 20 off four pieces
// is 5 each, and 100 - 5 = 95.
test.each([
  ['differenceAmountCalculator(99.5, 110, "INR")', 'Rs. 10.5'],
  ['hasTag("sale", ["Sale"])', true],
  ['momentJS("2026-03-02T10:00:00", "MMM Do YY")', 'Mar 2nd 26'],
  ['getDiscountCodeApplication(own)', 'APP10'],
  ['getDiscountCodeApplication(other)', 'SAVE_X9'],
  ['cartUnitPriceAfterDiscount(allocations, "100.0", 4)', 95],
  ['getCartQty(cart, "p")', 3],
  ['containsIframe("<iframe src=a></iframe>")', true],
  ['containsIframe("<iframe src=a>")', false],
  ['typeof getObjectOfAnArray(hasTag, "constructor")', 'undefined'],
])('%s gives %j', (call, value) => {
  expect(parse({template: {value: `{{${call}}}`}, data}).value).toEqual(value);
});

const text = (value: string, more: object = {}) => ({type: 'text', value, ...more});
const link = (url: string) => ({type: 'link', url, title: 'Go'});

// Children that are no list make `map` throw, so that list item vanishes while its neighbour
// stays. In `/pages/a?b=c:d&e` a slash comes before the colon, so there is no scheme and the
// address is kept.
test.each<[RichTextNode | string, string]>([
  [
    JSON.stringify({
      type: 'root',
      className: 'a"b',
      children: [{type: 'paragraph', children: [text('<3', {bold: true, italic: true})]}],
    }),
    '<div class="a&quot;b"><p><span><i><b>&lt;3</b></i></span></p></div>',
  ],
  [
    {type: 'list', listType: 'ordered', children: [{type: 'list-item', children: 5 as never}, {type: 'list-item'}]},
    '<ol><li></li></ol>',
  ],
  [{type: 'heading', level: '1 onclick=x'}, '<h2></h2>'],
  [link('/pages/a?b=c:d&e'), '<a href="/pages/a?b=c:d&amp;e">Go</a>'],
  [link('mailto:a@b.example'), '<a href="mailto:a@b.example">Go</a>'],
  [link(' java\tscript:alert(1)'), '<a>Go</a>'],
  ['no JSON', ''],
])('rich text %j', (input, html) => {
  expect(richToHTML(input)).toBe(html);
});
