/*
 * Checks the checkout's calculations on hand-made records, with no shop or screen: how an address
 * becomes two street lines, which tags put a cart line into a category total, and where payment on
 * delivery is refused. The limits come from the settings' constants, so the last two tests follow
 * when those change.
 */
import {expect, test} from 'vitest';
import type {LegacyCart} from '#/commerce/types';
import {PAY_ON_DELIVERY_FROM, PAY_ON_DELIVERY_UP_TO} from '../settings/promises';
import {categoryTotals} from './events';
import {builtInMethods, judgedFor} from './methods';
import {shippingAddressOf} from './order-cart';

test.each([
  [
    {house_or_flat_number: ' 4B ', building_number: 'Palm Court', area: 'MG Road', landmark: 'Metro'},
    '4B, Palm Court',
    'MG Road, landmark: Metro',
  ],
  [{house_or_flat_number: '4B', area: 'MG Road', landmark: ' '}, '4B', 'MG Road'],
  [{house_or_flat_number: '4B', building_number: 'Palm Court', area: '4B, Palm Court', landmark: 'Metro'}, '4B', 'Palm Court'],
])('the parcel for %j', (record, address1, address2) => {
  // The empty latitude parses to NaN, which "|| 0" turns into 0. The name splits at its first
  // space, so "K Rao" stays together.
  const address = shippingAddressOf({...record, latitude: '', contact_details: {name: 'Asha K Rao'}});
  expect(address).toMatchObject({address1, address2, firstName: 'Asha', lastName: 'K Rao', LATITUDE: 0});
});

test('a line counts in each total whose tag it has, spelled as the shop does', () => {
  const line = (price: number, ...tags: string[]) => ({
    node: {quantity: 2, variant: {price: {amount: String(price)}, product: {tags}}},
  });
  // With quantity 2 the prices 1, 10 and 100 would add 2, 20 and 200, so each sum shows which
  // lines went into it. The third line adds nothing: its non-food tag lacks the space after the
  // colon, and "Brisko Pro" is not "Brisko".
  const edges = [
    line(1, 'Brisko', 'Category type: Non-food'),
    line(10, 'Category type:Pharmacy Diet'),
    line(100, 'Category type:Non-food', 'Brisko Pro'),
  ];
  expect(categoryTotals({lineItems: {edges}} as LegacyCart)).toEqual({briskoValue: 2, pharmacyValue: 20, nonFoodValue: 2});
});

test('the built-in list offers payment on delivery between its two limits', () => {
  const [from, upTo] = [PAY_ON_DELIVERY_FROM.withoutBackend, PAY_ON_DELIVERY_UP_TO];
  // Without a total the list is not judged, hence the first false. Both limits themselves are
  // still allowed.
  expect([undefined, from - 0.5, from, upTo, upTo + 0.5].map((total) => builtInMethods(total).at(-1)!.disabled)).toEqual([
    false,
    true,
    false,
    false,
    true,
  ]);
});

test('a list that was made for another amount offers payment on delivery only between the same limits', () => {
  const [from, upTo] = [PAY_ON_DELIVERY_FROM.terms, PAY_ON_DELIVERY_UP_TO];
  // Built without a total, the method starts enabled, so a refusal here can come only from
  // judgedFor.
  const isRefused = (payable: number) => judgedFor(payable, builtInMethods()).at(-1)!.disabled;
  expect([from - 0.5, from, upTo, upTo + 0.5].map(isRefused)).toEqual([true, false, false, true]);
});
