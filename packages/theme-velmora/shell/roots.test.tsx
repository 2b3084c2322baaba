/*
 * Renders the engagement root and the pet-details root together against a local test shop and
 * checks how they follow the signed-in user. A test changes `user` in the app storage; the roots
 * then ask the backend for that customer's pets, fill or empty the pet and address stores, and
 * call the engagement SDK, whose calls are recorded. The query cache, the stores and the SDK
 * record are shared by the tests and therefore reset before each.
 */
import {act, render} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {localSettings} from '#/../settings/local';
import {manageShopifyCartMutation} from '#/commerce/cart/queue';
import {adding, variantId} from '#/commerce/cart/testing';
import {letTimeBeSkipped, openTestShop, quietMoment, send} from '#/commerce/cart-changes/testing';
import {endRefusedSignIn} from '#/commerce/customer/sign-out';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppUser} from '#/corvana-core/types';
import {QueryClientProvider, queryClient} from '#/platform/query';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {localKeys} from '../../../settings/keys';
import {getBxgyProductDetails, storeBxgyRecord} from '../coupons/bxgy';
import {forgetCustomer, useAddressStateStore, userPetProfileStore} from '../stores/stores';
import {NudgeRootComponent} from './engagement-root';
import {PetDetailsRootComponent} from './pet-details-root';

const shop = await openTestShop();
adoptBuildConfig(localSettings(shop.address));
// The keys are adopted anew because one test replaces them with an empty set. The query cache goes
// too, or pets fetched for 3001 by one test could greet the customer of the next before its own
// answer arrives.
beforeEach(() => {
  adoptKeys(localKeys);
  queryClient.clear();
  forgetCustomer();
  resetSdks();
});

const asha = {id: 'gid://shopify/Customer/3001', displayName: 'Asha Rao', phone: '+919876543210', accessToken: 'a'};
const ravi = {id: 'gid://shopify/Customer/3002', accessToken: 'r'};
const petsOfAsha = 'GET /svc/backend/customer/dynamic-blocks-details/3001';

/**
 * `act` runs the roots' effects before it returns, so a test may check at once what must change
 * without waiting for the backend.
 */
const become = (user: AppUser | null) => act(() => appStorageApi().setState({user}));
const known = () => userPetProfileStore.getState();
/**
 * The tests read the pets right after this wait, so the first name also serves as the sign that
 * the backend's answer has been taken in.
 */
const greets = (name: string) => vi.waitFor(() => expect(known().petProfileData.firstname).toBe(name));
/**
 * `flatMap` flattens one level, so the argument list is wrapped once more to keep each call a
 * single entry.
 */
const calls = (wanted: string) => sdkCalls('engagement').flatMap(({method, args}) => (method === wanted ? [args] : []));

const start = () =>
  render(
    <QueryClientProvider client={queryClient}>
      <NudgeRootComponent />
      <PetDetailsRootComponent />
    </QueryClientProvider>,
  );

test("each customer has their own pets and address; a guest's sign-in and a new token keep what was chosen", async () => {
  start();
  // Chosen while nobody is signed in: going from guest to customer must not empty the address.
  useAddressStateStore.getState().setAddressDetails({pincode: '560001'});
  become(asha);
  await greets('Asha');
  // The same id with another token is still the same customer, so nothing may be forgotten here.
  become({...asha, accessToken: 'renewed'});
  expect(known()).toMatchObject({
    petProfileData: {city: 'Bengaluru', petDetails: []},
    petDetailsLists: {petNames: ['Max', 'Bella']},
  });
  expect(useAddressStateStore.getState().addressDetails).toEqual({pincode: '560001'});

  become(ravi);
  // Checked without waiting: Asha's pets and address must be gone before Ravi's answer is there.
  expect([known().petDetailsLists.petNames, useAddressStateStore.getState().addressDetails]).toEqual([[], {}]);
  await greets('Ravi');
  // Ravi has exactly one pet, so its details are kept; for Asha, with two, the list stayed empty.
  expect(known().petProfileData.petDetails).toMatchObject([{name: 'Bruno'}]);
  expect(shop.refusals()).toEqual([]);
});

test('a customer who changes their name is greeted by the new one', async () => {
  start();
  become(asha);
  await greets('Asha');
  const account = shop.context().world.customers.find(({id}) => id === 3001)!;
  account.firstName = 'Asmita';
  become({...asha, firstName: 'Asmita'});
  await greets('Asmita');
});

test.each([
  ['560001', true],
  [undefined, false],
])('a customer who leaves takes the last order along; the pincode %s stays as a guess', (localPinCode, isAutoPincodeFetched) => {
  start();
  become(asha);
  const order = {orderId: '8001', userAddress: '14, Lotus Court', allItems: [{node: {}}]};
  // The flag starts as false, so the `true` expected for 560001 can only come from the sign-out.
  appStorageApi().setState({...order, returnId: 7, localPinCode, isAutoPincodeFetched: false});
  become(null);
  const {orderId, userAddress, allItems, returnId, ...kept} = appStorageApi().getState();
  expect([orderId, userAddress, allItems, returnId]).toEqual([undefined, undefined, undefined, undefined]);
  expect(kept).toMatchObject({localPinCode, isAutoPincodeFetched});
});

test.each([
  ['the shop', endRefusedSignIn, true],
  ['the customer', () => send('LOGOUT'), false],
])("when %s ends the sign-in, the record of a coupon's free product stays only with the cart", async (_, end, stays) => {
  start();
  become(asha);
  const vid = variantId(shop, 'bxgy-biscuit');
  await manageShopifyCartMutation(adding(vid));
  await storeBxgyRecord({pid: '1', vid: vid.split('/').at(-1)!});
  await act(async () => void (await end()));
  // Gives a removal still under way time to finish; otherwise a record that is about to go could
  // pass for one that stays.
  await act(quietMoment);
  expect(Boolean(await getBxgyProductDetails())).toBe(stays);
});

test('a damaged pet costs none of the others', async () => {
  const customerResponse = {first_name: 'Asha', addresses: [null]};
  shop.answer(petsOfAsha, {body: {Pets: [null, {name: 'Max'}], customerResponse}});
  start();
  become(asha);
  await greets('Asha');
  expect(known().petDetailsLists.petNames).toEqual(['Max']);
});

test('pets that arrive after the sign-out show nowhere', async () => {
  const release = shop.hold(petsOfAsha);
  start();
  become(asha);
  // The request must already be under way when the customer leaves, or there would be no late
  // answer to test.
  await vi.waitFor(() => expect(shop.requests(petsOfAsha)).toHaveLength(1));
  become(null);
  release();
  // The answer with both pets has reached the cache, so the empty stores below are not empty
  // merely because nothing came.
  await vi.waitFor(() =>
    expect(queryClient.getQueriesData({queryKey: ['pet-details', '3001']})).toMatchObject([[{}, {Pets: [{}, {}]}]]),
  );
  await act(quietMoment);
  expect([known().petProfileData.firstname, known().petDetailsLists.petNames]).toEqual(['', []]);
});

test('the engagement SDK is started once, told who shops, and of the launch once; the backend hears each callback', async () => {
  letTimeBeSkipped();
  const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));
  start();
  await pass(4000);
  expect(calls('identify')).toMatchObject([[expect.stringMatching(/^anonymous-\d+$/), {properties: {isAnonymous: 'true'}}]]);

  become(asha);
  await act(() => greets('Asha'));
  await pass(5000);
  // The country code is cut off, +919876543210 becoming 9876543210, and the names of all pets are
  // joined by a comma.
  expect(calls('identify').at(-1)).toMatchObject([
    '3001',
    {phoneNumber: '9876543210', properties: {petName: 'Max,Bella', isAnonymous: 'false'}},
  ]);
  // The launch was reported while a guest was shopping, hence the empty `user_id`; the later
  // sign-in does not report it again.
  expect([calls('start').length, calls('track')]).toEqual([1, [['app_launched', {user_id: ''}]]]);

  const relayed = () => shop.requests('POST /svc/backend/webhook/nudge').map(({body}) => body);
  // One request for the start, and one for each `identify`.
  await vi.waitFor(() => expect(relayed()).toHaveLength(1 + calls('identify').length));
  expect(relayed()).toContainEqual({action: 'NUDGE_INITIALISED', data: {}, type: 'core'});
});

test('a build without its key leaves the engagement SDK alone', async () => {
  letTimeBeSkipped();
  adoptKeys({});
  start();
  await act(() => vi.advanceTimersByTimeAsync(5000));
  expect(sdkCalls('engagement')).toEqual([]);
});
