/*
 * Checks that an order is accepted only from the origin of the checkout's own address, whatever
 * the path, and that messages without an order, or that are no JSON, give undefined instead of
 * throwing.
 */
import {expect, test} from 'vitest';
import {reportedOrder} from './order-report';

const order = {id: 'gid://shopify/Order/1'};
const report = JSON.stringify({orderDetails: order});

test.each([
  ['the shop', report, 'https://shop.example/checkouts/1/thank-you', order],
  ['a page embedded in it', report, 'https://ads.example/', undefined],
  ['an inline page', report, 'about:blank', undefined],
  ['the shop, about something else', 'null', 'https://shop.example/', undefined],
  ['the shop, in plain text', 'hello', 'https://shop.example/', undefined],
])('an order counts when it is reported by %s', (_, data, url, expected) => {
  expect(reportedOrder({data, url}, 'https://shop.example/cart/c/1')).toEqual(expected);
});
