/*
 * Runs the customer methods of the data source against a test store and checks both what was sent
 * and what came back. `open` makes a fresh source for a call, `sent` lists the variables of an
 * operation's requests, and `read` takes the payload out of an answer. Since sources are not
 * reused in most steps, what carries over lies in the store, on the device or in module state. The
 * tests cover sign-in, registration, password reset, the address book and a guest's address.
 */
import {expect, test} from 'vitest';
import {openStore} from '../cart/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {StorefrontResponse} from '../types';
import {signedInCustomer} from './signed-in-customer';
import {asha, signIn} from './testing';
import {userErrorsOf} from './user-errors';

const shop = await openStore();

/**
 * `more` comes last, so a test can add settings or replace the defaults.
 */
const open = (more = {}) => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token', ...more});
const sent = (operation: string) => shop.requests(operation).map(({variables}) => variables);

/** The answer to a change; the schema must have accepted its document. */
// biome-ignore lint/suspicious/noExplicitAny: each test knows what it asked for
function read(response: StorefrontResponse | undefined): any {
  // A missing response passes this check as well, and `read` then returns undefined.
  expect(response?.data.errors).toBeUndefined();
  // These documents ask for one root field, so the first value is its payload, whatever its name.
  return Object.values(response?.data.data ?? {})[0];
}

test('a customer signs in, is read, and renews the sign-in', async () => {
  const accessToken = await signIn(shop.address);
  expect(read(await open().getCustomerInfo({accessToken}))).toMatchObject({
    email: asha.email,
    defaultAddress: {country: 'India'},
  });

  const renewed = read(await open().customerAccessTokenRenew({accessToken})).customerAccessToken;
  expect(renewed.accessToken).not.toBe(accessToken);
  // The renewal has ended the old token: the store answers with no customer and reports no error.
  expect(read(await open().getCustomerInfo({accessToken}))).toBeNull();
  expect(read(await open().customerAccessTokenCreateWithMultipass({token: 'wrong'})).customerAccessToken).toBeNull();
});

// The columns are the name, the settings of the source, what the caller gives and the input
// expected at the store. Fallbacks apply field by field: in the last row the given password 'y'
// wins, while the email still comes from the settings. With neither, empty texts are sent.
test.each([
  ['no settings', {}, {email: '', password: ''}, {email: '', password: ''}],
  ['both settings', {fallbackEmail: 'a@b.example', fallbackPassword: 'x'}, {}, {email: 'a@b.example', password: 'x'}],
  [
    "a password of one's own",
    {fallbackEmail: 'a@b.example', fallbackPassword: 'x'},
    {password: 'y'},
    {email: 'a@b.example', password: 'y'},
  ],
])('credentials with %s', async (_, settings, given, input) => {
  const response = await open(settings).customerAccessTokenCreate(given);
  // Also proves that refused credentials are sent once and not tried again.
  expect(sent('customerAccessTokenCreate')).toEqual([{input}]);
  expect(userErrorsOf(response, 'customerAccessTokenCreate')[0]?.message).toBe('Unidentified customer');
});

test('registration and changes send what the shopper filled in', async () => {
  const max = {email: 'max@velmora.example', password: 'good-bones'};
  // The empty last name and the null phone are left out of the input, as the check of the sent
  // variables below shows.
  expect(read(await open().customerCreate({...max, firstName: 'Max', lastName: '', phone: null}))).toMatchObject({
    customer: {firstName: 'Max', email: max.email},
    customerUserErrors: [],
  });
  // Email and password are sent even when empty, unlike the optional fields, so the store gets to
  // refuse them.
  await open().customerCreate({email: '', password: ''});
  expect(sent('customerCreate')).toEqual([{input: {...max, firstName: 'Max'}}, {input: {email: '', password: ''}}]);

  const accessToken = await signIn(shop.address, max);
  // An empty first name is dropped, so it leaves the stored name alone and does not clear it.
  await open().customerUpdate({accessToken, firstName: '', phone: '+919811111111'});
  expect(sent('customerUpdate')).toEqual([{customerAccessToken: accessToken, customer: {phone: '+919811111111'}}]);

  // A new password ends the old token, and the answer brings the next one. `signedInCustomer` has
  // to prefer that one to the token passed in.
  const changed = read(await open().customerUpdate({accessToken, password: 'better-bones'}));
  const user = signedInCustomer(accessToken, changed);
  expect(user).toMatchObject({email: max.email, phone: '+919811111111'});
  expect(user.accessToken).not.toBe(accessToken);
  // Reading with the resulting user shows that its token works, not merely that it differs.
  expect(read(await open().getCustomerInfo(user))).toMatchObject({email: max.email});
});

test('a forgotten password is mailed and set by the link', async () => {
  expect(read(await open().customerRecover({email: asha.email}))).toEqual({customerUserErrors: []});
  const refused = await open().resetPassword({id: 'gid://shopify/Customer/3001', resetToken: 'wrong', password: 'new-password'});
  expect(read(refused).customerAccessToken).toBeNull();
  // The answer's field is `customerReset`, although the method is called `resetPassword`; errors
  // are looked up by the field.
  expect(userErrorsOf(refused, 'customerReset')[0]?.message).toBeTruthy();
});

test('the address book', async () => {
  const accessToken = await signIn(shop.address);
  const address = {firstName: 'Asha', lastName: 'Rao', address1: '4 Lake Road', city: 'Pune', country: 'India', zip: '411001'};
  const list = async () => read(await open().customerAddressList({accessToken}));
  // The id comes back without its key, and the steps below use this short form throughout.
  const {id} = read(await open().customerAddressCreate({accessToken, address})).customerAddress;

  const corrected = read(await open().customerAddressUpdate({accessToken, address: {...address, id, city: 'Mumbai'}}));
  expect(corrected).toEqual({customerAddress: expect.objectContaining({id, city: 'Mumbai'}), customerUserErrors: []});
  // The request must carry the same id followed by a key, though the caller passed the short one.
  const whole = expect.stringContaining(`${id}?`);
  // The id stands beside the address and not within it.
  expect(sent('customerAddressUpdate')).toEqual([
    {customerAccessToken: accessToken, id: whole, address: {...address, city: 'Mumbai'}},
  ]);

  await open().customerDefaultAddressUpdate({customerAccessToken: accessToken, addressId: id});
  const saved = await list();
  // Equality holds because keys are cut off in both answers; whole ids would differ from one
  // answer to the next.
  expect(saved.defaultAddress).toEqual({id});
  expect(saved.addresses.edges).toContainEqual({node: corrected.customerAddress});

  expect(read(await open().customerAddressDelete({accessToken, id})).deletedCustomerAddressId).toBe(id);
  // Counted against the list before the deletion, as the customer may have other addresses than
  // the one made here.
  expect((await list()).addresses.edges).toHaveLength(saved.addresses.edges.length - 1);
});

test('the address of a guest stays on the device', async () => {
  const source = open();
  expect(await source.getLocalAddress()).toEqual({node: undefined});
  expect(await source.customerAddressCreate({address: {address1: '4 Lake Road', company: 'Paws'}})).toBeUndefined();
  // An empty token is treated as a guest's.
  expect(await source.customerAddressUpdate({accessToken: '', address: {address1: '9 Hill Street'}})).toBeUndefined();
  // The company 'Paws' is gone, since the second address replaced the first and was not merged
  // into it. A new source finds it, so it is kept outside the source.
  expect(await open().getLocalAddress()).toEqual({node: {address1: '9 Hill Street'}});
  expect(shop.requests()).toEqual([]);
});
