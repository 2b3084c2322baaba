/*
 * Plays through sign-ins that end, are renewed or pass to another customer, against one shop
 * opened for all the tests. A test signs somebody in, lets the shop end or refuse the token, and
 * moves a fake clock past the app's wait. What the customer would notice is then read from the
 * recorded messages, opened pages and ways taken, and what the shop noticed from its list of
 * requests.
 */
import {act, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {navigationRef} from '#/platform/navigation';
import {showAlert} from '#/platform/overlays';
import {deleteSavedAddress} from '../addresses/book/use-address-list';
import {changeAddresses} from '../addresses/changes';
import {addCartDeliveryAddress, cartDiscountCodesUpdate, syncCartById} from '../cart/buyer';
import {rememberCheckout} from '../cart/in-checkout';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, contents, variantId} from '../cart/testing';
import {heard, letTimeBeSkipped, quietMoment, send} from '../cart-changes/testing';
import {setSettings} from '../checkout/testing';
import {savePassword, saveProfile} from '../customer/profile/update-customer';
import {followTokens} from '../customer/same-customer';
import {onScreen, openAccountShop, signInAs, ways as taken} from '../customer/test-account';
import {asha} from '../customer/testing';
import {askShop} from '../data-source/ask';
import {useOrders} from '../orders/use-orders';
import type {DeliveryAddress} from '../types';
import {awaitSignIn, handleLoginRedirect} from './redirect';

// Only the alert is replaced, so that its calls can be counted; the other overlays stay real.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openAccountShop();
followTokens();
// Screen changes go into the same list as the other ways, so one list shows where a customer was
// led. The void keeps the new length that push returns from becoming the handler's result.
corvana.actions.registerActions({NAVIGATE_SCREEN: (action: Action) => void taken.push(action)});
const SIGN_IN_ENDED = 'Your sign-in has ended. Please sign in again.';
const renewals = () => shop.requests('customerAccessTokenRenew').length;

/** The app waits a while before it believes the refusal of a renewal. */
async function skipDoubt(asked: Promise<unknown>): Promise<void> {
  // The renewal has to be on its way, and its refusal taken in, before the clock moves. Time
  // skipped earlier would pass before the app has begun to wait.
  await waitFor(() => expect(renewals()).toBeGreaterThan(0));
  await quietMoment();
  await vi.advanceTimersByTimeAsync(3000);
  await act(() => asked);
}

/**
 * The clock is made fake before the request begins, since a timer started on the real one would
 * not move with it. By default the app's own check discovers the end; a test can pass any other
 * request that runs into it.
 */
async function endSignIn(begin: () => Promise<unknown> = () => send('CHECK_LOGIN_EXPIRED')): Promise<void> {
  letTimeBeSkipped();
  shop.endTokens(asha.email);
  await skipDoubt(begin());
}

const address = {address1: '5, Hill Road', city: 'Mumbai', province: 'Maharashtra', country: 'India', zip: '400050'};

// The last row sends two changes at once: both are refused, yet they have to share one renewal and
// one message.
test.each<[what: string, save: () => Promise<unknown>]>([
  ['a profile', () => saveProfile({firstName: 'Aasha'}, handleAction)],
  ['the list of addresses', () => deleteSavedAddress('gid://shopify/MailingAddress/5002')],
  ['the account', () => send('DELETE_ACCOUNT', {isConfirmed: true})],
  ['a password', () => savePassword('new-collar', 'new-collar', handleAction)],
  ['two addresses', () => Promise.all([address, address].map((one) => changeAddresses('customerAddressCreate', {address: one})))],
])('changing %s after the shop has ended the sign-in tells so once, and leads back after the next', async (_, save) => {
  const route = {key: 'profile-1', name: 'BlockScreen'};
  // The page that the customer is on when the sign-in ends. The way back is checked against this
  // very object.
  Object.assign(navigationRef.current!, {getCurrentRoute: () => route});
  await signInAs('asha');
  await endSignIn(save);
  expect([heard.messages, renewals(), getUser()]).toEqual([[SIGN_IN_ENDED], 1, null]);
  expect(heard.opened).toMatchObject([{action: 'OPEN_LOGIN_PAGE'}]);

  // Signs a customer in after the login page was opened, and gives the ways taken as params, or as
  // the action's name where it has none. The splice empties the list, so the second call sees only
  // its own ways. Customer 3002 is led home, 3001 back to the profile.
  const ways = async (id: string) => {
    awaitSignIn(heard.opened[0]!.params!.redirectAction as Action, undefined);
    await handleLoginRedirect({handleAction, customer: {id: `gid://shopify/Customer/${id}`}, shouldGoBack: true});
    return taken.splice(0).map(({action, params}) => params ?? action);
  };
  // The page of one customer is not for the next.
  expect([await ways('3002'), await ways('3001')]).toEqual([['GO_TO_HOME', {replacePage: true}], [route]]);
});

test('a sign-in that ends unnoticed is told of when something needs the customer', async () => {
  await signInAs('asha');
  await endSignIn();
  // The check alone stays silent and opens no page. Only the change of an address that follows
  // brings the message.
  expect([heard.messages, heard.opened]).toEqual([[], []]);
  expect(await changeAddresses('customerAddressCreate', {address})).toBe('outdated');
  expect(heard.messages).toEqual([SIGN_IN_ENDED]);
});

test('a request that is refused for its token goes out again with a renewed one', async () => {
  await signInAs('asha');
  shop.answer('customerOrders', {body: {data: {customer: null}}});
  expect((await askShop<{customer: unknown}>('orders', getUser()))?.customer).toBeTruthy();
  // The refusal now also meets the repeated request, and still there is only one repeat. Each
  // askShop costs one renewal and two requests, which makes 2 and 4 together.
  shop.answer('customerOrders', {body: {data: {customer: null}}}, 9);
  await askShop('orders', getUser());
  expect([renewals(), shop.requests('customerOrders').length]).toEqual([2, 4]);
});

test('orders that are refused for an ended sign-in are no failure: the customer is signed out, and guests have none', async () => {
  await signInAs('asha');
  const answer = {data: {customer: null}, errors: [{message: 'Access denied for customer field.'}]};
  shop.answer('customerOrders', {body: answer}, 9);
  // Collects the error of every render, so that one shown only for a moment is noticed too.
  const seen = new Set<unknown>();
  const shown = onScreen(() => {
    const {orderList, error} = useOrders();
    seen.add(error);
    return orderList;
  });
  // No check is sent here: the refused orders themselves have to lead to the renewal, and its
  // refusal to the signing out.
  await endSignIn(() => waitFor(() => expect(getUser()).toBeNull()));
  await waitFor(() => expect(shown.current).toEqual([]));
  expect([...seen]).toEqual([null]);
});

test('a store that denies a signed-in customer their orders is asked again with one new token, and the page tells the failure', async () => {
  await signInAs('asha');
  const answer = {data: {customer: null}, errors: [{message: 'Access denied for customer field.'}]};
  // The tokens are not ended in this test, so the renewal succeeds while the orders stay refused.
  // Without a limit the app could renew and ask in turn for ever.
  shop.answer('customerOrders', {body: answer}, 99);
  letTimeBeSkipped();
  const shown = onScreen(useOrders);
  // Requests under way settle first, and then the clock jumps 2 seconds to the next try.
  const pass = async () => {
    await quietMoment();
    await act(() => vi.advanceTimersByTimeAsync(2000));
  };
  // The bound of 30 passes, 60 seconds of fake time, lets the test fail instead of hang if no
  // error ever appears.
  for (let tries = 0; !shown.current.error && tries < 30; tries++) await pass();
  expect(shown.current.error).toBeTruthy();
  // Another 10 seconds show that the page does not go on asking once it has told the failure.
  for (let more = 0; more < 5; more++) await pass();
  expect([renewals(), shop.requests('customerOrders').length < 9]).toEqual([1, true]);
});

test('a token that another tab has renewed signs nobody out, and pages that have kept it go on', async () => {
  await signInAs('asha');
  letTimeBeSkipped();
  const kept = getUser();
  // Plays the other tab: it renews the token at the shop, while this app's state still holds the
  // old one.
  const answer = await askShop<{customerAccessTokenRenew: {customerAccessToken: {accessToken: string}}}>(
    'customerAccessTokenRenew',
    kept,
  );
  // The app now tries to renew the old token itself, which makes the second renewal.
  const checked = send('CHECK_LOGIN_EXPIRED');
  await waitFor(() => expect(renewals()).toBe(2));
  await quietMoment();
  const {accessToken} = answer!.customerAccessTokenRenew.customerAccessToken;
  // The new token arrives while the app still doubts the refusal. When the 3 seconds are over it
  // has to find this token and keep the customer signed in.
  appStorageApi().setState({user: {...kept, accessToken}});
  await vi.advanceTimersByTimeAsync(3000);
  await checked;
  expect(getUser()).toMatchObject({firstName: 'Asha', accessToken});
  // The user object from before still carries the old token, as a page that was drawn earlier
  // would.
  expect((await askShop<{customer: unknown}>('recentOrder', {pageData: kept}))?.customer).toBeTruthy();
});

// A cart that the store still has passes its line on without an alert. One that the store has
// forgotten may have been paid for, so its line is held back and the customer gets one alert.
test.each([
  [false, {'tug-rope': 1}, 0],
  [true, {}, 1],
])('the next customer gets the lines of a cart that was in a checkout; ordered there: %s', async (isOrdered, held, alerts) => {
  // Calls of the former row would otherwise count in this one.
  vi.mocked(showAlert).mockClear();
  await signInAs('asha');
  // Note, code and address are put in so that their absence from the next customer's cart proves
  // something.
  await manageShopifyCartMutation({...adding(variantId(shop, 'tug-rope')), cartNoteToUpdate: 'For Max'});
  await cartDiscountCodesUpdate({discountCode: 'WELCOME10'});
  await addCartDeliveryAddress(getUser()!.defaultAddress as DeliveryAddress);
  expect(getCart()).toMatchObject({note: 'For Max', discountCodes: [{code: 'WELCOME10'}]});
  rememberCheckout(getCart());
  await endSignIn();
  // The cart has to be gone before the next sign-in, because updateCart reads it at the store then
  // and decides by the answer.
  if (isOrdered) shop.forgetCart(getCart()!.id);
  await signInAs('ravi');
  await syncCartById(getCart()?.id);
  expect([contents(getCart()), vi.mocked(showAlert).mock.calls.length]).toEqual([held, alerts]);
  if (isOrdered) return;
  const nobodys = {note: null, discountCodes: [], delivery: {addresses: []}};
  expect(getCart()).toMatchObject({...nobodys, buyerIdentity: {email: 'ravi@velmora.example'}});
});

test('who signs in while another customer still is gets their lines, but not their address', async () => {
  // With this switch on, a sign-in puts the customer's default address into the cart, which is how
  // the first cart comes to hold one.
  setSettings({advanced: {enable_cart_address_associate: true}});
  await signInAs('asha');
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  expect(getCart()?.delivery?.addresses).toHaveLength(1);
  // Nobody signs out in between, so updateCart itself has to end the former sign-in and move the
  // lines into a new cart. The empty list of addresses shows that the former customer's was not
  // moved along.
  await signInAs('new');
  expect([contents(getCart()), getCart()?.delivery?.addresses]).toEqual([{'tug-rope': 1}, []]);
});
