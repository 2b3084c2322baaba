/*
 * Checks how addresses are validated, saved, made the default, put on the cart and deleted, for
 * guests and for signed-in customers. Actions are sent by name to a test shop, and the tests
 * compare messages, steps back, stored state and the requests that went out. Much of it is about
 * timing: answers are held or delayed while the shopper leaves the page, signs in as somebody else
 * or chooses again. In such tests the request must be seen to have started before the state is
 * changed.
 */
import {renderHook} from '@testing-library/react';
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import type {z as Library} from 'zod';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, variantId} from '../cart/testing';
import {heard, leavePage, openScreen, openTestShop, send} from '../cart-changes/testing';
import {getLocalAddress} from '../customer/local-address';
import {asha, signIn} from '../customer/testing';
import {useAddressActions} from './book/use-address-list';

const shop = await openTestShop();
/**
 * The filter is added once but calls whatever this variable holds at that moment, so a test can
 * set its own rules and beforeEach can put the plain ones back.
 */
let changeRules = (rules: AnyRecord, _: {z: typeof Library}) => rules;
const wentBack = vi.fn();
beforeAll(() => {
  corvana.actions.registerActions({GO_BACK: wentBack});
  addFilter('shipping-address-validator', 'test', (rules, library) => changeRules(rules, library));
});
beforeEach(() => {
  wentBack.mockClear();
  changeRules = (rules) => rules;
});

/**
 * Frozen, so a handler that writes to the address it was given makes the test fail with an error.
 */
const address = Object.freeze({
  ...{email: 'max@velmora.example', firstName: 'Max', lastName: 'Rao', phone: '+919811111111'},
  ...{address1: '4 Lake Road', address2: null, city: 'Pune', province: 'Maharashtra', country: 'India', zip: '411001'},
});
/**
 * The e-mail address is not part of what is stored or sent as an address, so the expectations use
 * the rest.
 */
const {email, ...sentAddress} = address;
/**
 * The app state is copied into the context when this is called. Call it after signing in or
 * filling the cart, or the action sees the earlier state.
 */
const context = (screen = openScreen()) => ({...screen, appStorageState: appStorageApi().getState()});
const signInCustomer = async () => appStorageApi().setState({user: {accessToken: await signIn(shop.address)}});
const operations = () => shop.requests().map(({operation}) => operation);
/**
 * The messages, and how often the page was closed. A successful save reads [['Address Updated'],
 * 1], a refused one has its reason and 0.
 */
const outcome = () => [heard.messages, wentBack.mock.calls.length];

// All complaints are joined with a space into one message. Besides the message, each row checks
// that the page stays open and nothing is kept on the device.
test.each<[string, AnyRecord, string]>([
  ['two fields empty', {zip: '', phone: ''}, 'Please enter a valid mobile number Enter a PIN code'],
  ['no e-mail address', {email: undefined}, 'Enter an Email'],
  ['an e-mail address that is none', {email: 'max'}, 'Invalid email address'],
])('an address with %s is not saved', async (_, fields, message) => {
  await send('SET_GUEST_ADDRESS_V2', {address: {...address, ...fields}}, context());
  expect([outcome(), await getLocalAddress()]).toEqual([[[message], 0], undefined]);
});

// Untouched fields are missing altogether, not empty strings. The older action tolerates more of
// them. The values are given both as params and as form data, so one test body serves both
// actions.
test.each([
  ['SET_GUEST_ADDRESS_V2', ['address2']],
  ['SET_GUEST_ADDRESS', ['address2', 'firstName', 'phone']],
])('%s saves an address in which nobody has touched %j', async (action, untouched) => {
  const typed = Object.fromEntries(Object.entries(address).filter(([field]) => !untouched.includes(field)));
  await send(action, {address: typed}, context(openScreen({_formData: typed})));
  expect(outcome()).toEqual([['Address Updated'], 1]);
});

test('a plugin changes what an address must hold', async () => {
  // Takes out the rule for the phone and replaces the one for the zip. The empty phone then raises
  // no complaint, and '123' fails with the plugin's own text.
  changeRules = ({phone, ...rules}, {z}) => ({...rules, zip: z.string().regex(/^\d{6}$/, 'Six digits')});
  await send('SET_GUEST_ADDRESS_V2', {address: {...address, phone: '', zip: '123'}}, context());
  expect(heard.messages).toEqual(['Six digits']);
});

test('the address of a guest is kept on the device and told to the older checkout', async () => {
  appStorageApi().setState({checkout: {id: 'c1'}});
  await send('SET_GUEST_ADDRESS_V2', {address: {...address, id: 'x', formatted: []}, setDefault: true}, context());
  // The id, the formatted lines and the e-mail address are left out of what the device keeps. The
  // checkout gets the e-mail address in a request of its own, and setDefault leads to no request
  // for a guest.
  expect([await getLocalAddress(), outcome()]).toEqual([sentAddress, [['Address Updated'], 1]]);
  expect(operations()).toEqual(['checkoutShippingAddressUpdateV2', 'checkoutEmailUpdateV2']);
});

test('a customer saves an address, changes it and makes it the default', async () => {
  await signInCustomer();
  await send('SET_GUEST_ADDRESS_V2', {address, setDefault: true}, context());
  expect(outcome()).toEqual([['Address Updated'], 1]);
  // The new address's id is taken from the request that made it the default, which also proves
  // that the request was sent.
  const {addressId} = shop.requests('customerDefaultAddressUpdate').at(-1)!.variables as {addressId: string};
  const changed = Object.freeze({...address, id: addressId, formatted: ['4 Lake Road'], city: 'Mumbai'});
  await send('UPDATE_ADDRESS_V2', {address: changed}, context());
  expect(outcome()).toEqual([['Address Updated', 'Address Updated'], 2]);
  // The id travels beside the address, not in it, and neither the formatted lines nor the e-mail
  // address are sent along.
  expect(shop.requests('customerAddressUpdate').at(-1)?.variables).toEqual({
    customerAccessToken: expect.any(String),
    id: addressId,
    address: {...sentAddress, city: 'Mumbai'},
  });
});

test.each([
  ['SET_GUEST_ADDRESS_V2', 'customerAddressCreate'],
  ['UPDATE_ADDRESS_V2', 'customerAddressUpdate'],
])('%s stays on the screen when the address is refused or does not arrive', async (action, change) => {
  await signInCustomer();
  const errors = ['Zip is wrong', 'City is wrong'].map((message) => ({code: 'INVALID', field: [], message}));
  const params = {address: {...address, id: 'gid://shopify/MailingAddress/1'}, setDefault: true};
  // Five ways to fail: errors with a text, an error without one, no address and no errors, no
  // payload, and a lost request. Only the first can be explained to the shopper, its texts joined
  // with a comma; the other four show the general message. None may close the page or set a
  // default.
  for (const answer of [
    {body: {data: {[change]: {customerAddress: null, customerUserErrors: errors}}}},
    {body: {data: {[change]: {customerAddress: null, customerUserErrors: [{...errors[0], message: ''}]}}}},
    {body: {data: {[change]: {customerAddress: null, customerUserErrors: []}}}},
    {body: {data: {[change]: null}}},
    {drop: 'request' as const},
  ]) {
    shop.answer(change, answer);
    await send(action, params, context());
  }
  const unexplained = Array(4).fill('Something went wrong');
  expect(outcome()).toEqual([['Zip is wrong, City is wrong', ...unexplained], 0]);
  expect(shop.requests('customerDefaultAddressUpdate')).toEqual([]);
});

test.each([
  ['SET_GUEST_ADDRESS_V2', 'customerAddressCreate'],
  ['UPDATE_ADDRESS_V2', 'customerAddressUpdate'],
  ['CREATE_ADDRESS', 'customerAddressCreate'],
])('%s closes no other page when it is answered late', async (action, change) => {
  await signInCustomer();
  const release = shop.hold(change);
  const [{id}] = shop.context().world.customers[0]!.addresses as [{id: number}];
  const typed = {...address, id: `gid://shopify/MailingAddress/${id}`};
  const saved = send(action, {address: typed}, context(openScreen({_formData: typed})));
  // The request has to be on its way before the page is left; otherwise the test would not show a
  // late answer.
  await vi.waitFor(() => expect(shop.requests(change)).toHaveLength(1));
  leavePage();
  release();
  await saved;
  // The save itself counts and is announced, but going back now would close whichever page the
  // shopper has moved on to.
  expect(outcome()).toEqual([['Address Updated'], 0]);
});

test('the cart is delivered to the chosen address', async () => {
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  const {id} = getCart()!;
  const chosen = {...sentAddress, countryCode: 'IN', provinceCode: 'MH', formatted: ['4 Lake Road']};
  // The page shows the address choice in a modal. A successful choice closes it and puts the
  // updated cart into blockData.
  const screen = openScreen({isAddressModalVisible: true});
  await send('SET_SHIPPING_ADDRESS_V2', {address: chosen}, context(screen));
  expect(screen.pageState).toMatchObject({isAddressModalVisible: false, blockData: {id}});
  expect(appStorageApi().getState().checkout).toMatchObject({shippingAddress: {city: 'Pune'}});
  // Whatever fails later shows the stored cart, and an order goes where the page says.
  const cart = getCart();
  expect([cart?.delivery?.addresses, outcome()]).toMatchObject([[{selected: true, address: {city: 'Pune'}}], [[], 0]]);

  const page = openScreen({isAddressModalVisible: true, blockData: {orders: 1}});
  // With skipSettingBlockData the modal still closes, but the page keeps its own blockData, here
  // the orders.
  await send('SET_SHIPPING_ADDRESS_V2', {address: chosen, skipSettingBlockData: true}, context(page));
  expect(page.pageState).toMatchObject({isAddressModalVisible: false, blockData: {orders: 1}});

  // The store hands the cart back even when it has refused the address.
  const userErrors = [{code: 'INVALID', field: [], message: 'Zip is wrong'}];
  shop.answer('cartDeliveryAddressesAdd', {body: {data: {cartDeliveryAddressesAdd: {cart, userErrors}}}});
  await send('SET_SHIPPING_ADDRESS_V2', {address: {...chosen, zip: '1'}}, context(page));
  shop.answer('cartDeliveryAddressesAdd', {drop: 'request'}, 2);
  await send('SET_SHIPPING_ADDRESS_V2', {address: {...chosen, city: 'Delhi'}}, context(page));
  // Neither the refused zip nor the lost request for Delhi may leave a trace: the page keeps its
  // data and the checkout stays with Pune.
  expect([heard.messages, page.pageState.blockData]).toEqual([['Zip is wrong', 'Something went wrong'], {orders: 1}]);
  expect(appStorageApi().getState().checkout).toMatchObject({shippingAddress: {city: 'Pune'}});
});

test.each([
  ['the same address', 'Pune'],
  ['another one', 'Delhi'],
])('the address that the shopper chooses stays while a page or plugin is about to give the cart %s', async (_, city) => {
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  const chosen = {...sentAddress, id: 'gid://shopify/MailingAddress/5003', countryCode: 'IN', provinceCode: 'MH'};
  const choose = () => send('SET_SHIPPING_ADDRESS_V2', {address: chosen}, context());
  // In the second case Pune is already chosen before Delhi is given. Choosing Pune again must then
  // still count, although it is what the checkout held when the choice was made.
  if (city !== chosen.city) await choose();
  // Holding the earlier change keeps the cart busy, so the given address and the shopper's choice
  // are both made before either can finish. The later choice has to win.
  const release = shop.hold('CartManage');
  const earlierChange = manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  const given = send('ADD_CART_DELIVERY_ADDRESS', {address: {...chosen, ...(city !== chosen.city && {id: undefined, city})}});
  const choice = choose();
  release();
  await Promise.all([earlierChange, given, choice]);
  expect([appStorageApi().getState().checkout, heard.messages]).toMatchObject([{shippingAddress: {city: 'Pune'}}, []]);
});

test.each([
  ['SET_SHIPPING_ADDRESS_V2', 'cartDeliveryAddressesAdd'],
  ['SET_GUEST_ADDRESS_V2', 'checkoutShippingAddressUpdateV2'],
  ['UPDATE_ADDRESS_V2', 'checkoutShippingAddressUpdateV2'],
])('%s does nothing to the account of somebody who has signed in meanwhile', async (action, request) => {
  await signInCustomer();
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  const [{id}] = shop.context().world.customers[0]!.addresses as [{id: number}];
  const release = shop.hold(request);
  const screen = context();
  const done = send(action, {address: {...address, id: `gid://shopify/MailingAddress/${id}`}, setDefault: true}, screen);
  await vi.waitFor(() => expect(shop.requests(request)).toHaveLength(1));
  // The state of the next customer, with nothing in the cart or checkout. Anything that the late
  // answer still wrote would show up as a difference from these nulls.
  const next = {user: {accessToken: 'of-another'}, shopifyCart: null, checkout: null, addressOnCart: null};
  appStorageApi().setState(next);
  release();
  await done;
  expect(shop.requests('customerDefaultAddressUpdate')).toEqual([]);
  // The person now signed in gets no message about the other's address, and no page is closed.
  expect([appStorageApi().getState(), outcome(), screen.pageState.blockData]).toMatchObject([next, [[], 0], {}]);
});

// There is no cart to deliver to, so the choice is kept on the account: the last request makes it
// the default, without a message or a step back.
test('without a cart the chosen address becomes the default one', async () => {
  await signInCustomer();
  await send('SET_SHIPPING_ADDRESS_V2', {address: {...address, id: 'gid://shopify/MailingAddress/1'}}, context());
  expect([operations().at(-1), outcome()]).toEqual(['customerDefaultAddressUpdate', [[], 0]]);
});

/**
 * The hook is rendered once outside the tests, since only its setDefaultAddress is needed and is
 * called as a plain function.
 */
const addressPage = renderHook(useAddressActions).result.current;
let latestId = 9000;

test.each([
  ['cart', (id: string) => send('SET_SHIPPING_ADDRESS_V2', {address: {id}}, context())],
  ['address page', addressPage.setDefaultAddress],
])('of quick choices on the %s each account keeps its last one as the default', async (_, choose) => {
  const [account, next] = shop.context().world.customers;
  const [second, third] = account!.addresses;
  // The app has yet to look this one up, so its request goes out late.
  const first = {...second!, id: ++latestId};
  account!.addresses.push(first);
  // The delayed lookup keeps the first choice waiting while the second and third are made, so its
  // request could otherwise arrive last and win.
  shop.answer('customerAddresses', {delay: 300});
  const chooseEach = (addresses: {id: number}[]) => addresses.map(({id}) => choose(`gid://shopify/MailingAddress/${id}`));
  await signInCustomer();
  const choices = chooseEach([first]);
  await vi.waitFor(() => expect(operations()).toContain('customerAddresses'));
  choices.push(...chooseEach([second!, third!]));
  // Somebody else signs in while choices of the first customer are still pending. Those have to
  // reach the first account and must not touch the new one.
  appStorageApi().setState({user: {accessToken: await signIn(shop.address, {...asha, email: next!.email})}});
  await Promise.all([...choices, ...chooseEach(next!.addresses)]);
  expect([account!.defaultAddressId, next!.defaultAddressId]).toEqual([third!.id, next!.addresses[0]!.id]);
  // At least four choices were made but three updates were sent, so a choice that was overtaken in
  // time is dropped without a request.
  expect(shop.requests('customerDefaultAddressUpdate')).toHaveLength(3);
});

test('the address pages save what their form holds, and show the list without a deleted address', async () => {
  await signInCustomer();
  // Both actions get empty params here, so the address can come only from the form. The first name
  // is missing and the phone empty, which SET_GUEST_ADDRESS accepts.
  const form = openScreen({_formData: {...address, firstName: undefined, phone: ''}});
  await send('SET_GUEST_ADDRESS', {}, context(form));
  await send('CREATE_ADDRESS', {}, context(openScreen({_formData: sentAddress})));
  expect(outcome()).toEqual([['Address Updated', 'Address Updated'], 2]);

  const list = openScreen();
  // The shop appends new addresses, so the last one is the one just created.
  const [created] = shop.context().world.customers[0]!.addresses.slice(-1);
  expect(await send('DELETE_ADDRESS', {id: `gid://shopify/MailingAddress/${created!.id}`}, context(list))).toBe(true);
  expect(JSON.stringify(list.pageState.blockData)).not.toContain(`MailingAddress/${created!.id}`);
  // An id that the shop does not know gives undefined instead of true, together with a message.
  // The slice below skips the two messages of the saves.
  expect(await send('DELETE_ADDRESS', {id: 'gid://shopify/MailingAddress/0'}, context(list))).toBeUndefined();
  expect(heard.messages.slice(2)).toEqual(['Address Deleted', expect.any(String)]);
});
