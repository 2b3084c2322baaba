/*
 * Pins down the rules of the order model, and of the list, timeline and hand-over functions that
 * build on it. Most tests are tables of an input and its expected result, so a new case is mostly
 * a new row. Spelling matters in the inputs: some functions compare a status in any case, others
 * only as it is written.
 */
import {expect, test} from 'vitest';
import {convertLineItemToCartItem, mapShipmentLineItems} from '../hand-over/lines';
import {hasDetailsLink} from '../list/order-list-card';
import {timelineOf} from '../shipment/status/timeline-rows';
import {readPrice} from './lines';
import {eddOf} from './promise';
import {colorOf, findOrderStatus} from './status';
import {formatDate, localDate, splitPromise, utcDate} from './texts';

const shipments = (...statuses: string[]) => statuses.map((status) => ({status}));

// `every` holds for an empty array, so [] falls into the first group, Delivered, while an absent
// list matches no group and becomes Others.
test.each([
  [shipments('Delivered', 'Delivered'), 'Delivered'],
  [shipments('Delivered', 'Cancelled'), 'Others'],
  [shipments('delivered'), 'Others'],
  [shipments('Refunded'), 'Refunded'],
  [[], 'Delivered'],
  [undefined, 'Others'],
])('an order of %j counts as %s', (given, status) => expect(findOrderStatus(given)).toBe(status));

// The last two rows hold the same two statuses in opposite order and expect opposite answers, so
// the position of a shipment counts.
test.each([
  [shipments('Delivered'), 'PAID', false],
  [shipments('CONSULTED'), 'PAID', true],
  [shipments('Cancelled'), 'VOIDED', true],
  [shipments('Cancelled', 'Delivered'), 'REFUNDED', false],
  [shipments('Refunded', 'Delivered'), 'PAID', false],
  [shipments('Delivered', 'Refunded'), 'PAID', true],
])('%j, %s: "View Details" is %s', (given, displayFinancialStatus, isShown) =>
  expect(hasDetailsLink({orderId: 1, shipments: given, displayFinancialStatus})).toBe(isShown),
);

test("a status is coloured in the shop's own spelling only", () => {
  // The next three fail the pattern of one leading capital. The last two pass it, but the hub
  // status has no colour and "Lost" is unknown.
  const spellings = [
    'Out for delivery',
    'Out For Delivery',
    'out for delivery',
    'OUT FOR DELIVERY',
    'Reached nearest hub',
    'Lost',
  ];
  expect(spellings.map(colorOf)).toEqual(['#005B9E', undefined, undefined, undefined, undefined, undefined]);
});

test('a day count is classed whether it is a number or a text', () => {
  // The first entry shows that the superfast flag wins over a day count of 0; the last, that a
  // missing count is standard.
  const given = [{dayCount: 0, isSuperFastDelivery: true}, {dayCount: 0}, {dayCount: '1'}, {dayCount: 2}, {}];
  expect(given.map(eddOf)).toEqual(['SUPERFAST', 'SDD', 'NDD', 'STANDARD', 'STANDARD']);
});

// In "Consultation on 5 Mar" the first match is the "on" that ends "Consultation", so the second
// "on" stays with the promise.
test.each([
  ['Arriving by Tue, 5 Mar', 'Arriving by', 'Tue, 5 Mar'],
  ['Arriving within 2 hours', 'Arriving within', '2 hours'],
  ['Consultation on 5 Mar', 'Consultation', 'on 5 Mar'],
  ['Cancelled', 'Cancelled', ''],
  [undefined, '', ''],
])('%s is split into "%s" and "%s"', (message, lead, promise) => expect(splitPromise(message)).toEqual({lead, promise}));

// 04:40 at +05:30 is 23:10 UTC on the day before. The "-05" that ends a bare date must not be
// taken for a zone.
test.each([
  ['2024-03-05T23:10:00Z', 'Mar 05 23:10'],
  ['2024-03-06T04:40:00.000+05:30', 'Mar 05 23:10'],
  ['2024-03-05 23:10:00', 'Mar 05 23:10'],
  ['2024-03-05', 'Mar 05 00:00'],
  ['soon', ''],
])("a courier's %s is %j", (given, text) => expect(utcDate(given, 'MMM DD HH:mm')).toBe(text));

test('days have their suffixes, and an absent date is not today', () => {
  // At 20:00 UTC it is already the next day in zones far enough east, so reading these in local
  // time would fail there.
  expect(['01', '12', '23'].map((day) => formatDate(`2024-01-${day}T20:00:00Z`))).toEqual(['1st Jan', '12th Jan', '23rd Jan']);
  expect([formatDate(undefined), localDate(null, 'D MMM')]).toEqual(['', '']);
});

// ✓ marks an active step, brackets the matched one and "!" an error. Between two steps stands the
// line's percentage, or "red" if it failed.
test.each([
  ['order placed', '[Order confirmed] 20 Shipped 0 Out for delivery 0 Delivered'],
  ['reached nearest hub', '✓Order confirmed 100 [Shipped] 75 Out for delivery 0 Delivered'],
  ['delivery failed', '✓Order confirmed 100 ✓Shipped 100 ✓Out for delivery red [Not delivered!]'],
  ['return approved', '✓Return requested 100 [Request approved] 40 Out for pickup 0 Refunded'],
  ['return rejected', '✓Return requested red [Request rejected!] 0 Out for pickup 0 Refunded'],
  ['pick up failed', '✓Return requested 100 ✓Request approved 100 [Item(s) not picked up!] 0 Refunded'],
  ['return reprocessed', undefined],
])('the steps of "%s"', (status, row) => {
  const drawn = timelineOf(status)?.steps.flatMap(({status: label, isActive, isStatusMatched, isError, line}) => {
    const open = isStatusMatched ? `[${label}${isError ? '!' : ''}]` : label;
    return [isActive ? `✓${label}` : open, line.isFailed ? 'red' : line.percentage];
  });
  // Each step gives a label and a line; the last line leads to no further step and is cut off. A
  // status without a timeline stays undefined throughout.
  expect(drawn?.slice(0, -1).join(' ')).toBe(row);
});

test('prices are read with their signs and separators, and an absent discount is none', () => {
  // "free" and null leave no digits, so parsing gives NaN, which becomes 0.
  expect([12.5, '₹1,299.00', 'free', null].map(readPrice)).toEqual([12.5, 1299, 0, 0]);
  expect(convertLineItemToCartItem({quantity: 2, price: '100', compareAtPrice: '₹1,299.00', imageUrl: 'a'})).toMatchObject({
    variant: {compareAtPrice: {amount: 1299}, image: {url: 'a'}},
    discountedTotalPrice: {amount: 200},
    discountAllocations: [],
  });
  // The discount is per unit: 2 × 15 = 30 is taken from 2 × 100 = 200.
  expect(convertLineItemToCartItem({quantity: 2, price: 100, discount: 15})).toMatchObject({
    originalTotalPrice: {amount: 200},
    discountedTotalPrice: {amount: 170},
    discountAllocations: [{allocatedAmount: {amount: 30}}],
  });
});

test('only the units that are not returned yet can be returned', () => {
  // Of 3 units, 2 returned leave 1, an absent count leaves 3, and the fully returned line is
  // dropped.
  const lines = [2, undefined, 3].map((returnedQuantity) => ({quantity: 3, returnedQuantity}));
  expect(mapShipmentLineItems(lines)?.map(({quantity}) => quantity)).toEqual([1, 3]);
});
