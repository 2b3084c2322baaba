/*
 * Tests what happens when the renewal of a customer's token crosses other requests, or when the
 * customer changes while a request is under way. They run against a test shop whose answers can be
 * set and held back. The usual course is to sign in, hold an operation, start it, let a renewal or
 * another sign-in overtake it, release it, and then compare the requests, the messages and the
 * stored user.
 */
import {act, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {localSettings} from '#/../settings/local';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {useAddressList} from '../addresses/book/use-address-list';
import {changeAddresses} from '../addresses/changes';
import {heard, quietMoment, send} from '../cart-changes/testing';
import {setSettings} from '../checkout/testing';
import {savePassword, saveProfile} from '../customer/profile/update-customer';
import {onScreen, openAccountShop, signInAs, waysTaken} from '../customer/test-account';
import {useCurrentUser} from '../customer/use-current-user';
import {askShop} from '../data-source/ask';
import {useOrders} from '../orders/use-orders';
import {renewOrAddToken} from './renewal';

const shop = await openAccountShop();
// The shop has to be open first, because the settings need its address.
adoptBuildConfig(localSettings(shop.address));

const renew = () => act(() => send('CHECK_LOGIN_EXPIRED'));
/**
 * An answer whose customer is null counts as not read.
 */
const read = async (method: string, params: unknown) => Boolean((await askShop<{customer: unknown}>(method, params))?.customer);
const refused = (change: string) => ({[change]: {customerUserErrors: [{code: 'TOKEN_INVALID', message: 'Invalid token'}]}});
/**
 * A change can also end as 'outdated', which has no `isSaved` and must be sorted out first.
 */
const isSaved = async (change: ReturnType<typeof changeAddresses>) => {
  const outcome = await change;
  return outcome !== 'outdated' && outcome.isSaved;
};
const address = {address1: '5, Hill Road', city: 'Mumbai', province: 'Maharashtra', country: 'India', zip: '400050'};

// The shop turns down an old token in two ways: reads come back with a null customer and no error,
// changes with a `TOKEN_INVALID` error. Both have to lead to a second request.
test.each<[operation: string, answerToOldToken: object, succeeds: () => Promise<boolean>]>([
  ['customerOrders', {customer: null}, () => read('orders', getUser())],
  ['customerAddresses', {customer: null}, () => read('customerAddressList', getUser())],
  ['customerUpdate', refused('customerUpdate'), async () => (await saveProfile({firstName: 'Aasha'}))?.status === 'success'],
  ['customerAddressCreate', refused('customerAddressCreate'), () => isSaved(changeAddresses('customerAddressCreate', {address}))],
])('%s is sent again when a renewal has overtaken it', async (operation, data, succeeds) => {
  await signInAs('asha');
  shop.answer(operation, {body: {data}});
  // Held before the request starts. Waiting for the one request proves that it left with the old
  // token; only then does the renewal run, and the refusal arrives after it.
  const release = shop.hold(operation);
  const outcome = succeeds();
  await waitFor(() => expect(shop.requests(operation)).toHaveLength(1));
  await renew();
  release();
  expect(await outcome).toBe(true);
});

// Denied access means that nothing was saved, so the change goes out again, 2 requests in all. An
// internal error leaves that open, and a repeat could add the address twice, so it stays at 1.
test.each([
  ['Access denied for customerAddressCreate field.', 2],
  ['Internal error. Looks like something went wrong on our end.', 1],
])('a change without an outcome, answered "%s", is sent %i times through a renewal', async (message, times) => {
  await signInAs('asha');
  shop.answer('customerAddressCreate', {body: {data: {customerAddressCreate: null}, errors: [{message}]}});
  const release = shop.hold('customerAddressCreate');
  const saved = changeAddresses('customerAddressCreate', {address});
  await waitFor(() => expect(shop.requests('customerAddressCreate')).toHaveLength(1));
  await renew();
  release();
  await saved;
  expect(shop.requests('customerAddressCreate')).toHaveLength(times);
});

test('a change that was made before the renewal is not sent twice', async () => {
  await signInAs('asha');
  // No refusal is set here: the held request succeeds although the token has been renewed
  // meanwhile.
  const release = shop.hold('customerAddressCreate');
  const saved = changeAddresses('customerAddressCreate', {address});
  await quietMoment();
  await renew();
  release();
  expect([await isSaved(saved), shop.requests('customerAddressCreate').length]).toEqual([true, 1]);
});

test("a page that has kept an older token reads its customer's order, but never the next customer's", async () => {
  await signInAs('asha');
  // Keeps the user as they are now. The loop below reads the current token afresh each time, so
  // this one ends up two renewals behind.
  const params = {pageData: getUser()};
  for (let times = 0; times < 2; times++) await act(() => renewOrAddToken({accessToken: getUser()!.accessToken!}));
  expect(await read('recentOrder', params)).toBe(true);
  await send('LOGOUT');
  await signInAs('ravi');
  expect(await read('recentOrder', params)).toBe(false);
});

test('a renewal that is refused because the password is just being changed signs nobody out', async () => {
  await signInAs('asha');
  const release = shop.hold('customerUpdate');
  const saved = savePassword('new-collar', 'new-collar', handleAction);
  await quietMoment();
  await renew();
  release();
  await saved;
  // Two things are proved: the only message is the one about the password, and the stored user can
  // still read their orders.
  expect([heard.messages, await read('orders', getUser())]).toEqual([['Password Changed Successfully'], true]);
});

test('a shop that renews at each start does so once a day; in between the customer is only read', async () => {
  setSettings({renew_access_token_on_open: true});
  await signInAs('asha');
  for (const check of ['CHECK_LOGIN_STATUS', 'CHECK_LOGIN_STATUS', 'CHECK_LOGIN_EXPIRED']) await send(check);
  expect(shop.requests('customerAccessTokenRenew')).toHaveLength(1);
  // Changed directly in the shop, so the tag can reach the stored user only by a fresh read, not
  // by a renewal. That read must also keep `expiresAt`, which belongs to the token.
  shop.context().world.customers[0]!.tags = ['vip'];
  await send('CHECK_LOGIN_STATUS');
  expect(getUser()).toMatchObject({tags: ['vip'], expiresAt: expect.any(String)});
  await saveProfile({firstName: 'Aasha'}, handleAction);
  await send('CHECK_LOGIN_STATUS');
  expect([getUser()?.firstName, shop.requests('customerAccessTokenRenew').length]).toEqual(['Aasha', 1]);

  // 25 hours ago is just past the day, so the next check renews and the count goes from 1 to 2.
  appStorageApi().setState(({user}) => ({user: {...user, renewedAt: new Date(Date.now() - 25 * 60 * 60 * 1000).toISOString()}}));
  await send('CHECK_LOGIN_STATUS');
  expect(shop.requests('customerAccessTokenRenew')).toHaveLength(2);
});

test('an app that nobody sees renews nothing until it is opened: the phone may stop it before the answer', async () => {
  await signInAs('asha');
  // `visibilityState` cannot be assigned, so its getter is replaced; it is put back even when the
  // test fails.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  onTestFinished(() => visibility.mockRestore());
  // Not awaited yet: the check waits until the page is visible, which happens only further down.
  const checked = send('CHECK_LOGIN_STATUS');
  await quietMoment();
  expect(shop.requests('customerAccessTokenRenew')).toEqual([]);
  visibility.mockReturnValue('visible');
  // Changing the mocked value fires no event, so it is sent by hand.
  document.dispatchEvent(new Event('visibilitychange'));
  await checked;
  expect(shop.requests('customerAccessTokenRenew')).toHaveLength(1);
});

const profile = {firstName: 'Aasha', lastName: 'Rao', email: 'asha@velmora.example'};
const whole = {...address, ...profile, phone: '+919123456789'};

// The operation named in a row is the one held back. Where something waits for a renewal, that is
// the renewal, and the waiting change starts beside it.
test.each<[what: string, operation: string, begin: () => Promise<unknown>]>([
  ['A renewal', 'customerAccessTokenRenew', () => send('CHECK_LOGIN_EXPIRED')],
  ['A profile', 'customerUpdate', () => saveProfile(profile, handleAction)],
  [
    'A profile that waits for a renewal',
    'customerAccessTokenRenew',
    () => Promise.all([send('CHECK_LOGIN_EXPIRED'), saveProfile(profile, handleAction)]),
  ],
  [
    'A failure',
    'customerUpdate',
    () => {
      shop.answer('customerUpdate', {status: 500});
      return saveProfile(profile, handleAction);
    },
  ],
  ['A saved address', 'customerAddressCreate', () => send('SET_GUEST_ADDRESS_V2', {address: whole, setDefault: true})],
  [
    'An address that waits for a renewal',
    'customerAccessTokenRenew',
    () => Promise.all([send('CHECK_LOGIN_EXPIRED'), send('SET_GUEST_ADDRESS_V2', {address: whole})]),
  ],
  ['A deleted address', 'customerAddressDelete', () => send('DELETE_ADDRESS', {id: 'gid://shopify/MailingAddress/5002'})],
  ['A deleted account', 'POST /svc/store/account-delete', () => send('DELETE_ACCOUNT', {isConfirmed: true})],
])('%s of the last customer does not reach the next', async (_, operation, begin) => {
  await signInAs('asha');
  const release = shop.hold(operation);
  const begun = begin();
  // Makes sure that the request has left for the first customer before the second signs in.
  await waitFor(() => expect(shop.requests(operation)).toHaveLength(1));
  await signInAs('ravi');
  const next = getUser();
  // A copy, since the shop's record is live: without it a wrongly added address would show up on
  // both sides of the comparison.
  const addresses = structuredClone(shop.context().world.customers.find(({id}) => id === 3002)!.addresses);
  release();
  await act(async () => void (await begun));
  // The late answer may neither change the stored user, nor show a message, nor open a page.
  expect([getUser(), heard.messages, waysTaken()]).toEqual([next, [], []]);
  // The shop's own record counts too: the first customer's name or address must not have been
  // written to the second.
  expect(shop.context().world.customers.find(({id}) => id === 3002)).toMatchObject({firstName: 'Ravi', addresses});
});

test('orders, addresses and the customer stay on the screen through a renewal, and go with the customer', async () => {
  await signInAs('asha');
  const shown = onScreen(() => [useOrders().orderList?.length, useAddressList().addressList?.length, useCurrentUser().firstName]);
  await waitFor(() => expect(shown.current).toEqual([14, 3, 'Asha']));
  // Never released, so no fresh answer can fill the screen. What is shown after the renewal must
  // be what was there before, and after the second sign-in it must be gone.
  for (const operation of ['customerOrders', 'customerAddresses', 'GetCurrentUser']) shop.hold(operation);
  await renew();
  expect(shown.current).toEqual([14, 3, 'Asha']);
  await signInAs('ravi');
  expect(shown.current).toEqual([undefined, undefined, undefined]);
});
