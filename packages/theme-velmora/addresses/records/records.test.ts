/*
 * Checks the address records from both ends: the pure functions that join, sort and format them,
 * and the service calls against a test shop that answers as the backend. The shop is opened once
 * and shared, so a record written by one test is still there for the next. The service tests
 * therefore work on addresses of different numbers.
 */
import {expect, test} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {startValues} from '../manual/form';
import {openAddressShop} from '../testing';
import {extractMainAndSecondaryText, tenDigitsOf} from '../texts';
import {getApiBodyForFormData} from './bodies';
import {joinRecords, needsGeocoding, newestFirst} from './record';
import {deleteAddressById, getAddressById, getAddressList, saveAddressToApi, updateAddressToAPi} from './service';

const shop = await openAddressShop();

const asha = {firstName: 'Asha', lastName: 'Rao', displayName: 'Asha Rao', phone: '+919876543210'};

/**
 * The id has the account's long form, from which the number has to be extracted before it can
 * match a record.
 */
const edge = (id: number) => ({
  node: {id: `gid://shopify/MailingAddress/${id}?model_name=CustomerAddress`, formatted: ['a', 'b']},
});

test('the account says which addresses there are, the backend what is known of them', () => {
  const known = [
    {shopify_address_id: '2', createdAt: '2025-01-01T00:00:00Z'},
    {shopify_address_id: 3, createdAt: '2025-06-01T00:00:00Z'},
    {shopify_address_id: 9, createdAt: '2025-09-01T00:00:00Z'},
  ];
  // Address 9 is not in the account and drops out. Address 1 has no record, so it gets one with an
  // empty `createdAt`, which sorts as time 0 and puts it last, after June and January.
  const records = newestFirst(joinRecords([1, 2, 3].map(edge), known, {firstName: 'Asha'}, 1));
  expect(records.map((record) => record.shopify_address_id)).toEqual([3, '2', 1]);
  expect(records[2]).toMatchObject({
    is_default: true,
    is_confirmed: false,
    contact_details: {name: 'Asha'},
    geocoded_address: {formatted_address: 'a, b'},
  });
});

test.each([
  [{firstName: 'Vikram', lastName: 'Rao', phone: '+919123456789'}, 'Vikram Rao', '+919123456789'],
  [{firstName: null, lastName: null, phone: null}, 'Asha Rao', '+919876543210'],
])('an address that the backend does not know goes to whom it names, %j, and else to the customer', (person, name, phone) => {
  const [record] = joinRecords([{node: {...edge(1).node, ...person}}], [], asha);
  expect(record?.contact_details).toMatchObject({name, phone});
  // The form holds the number without its country code: `slice(3)` cuts "+91".
  expect(startValues(asha, record!)).toMatchObject({name, phoneNumber: phone.slice(3)});
});

// Both values are trimmed, then must be equal and either "0" or empty. A pair of "0" and "" is
// unequal, and missing values become the text "undefined", so neither asks for geocoding.
test.each([
  ['0', ' 0', true],
  ['', ' ', true],
  ['0', '', false],
  ['12.9', '77.6', false],
  [undefined, undefined, false],
])('a record at %j, %j needs geocoding: %s', (latitude, longitude, needs) => {
  expect(needsGeocoding({latitude, longitude})).toBe(needs);
});

// A leading +91 or 0 goes only where ten digits remain. "9198765432" already has ten, so its 91
// belongs to the number, and short or foreign numbers stay as typed.
test.each([
  ['+91 98765 43210', '9876543210'],
  ['09876543210', '9876543210'],
  ['9198765432', '9198765432'],
  ['98765 4321', '98765 4321'],
  ['+65 9123 4567', '+65 9123 4567'],
  ['+971501234567', '+971501234567'],
])('the phone field takes %j for %j', (typed, number) => expect(tenDigitsOf(typed)).toBe(number));

// "12 B" and "7" are left out, while "5th Cross" stays although it begins with a digit.
test('house numbers are no part of a place', () => {
  expect(extractMainAndSecondaryText('12 B, 5th Cross, 7, Fort, Mumbai')).toEqual({
    mainText: '5th Cross',
    secondaryText: 'Fort, Mumbai',
  });
});

/**
 * Builds a new body for each call, because an update removes `customer_id` from the one it is
 * given. `place` is spread last, so a case can add a pincode or leave it out.
 */
const bodyIn = (place: object) =>
  getApiBodyForFormData(
    {houseNumber: ' 4 ', receiverName: 'Asha Rao', receiverNumber: '9876543210'},
    '3001',
    null,
    {latitude: 28.6, longitude: 77.2},
    {houseNumber: '12', city: 'New Delhi', state: 'Delhi', ...place},
    {contact_details: {petName: 'Max'}},
  );

test('an update gives a record to an address that had none, with the fall-backs of empty fields', async () => {
  // The backend has no record of 5003 yet. That gives an empty object and no message to the
  // shopper, unlike a failed reading.
  expect([await getAddressById(5003, 3001), heard.messages]).toEqual([{}, []]);
  expect(await updateAddressToAPi(bodyIn({pincode: '110001'}), 5003)).toMatchObject({status: 200});
  // The customer's number is in the path, so it must not be repeated in the body.
  expect(shop.requests('PUT /svc/backend/customer/address/3001/5003')[0]?.body).not.toHaveProperty('customer_id');
  // The typed " 4 " is trimmed, the place's own house number becomes the building, and the phone
  // gets its country code.
  expect((await getAddressById(5003, 3001))?.response).toMatchObject({
    house_or_flat_number: '4',
    building_number: '12',
    is_confirmed: true,
    contact_details: {petName: 'Max', phone: '+919876543210'},
  });
});

test("failures come back in the backend's words, or in ours", async () => {
  expect(await saveAddressToApi(bodyIn({}))).toEqual({error: true, message: 'Pincode, city and phone are required'});
  // A refused deletion has its words under `error`, a refused save under `message`.
  expect(await deleteAddressById(5004, 3001)).toEqual({error: true, message: 'Address not found'});
  // The update asks once and the list goes through `tryTwice`, so three failing answers cover
  // both. The empty body holds no words, which brings up the fixed messages.
  shop.answer('/svc/backend/*', {status: 500, body: ''}, 3);
  expect(await updateAddressToAPi(bodyIn({}), 5001)).toEqual({error: true, message: 'Error in updating address'});
  expect([await getAddressList(3001), heard.messages]).toEqual([undefined, ['Error fetching address list']]);
});
