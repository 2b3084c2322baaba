/*
 * Tests the address form and the address list against a test shop that stands in for the store.
 * The outcome is read in up to three places: the messages in heard, the navigation in waysTaken
 * and the addresses in the shop's own data. One shop serves all tests; most sign a customer in
 * first, then draw the form or the list directly with a made-up currentAction. Failures are
 * arranged with shop.answer or endTokens just before the step that should meet them.
 */
import {fireEvent, render, screen, waitFor, within} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {variantId} from '#/commerce/cart/testing';
import {heard, send} from '#/commerce/cart-changes/testing';
import {openAccountShop, Screen, signInAs, waysTaken} from '#/commerce/customer/test-account';
import {shopConfig} from '#/commerce/shop/shop-config';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {queryClient} from '#/platform/query';
import AddressForm from './address-form.later';
import {AddressList} from './address-list';

const shop = await openAccountShop();
// The tests need a country with provinces and postal codes (India), another with different
// provinces (the Emirates) and one with neither (Qatar).
beforeEach(() => shopConfig.set({shop: {shipsToCountries: ['IN', 'AE', 'QA']}}));

/**
 * Looks into the shop's data at each call, not at the screen, so it tells what a save has really
 * stored.
 */
const saved = () => shop.context().world.customers.find(({email}) => email === 'ravi@velmora.example')!.addresses;
/**
 * Takes the last match, since several cards can carry a button of the same name; getAllByRole
 * throws if there is none.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getAllByRole('button', {name}).at(-1)!);
const type = (field: string, value: string) => fireEvent.change(screen.getByPlaceholderText(field), {target: {value}});
/**
 * For steps that wait on several requests and may outlast Testing Library's usual second.
 */
const slowly = {timeout: 5000};

/**
 * A complete address that the form accepts; tests spread it and replace single fields. Its email
 * belongs to the customer whom saved() looks up, and endTokens uses it too.
 */
const typed = {
  ...{country: 'India', province: 'Maharashtra', firstName: 'Ravi', lastName: 'Menon', email: 'ravi@velmora.example'},
  ...{address1: '4 Lake Road', city: 'Pune', zip: '411001', phone: '+919123456789'},
};

const drawForm = (currentAction: object) =>
  render(<AddressForm {...({currentAction} as unknown as BlockViewProps)} />, {wrapper: Screen});

/**
 * The node holds the values that the form starts with. With an id in it a save updates that
 * address; without one it adds a new address.
 */
async function openForm(node: object) {
  await signInAs('ravi');
  drawForm({params: {pageData: {node}}});
}

test('a wrong PIN code is marked and all stays typed; put right, a double tap saves one address', {timeout: 15_000}, async () => {
  await openForm({...typed, zip: '12'});
  press('Save Address');
  await screen.findByText(/zip/i, undefined, slowly);
  // Two digits are no PIN code, so the save stops at the field: no message, no navigation, and the
  // street is still in its input.
  expect([heard.messages, waysTaken(), screen.getByDisplayValue('4 Lake Road')]).toEqual([[], [], expect.anything()]);

  // These are the Devanagari digits for 411001, so the form has to accept a PIN code in another
  // script than the Latin one.
  type('Zip/Postal Code', '४११००१');
  press('Save Address');
  // This press comes while the first save is still under way. Ravi starts with one address, so a
  // count of 2 means that one was added; a second save would have made it 3.
  press('Save Address');
  await waitFor(() => expect(waysTaken()).toEqual(['GO_BACK']), slowly);
  expect([heard.messages, saved().length]).toEqual([['Address saved successfully'], 2]);
});

// Each row holds the words for the title, the step that causes the failure and the message that
// the shopper should get.
test.each<[string, () => void, RegExp]>([
  ['is lost', () => shop.answer('customerAddressUpdate', {drop: 'request'}), /^Something went wrong$/],
  ['is not run', () => shop.answer('customerAddressUpdate', {body: {errors: [{message: 'Throttled'}]}}), /^Throttled$/],
  ['has an ended token', () => shop.endTokens(typed.email), /^Your sign-in has ended/],
])('a save whose request %s says so and stays on the form', {timeout: 10_000}, async (_, spoil, message) => {
  await openForm({...typed, id: 'gid://shopify/MailingAddress/5004'});
  // Comes after the sign-in and the drawing of the form, so that the failure meets the save and
  // not the steps before it.
  spoil();
  press('Save Address');
  // The app doubts the end of a sign-in for a while.
  await waitFor(() => expect(heard.messages).toEqual([expect.stringMatching(message)]), {timeout: 9000});
  expect(waysTaken()).toEqual([]);
});

test("a guest's cart goes to the address that they save, and the form knows it the next time", {timeout: 15_000}, async () => {
  await send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]});
  drawForm({params: {pageData: {node: typed}}});
  shop.answer('cartDeliveryAddressesAdd', {status: 500}, 2);
  // The cart refuses the address, so this first save must leave the form open; the same button
  // then has to work again without anything being typed anew.
  press('Save Address');
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']), slowly);
  expect(waysTaken()).toEqual([]);
  press('Save Address');
  await waitFor(() => expect(waysTaken()).toEqual(['GO_BACK']), slowly);
  // The form was given names, but the checkout holds codes: India has become IN and Maharashtra
  // MH.
  expect(appStorageApi().getState().checkout?.shippingAddress).toMatchObject({
    city: 'Pune',
    countryCode: 'IN',
    provinceCode: 'MH',
  });
  // The page that opens now gets the address back with the province by its name, which is what the
  // form's list works with.
  await send('CHOOSE_ADDRESS');
  expect(heard.opened.at(-1)?.params?.pageData).toMatchObject({node: {address1: '4 Lake Road', province: 'Maharashtra'}});
});

/**
 * Types the name in capitals, so the search must ignore case, and getByRole fails unless exactly
 * one country is left. Waiting for the button's new label makes sure that the choice has reached
 * the form before the test goes on.
 */
async function chooseCountry(name: string) {
  press(/^Country/);
  type('Search...', name.toUpperCase());
  fireEvent.click(screen.getByRole('radio'));
  await screen.findByRole('button', {name: `Country: ${name}`});
}

test('after India with a state, the Emirates ask for a state again', async () => {
  await openForm(typed);
  // Maharashtra is not among the Emirates' provinces, so this choice empties the field and the
  // save below stops at it.
  await chooseCountry('United Arab Emirates');
  press('Save Address');
  await screen.findByText('Please enter your province');
});

test('Qatar has neither provinces nor postal codes, and asks for none; India does so again', {timeout: 15_000}, async () => {
  // The postal code is missing from the start and the province goes when Qatar is chosen, so India
  // later complains about both. The same two gaps do not hinder the save for Qatar.
  await openForm({...typed, zip: null});
  await chooseCountry('Qatar');
  expect(screen.queryByRole('button', {name: /^State/})).toBeNull();
  await chooseCountry('India');
  press('Save Address');
  await screen.findByText('Please enter your province');
  screen.getByText('Please enter your zip/postal code');
  await chooseCountry('Qatar');
  press('Save Address');
  await waitFor(() => expect(waysTaken()).toEqual(['GO_BACK']), slowly);
  expect(saved().at(-1)).toMatchObject({country: 'Qatar', city: 'Pune'});
});

test('a saved address that has moved to Qatar loses its Indian state and PIN code', {timeout: 10_000}, async () => {
  // The node already names Qatar but still carries Maharashtra and 411001. No country is picked
  // from the list here, so the save itself has to leave the two out.
  await openForm({...typed, id: 'gid://shopify/MailingAddress/5004', country: 'Qatar'});
  // Shows that there is something to lose; otherwise the last expectation would also hold for an
  // address that never had a province or a postal code.
  expect(saved()[0]).toMatchObject({province: expect.anything(), zip: expect.anything()});
  press('Save Address');
  await waitFor(() => expect(waysTaken()).toEqual(['GO_BACK']), slowly);
  expect(saved()[0]).toMatchObject({country: 'Qatar', province: undefined, provinceCode: undefined, zip: undefined});
});

// The city is marked as disabled in both rows, so the outcome hangs on use_custom_schema alone:
// null means that the field is gone.
test.each([
  [true, null],
  [false, expect.anything()],
])('with use_custom_schema %s a disabled field is %j', async (use_custom_schema, field) => {
  const id = 'address-customization';
  appPluginStoreApi().setPlugins({[id]: {id, settings: {use_custom_schema, city: {ui_disabled: true}}}});
  await openForm(typed);
  expect(screen.queryByPlaceholderText('City')).toEqual(field);
});

test('the list follows a new default and a deletion', async () => {
  await signInAs('asha');
  render(<AddressList {...({onAction: handleAction} as BlockViewProps)} />, {wrapper: Screen});
  // Climbs from the text to the tag and on to the card, so the result is the text of whichever
  // card is the default at that moment.
  const defaultCard = () => screen.getByText('Default').parentElement?.parentElement?.textContent;
  await screen.findByText('Vikram Rao');
  press('Set as default');
  await waitFor(() => expect(defaultCard()).toContain('New Delhi, DelhiIndia-110001'));
  press('Delete');
  // The same customer has three cards in the next test, so two buttons here mean that one address
  // has gone.
  await waitFor(() => expect(screen.getAllByText('Delete')).toHaveLength(2));
});

test("the list that the cart opens delivers to the address that is chosen; the account's own only keeps them", async () => {
  await signInAs('asha');
  await send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]});
  await send('OPEN_ADDRESS_LIST_PAGE');
  await send('CHOOSE_ADDRESS');
  // Both pages have the same pageId and differ only in their currentAction: the first was opened
  // from the account, the second by CHOOSE_ADDRESS for the cart.
  const [own, forCart] = heard.opened
    .filter(({pageId}) => pageId === 'AddressListCustomerCart')
    .map((currentAction) =>
      render(<AddressList {...({currentAction, onAction: handleAction} as unknown as BlockViewProps)} />, {wrapper: Screen}),
    );
  await waitFor(() => expect(within(own!.container).getAllByText('Edit')).toHaveLength(3));
  expect(within(own!.container).queryByText('Deliver here')).toBeNull();

  // The name sits directly in its card, so its parent confines the clicks to the button of this
  // one address.
  const card = (await within(forCart!.container).findByText('Vikram Rao')).parentElement!;
  shop.answer('cartDeliveryAddressesAdd', {status: 500}, 2);
  fireEvent.click(within(card).getByText('Deliver here'));
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']), slowly);
  expect(waysTaken()).toEqual([]);
  fireEvent.click(within(card).getByText('Deliver here'));
  await waitFor(() => expect(waysTaken()).toEqual(['GO_BACK']), slowly);
  expect(appStorageApi().getState().checkout?.shippingAddress).toMatchObject({firstName: 'Vikram'});
});

test.each([{status: 500}, {body: 'null'}])('a list that was answered with %j can be read again', async (answer) => {
  // By default a failed query is repeated by itself, which could fetch a good list before the
  // error view and its RETRY button appear.
  queryClient.setDefaultOptions({queries: {retry: false}});
  await signInAs('asha');
  shop.answer('customerAddresses', answer);
  render(<AddressList {...({onAction: handleAction} as BlockViewProps)} />, {wrapper: Screen});
  await screen.findByText('Something went wrong');
  fireEvent.click(screen.getByText('RETRY'));
  await screen.findByText('Vikram Rao');
});
