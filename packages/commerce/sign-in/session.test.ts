/*
 * Plays the sign-in, registration, password and sign-out actions against a local shop and checks
 * what the shopper would notice. Most tests sign somebody in, let the shop fail, hold back or lose
 * an answer, send an action, and then read the stored state, the messages heard, the ways taken
 * and the requests that reached the shop. The shop is opened once and shared, so a test arranges
 * its own customer, cart and failures before it acts. Order matters within a test: a token or id
 * has to be read before the step that clears it, and late work has to settle before the state is
 * judged.
 */
import {expect, test, vi} from 'vitest';
import {giveMultipassToken, giveResetToken} from '#/../local-shop/storefront/tokens';
import {onEvent} from '#/corvana-core/hooks/events';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {addCartDeliveryAddress, syncCartById} from '../cart/buyer';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, contents, variantId} from '../cart/testing';
import {heard, listed, quietMoment, send} from '../cart-changes/testing';
import {earlierCartChanges} from '../cart-changes/turns';
import {setSettings} from '../checkout/testing';
import {changeCustomer} from '../customer/change-customer';
import {openAccountShop, signInAs, ways, waysTaken} from '../customer/test-account';
import {asha} from '../customer/testing';
import type {DeliveryAddress} from '../types';

const shop = await openAccountShop();
const credentials = {username: asha.email, password: asha.password};
/**
 * The requests of one operation that reached the shop, so that a test can count them or show that
 * there were none.
 */
const sent = (operation: string) => shop.requests().filter((request) => request.operation === operation);
/**
 * Puts one piece into the cart through the cart's queue, without the action that a shopper's tap
 * would send.
 */
const fillCart = () => manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));

test('a sign-in stores the customer, ties the cart to her and leads home; analytics get no secret', async () => {
  // The number 1 here and the text "1" in a later test cover both forms that `isSwitchedOn`
  // accepts.
  setSettings({show_message_on_success_login: 1});
  await fillCart();
  await send('LOGIN_USER', credentials);
  expect(getUser()).toMatchObject({firstName: 'Asha', accessToken: expect.any(String), defaultAddress: {city: 'Bengaluru'}});
  expect(getCart()?.buyerIdentity?.email).toBe(asha.email);
  expect([heard.messages, waysTaken()]).toEqual([['You have successfully logged in'], ['GO_TO_HOME', 'OPEN_HOME']]);

  // Read before the sign-out, which takes the user out of the state; the search for secrets below
  // needs the value.
  const token = getUser()!.accessToken!;
  await send('LOGOUT');
  await quietMoment();
  // `toMatchObject` on a list also compares its length, so exactly these two `user_` events may
  // have been tracked, in this order.
  expect(heard.tracked.filter(({event}) => event.startsWith('user_'))).toMatchObject([
    {event: 'user_login', params: {id: '3001', method: 'password', name: 'Asha Rao'}},
    {event: 'user_logout', params: {id: 'gid://shopify/Customer/3001'}},
  ]);
  // Searches the whole record as text, so a token or password at any depth of an event fails the
  // test.
  expect(JSON.stringify(heard.tracked)).not.toMatch(new RegExp(`${token}|${asha.password}`));
});

// Each row gives the action, its params, the message and the number of requests. Missing
// credentials or a missing multipass token are caught before anything is sent, hence 0; a wrong
// password is for the shop to judge, hence 1.
test.each<[string, AnyRecord, string, number]>([
  ['LOGIN_USER', {username: asha.email}, 'Please enter Username and Password', 0],
  ['LOGIN_USER', {...credentials, password: 'wrong'}, 'Email or password is incorrect', 1],
  ['LOGIN_USER_MULTIPASS', {method: 'otp'}, 'Something went wrong', 0],
])('%s with %j signs nobody in', async (action, params, message, requests) => {
  await send(action, params);
  // The user is still the `{}` of a state in which nobody has signed in, unlike the null that a
  // sign-out leaves.
  expect([getUser(), heard.messages, shop.requests().length, ways]).toEqual([{}, [message], requests, []]);
});

test('a sign-in whose customer cannot be read is not told as a success, and a headless caller hears why', async () => {
  setSettings({show_message_on_success_login: '1'});
  // Two failures are needed: a single failed read of the customer is made good, as the next test
  // shows.
  shop.answer('customer', {status: 500}, 2);
  await send('LOGIN_USER', credentials);
  // The headless caller gets the error as the action's result. It is not shown as well, so the
  // messages below hold just the one from the first attempt.
  expect(await send('LOGIN_USER', {...credentials, password: 'wrong', headless: true})).toMatchObject({
    status: 'error',
    message: 'Email or password is incorrect',
  });
  expect([getUser(), heard.messages]).toEqual([{}, ['Something went wrong']]);
});

// Both requests fail once and the sign-in still succeeds without a message. The shopper could not
// simply repeat it by hand, since the code has already been used for this attempt.
test('one failure of each request does not lose the sign-in for which a code was sent', async () => {
  shop.answer('customerAccessTokenCreateWithMultipass', {status: 503});
  shop.answer('customer', {status: 503});
  await send('LOGIN_USER_MULTIPASS', {multipassToken: giveMultipassToken(shop.context(), asha.email), method: 'otp'});
  expect([getUser()?.firstName, heard.messages]).toEqual(['Asha', []]);
});

// The account starts without names, and the display name "Nila Sen" can only come from
// `multipassUserData`. `ignoreLoginRedirect` keeps the list of ways empty.
test("a provider's sign-in fills in the names that the account lacks", async () => {
  const multipassToken = giveMultipassToken(shop.context(), 'new@velmora.example');
  const multipassUserData = {firstName: 'Nila', lastName: 'Sen'};
  await send('LOGIN_USER_MULTIPASS', {multipassToken, method: 'google', multipassUserData, ignoreLoginRedirect: true});
  expect([getUser()?.displayName, ways]).toEqual(['Nila Sen', []]);
});

// A redirect with an action replaces the usual way home; one without an action falls back to it.
// In both cases the waiting redirect is set to null, or the next sign-in would follow it again.
test.each([
  [{action: 'TEST_REDIRECT'}, ['TEST_REDIRECT']],
  [{params: {}}, ['GO_TO_HOME', 'OPEN_HOME']],
])('the waiting redirect %j is used up', async (loginRedirectAction, expected) => {
  const coreDispatch = vi.fn();
  await send('LOGIN_USER', credentials, {appState: {loginRedirectAction}, coreDispatch});
  expect(waysTaken()).toEqual(expected);
  expect(coreDispatch).toHaveBeenCalledWith({type: 'SET_APP_STATE', name: 'loginRedirectAction', value: null});
});

// Two things keep the count at one. Checks that overlap get the same promise from `underWay`, and
// a later one finds a `renewedAt` less than a whole day old. A second renewal with the first token
// would be refused, because the first renewal has ended it.
test('the checks of start and account page share one renewal, and a fresh token needs none at the next start', async () => {
  await signInAs('asha');
  const first = getUser()?.accessToken;
  await Promise.all([send('CHECK_LOGIN_STATUS'), send('CHECK_LOGIN_EXPIRED')]);
  await send('CHECK_LOGIN_STATUS');
  expect(sent('customerAccessTokenRenew')).toHaveLength(1);
  expect(getUser()).toMatchObject({firstName: 'Asha', expiresAt: expect.any(String)});
  expect(getUser()?.accessToken).not.toBe(first);
});

// `isDue` counts a user without `renewedAt` as due, so the sign-in itself has to leave a time
// there for this to hold.
test('the token of a sign-in is not renewed at once: with a lost answer the customer would have to sign in again', async () => {
  await send('LOGIN_USER', credentials);
  for (const check of ['CHECK_LOGIN_STATUS', 'CHECK_LOGIN_EXPIRED']) await send(check);
  expect([getUser()?.firstName, sent('customerAccessTokenRenew')]).toEqual(['Asha', []]);
});

// The refused renewal leads to `endSignIn`, which clears the user but keeps `checkout` as long as
// a cart is stored. That is why both the cart and its lines are expected afterwards.
test('a token that the store has ended signs the customer out, and the cart stays', async () => {
  await signInAs('asha');
  await fillCart();
  shop.endTokens(asha.email);
  await send('CHECK_LOGIN_EXPIRED');
  const cart = {shopifyCart: {totalQuantity: 1}, checkout: {lineItems: {edges: [{}]}}};
  expect(appStorageApi().getState()).toMatchObject({user: null, ...cart});
});

test('a customer whose token has not come along to a new phone is asked to sign in, with the cart as it was', async () => {
  await signInAs('asha');
  await fillCart();
  // Drops the token and leaves the id. `renewAtStart` ends the sign-in just for a user with an id;
  // a guest, who has none, passes through unchanged.
  appStorageApi().setState(({user}) => ({user: {...user, accessToken: undefined}}));
  await send('CHECK_LOGIN_STATUS');
  const cart = {shopifyCart: {totalQuantity: 1}, checkout: {lineItems: {edges: [{}]}}};
  expect(appStorageApi().getState()).toMatchObject({user: null, ...cart});
  // Signing in again must tie the same cart to her, not begin an empty one.
  await signInAs('asha');
  expect(getCart()).toMatchObject({totalQuantity: 1, buyerIdentity: {email: asha.email}});
});

// Whether the shop still knows the cart or not, its one line has to reach the next customer, while
// the address belongs to the previous one and must go.
test.each([
  ['has', () => {}],
  ['has forgotten', () => shop.forgetCart(getCart()!.id)],
])('the next customer gets what is in a cart that the store %s, but not where it was to go', async (_, prepare) => {
  await signInAs('asha');
  await fillCart();
  await addCartDeliveryAddress(getUser()!.defaultAddress as DeliveryAddress);
  shop.endTokens(asha.email);
  await send('CHECK_LOGIN_EXPIRED');
  // Runs between the two customers, so that the cart is forgotten while nobody is signed in.
  prepare();
  await signInAs('ravi');
  // Checked before the sync, which could otherwise hide an address left in the local state; the
  // check after it covers the shop's own copy.
  expect(appStorageApi().getState().addressOnCart).toBeNull();
  await syncCartById(getCart()?.id);
  expect(getCart()).toMatchObject({totalQuantity: 1, buyerIdentity: {email: 'ravi@velmora.example'}, delivery: {addresses: []}});

  await addCartDeliveryAddress({...getUser()!.defaultAddress, id: 'gid://shopify/MailingAddress/5004'} as DeliveryAddress);
  await send('LOGOUT');
  await quietMoment();
  // The state is searched as text because names and addresses may sit in several records; one left
  // anywhere would be shown to the next shopper.
  expect(JSON.stringify(appStorageApi().getState())).not.toMatch(/Ravi|Asha|Lotus|Marine/);
});

test('the next customer finds the lines in their first cart when the store was silent as they signed in', async () => {
  await signInAs('asha');
  await fillCart();
  await addCartDeliveryAddress(getUser()!.defaultAddress as DeliveryAddress);
  shop.endTokens(asha.email);
  await send('CHECK_LOGIN_EXPIRED');
  // Neither request reaches the shop, so the old cart can't be read and no new one made during the
  // sign-in.
  for (const operation of ['CurrentCart', 'CartCreate']) shop.answer(operation, {drop: 'request'});
  await signInAs('ravi');
  expect([getUser()?.firstName, getCart()]).toEqual(['Ravi', null]);
  // The first change after the silence has to bring the waiting line along: one tug-rope from
  // before and one plain-bowl now, without Asha's address.
  await manageShopifyCartMutation(adding(variantId(shop, 'plain-bowl')));
  expect([contents(getCart()), getCart()?.delivery?.addresses]).toEqual([{'tug-rope': 1, 'plain-bowl': 1}, []]);
});

test('a cart that is being made while the customer signs out is not left to the next shopper', async () => {
  await signInAs('asha');
  // Gives the sign-out something to clear, since the last check also expects this record to be
  // null.
  appStorageApi().setState({shopifyCartRestore: {id: 'forgotten'}});
  const release = shop.hold('POST /api/*');
  const adds = ['tug-rope', 'plain-bowl'].map((handle) => send('ADD_TO_CART_V2', {...listed(shop, handle), quantity: 1}));
  await quietMoment();
  // Shows that a cart is in the making before the sign-out. Without this the sign-out might come
  // first and the test would prove nothing. The second add waits, or there would be two carts.
  expect(sent('CartCreate').length).toBe(1);
  await send('LOGOUT');
  release();
  await Promise.all(adds);
  await quietMoment();
  // Reading the state earlier could miss a cart that a late answer still writes.
  await earlierCartChanges();
  expect(appStorageApi().getState()).toMatchObject({user: null, shopifyCart: null, shopifyCartRestore: null});
});

test('a shop that asks first signs out only on "Yes"', async () => {
  await signInAs('asha');
  setSettings({show_modal_on_logout: '1'});
  await send('LOGOUT', {redirectAction: {action: 'TEST_REDIRECT'}});
  expect(getUser()?.firstName).toBe('Asha');
  // `pop` takes the question off the list, so that `waysTaken` below tells just what followed the
  // answer. The first button is the one that confirms.
  const [yes] = ways.pop()!.params!.buttons as {onPress(): Promise<void>}[];
  await yes!.onPress();
  await quietMoment();
  expect([getUser(), heard.messages]).toEqual([null, ['You have been logged out successfully']]);
  expect(waysTaken()).toEqual(['GO_BACK', 'TEST_REDIRECT']);
});

/**
 * A registration that passes every check; tests change single fields of it.
 */
const form = {
  email: 'max@velmora.example',
  password: 'long-leash',
  repeat_password: 'long-leash',
  first_name: 'Max',
  last_name: 'Rao',
};
/**
 * The given fields go in as `_formData` beside the page's state and win over it: `first_name:
 * 'Maxi'` registers "Maxi Rao", not "Max Rao".
 */
const register = (fields: AnyRecord) => send('REGISTER_USER', undefined, {pageState: {...form, _formData: fields} as never});

test('a guest who registers is signed in with the cart; the events carry no password', async () => {
  const events: unknown[] = [];
  // Listens before registering, as the events are sent while it runs.
  for (const name of ['user.register', 'corvana-user-register-completed']) onEvent(name, (event) => events.push(event));
  await fillCart();
  await register({first_name: 'Maxi'});
  expect([getUser()?.displayName, getCart()?.buyerIdentity?.email]).toEqual(['Maxi Rao', form.email]);
  expect(events).toMatchObject([{formData: {email: form.email}}, {customer: {accessToken: getUser()?.accessToken}}]);
  expect(JSON.stringify(events)).not.toContain(form.password);
});

test('who registers once more after a lost answer is signed in, not told that their own e-mail address is taken', async () => {
  // The shop creates the account and just the answer is lost, so the shopper sees a failure
  // although the address is now taken.
  shop.answer('customerCreate', {drop: 'answer'});
  await register({});
  // `splice(0)` reads the messages and empties the list, so the next check sees new ones alone.
  expect([getUser()?.email, heard.messages.splice(0)]).toEqual([undefined, ['Something went wrong']]);
  // With another password the sign-in to the existing account fails, and then the address really
  // counts as taken. The same password, below, signs in.
  expect(await register({password: 'other-leash', repeat_password: 'other-leash'})).toEqual({emailTaken: true});
  heard.messages.length = 0;
  await register({});
  expect([getUser()?.email, heard.messages]).toEqual([form.email, []]);
});

test('whose request the browser has sent twice, since its first answer was lost, is signed in', async () => {
  const {email, password, first_name: firstName, last_name: lastName} = form;
  // Stands for the browser's first sending: the account exists before the form is sent.
  await changeCustomer('customerCreate', {email, password, firstName, lastName});
  shop.answer('customerAccessTokenCreate', {drop: 'request'});
  // The taken address leads to a sign-in attempt, whose request is lost. The result is undefined
  // and not `emailTaken`, because nothing has shown that the account is somebody else's.
  expect([await register({}), heard.messages.splice(0)]).toEqual([undefined, ['Something went wrong']]);
  await register({});
  expect([getUser()?.email, heard.messages]).toEqual([email, []]);
});

// Each row gives settings, changed fields, the expected message and the action's result. Faults in
// several fields come as one message with a line for each. In the last two rows "0" for hiding the
// terms still requires them, and "1" does not.
test.each<[AnyRecord, AnyRecord, string | RegExp | undefined, unknown]>([
  [{}, {first_name: '', repeat_password: 'other'}, 'First name is required\nPasswords do not match', undefined],
  [{}, {email: asha.email}, /taken/, {emailTaken: true}],
  [{}, {password: 'a', repeat_password: 'a'}, /short/, undefined],
  [{show_accept_terms_in_register: true}, {}, 'Please accept terms and conditions', undefined],
  [{hide_accept_terms_in_register: '0'}, {}, 'Please accept terms and conditions', undefined],
  [{hide_accept_terms_in_register: '1'}, {}, undefined, undefined],
])('with the settings %j a registration with %j is told %s', async (settings, fields, message, result) => {
  setSettings(settings);
  expect(await register(fields)).toEqual(result);
  expect(heard.messages).toEqual(message ? [expect.stringMatching(message)] : []);
  // A token exists exactly when no message was expected, so a refused form can't have signed
  // anybody in on the side.
  expect(Boolean(getUser()?.accessToken)).toBe(!message);
});

// One failed sign-in is made good unseen. After two the account still exists, so the message sends
// the shopper to log in and not to register again.
test.each([
  [1, [], true],
  [2, ['Your account was created. You can log in now.'], false],
])('a registration whose sign-in fails %i times tells %j', async (times, messages, isSignedIn) => {
  shop.answer('customerAccessTokenCreate', {status: 500}, times);
  await register({});
  expect([heard.messages, Boolean(getUser()?.accessToken)]).toEqual([messages, isSignedIn]);
});

test.each<[string, string, () => Promise<unknown>]>([
  ['A registration', 'customerCreate', () => register({})],
  ['"Forgot password"', 'customerRecover', () => send('FORGOT_PASSWORD', {email: asha.email})],
  [
    '"Reset Password"',
    'customerReset',
    () => send('RESET_PASSWORD_USING_LINK', {id: 3001}, {pageState: {password: 'a', repeat_password: 'a'} as never}),
  ],
])('%s that does not reach the shop says so', async (_, operation, press) => {
  // One failure is enough for these operations, whereas the sign-in after a registration gets past
  // a single one.
  shop.answer(operation, {status: 500});
  await press();
  expect(heard.messages).toEqual(['Something went wrong']);
});

test('the mailed link leads to a new password and a sign-in, once', async () => {
  expect(await send('FORGOT_PASSWORD', {email: asha.email})).toMatchObject({status: true});
  const [id, token] = [3001, giveResetToken(shop.context(), shop.context().world.customers[0]!)];
  const reset = (repeat_password: string) =>
    send('RESET_PASSWORD_USING_LINK', {id, token}, {pageState: {password: 'new-collar', repeat_password} as never});
  // One after the other: empty and differing repeats are turned down without using up the token,
  // the third succeeds, and the fourth finds the token spent.
  for (const repeated of ['', 'other', 'new-collar', 'new-collar']) await reset(repeated);
  expect(getUser()?.email).toBe(asha.email);
  expect(heard.messages).toEqual([
    'Password reset email sent successfully',
    'Please enter Password and Repeat Password',
    'Passwords do not match',
    'Password reset successfully',
    'Invalid reset token',
  ]);
});
