/*
 * Runs the address book, its hooks and the address actions against a test shop whose answers can
 * be delayed, held back or made to fail. Tests change addresses through actions or hooks, or
 * directly in the shop's data as if it happened elsewhere, and then compare what the screen shows
 * with what the shop holds. Much of it is about order: a read that began before a change must not
 * undo that change when it ends. Such tests let the early request leave first, with a quiet moment
 * or a wait, before they make the change.
 */
import {act, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {pause} from '#/platform/time';
import {choiceForCart} from '../../cart/delivery-address';
import {variantId} from '../../cart/testing';
import {heard, quietMoment, send} from '../../cart-changes/testing';
import {refreshCustomer} from '../../customer/refresh-customer';
import {onScreen, openAccountShop, signInAs, waysTaken} from '../../customer/test-account';
import {asha} from '../../customer/testing';
import {extractShopifyId} from '../../shop/ids';
import {useAddAddress} from '../form/use-add-address';
import {readSavedAddress, reloadAddressBook} from './address-book';
import {typedAddress} from './mailing-address';
import {useAddress} from './use-address';
import {useAddressItem} from './use-address-item';

const shop = await openAccountShop();
const onAction = handleAction;
/**
 * This is the shop's own array, not a copy: changing it changes what the next read lists, without
 * any action of the app.
 */
const addressesOf = (id: number) => shop.context().world.customers.find((one) => one.id === id)!.addresses;

/**
 * Renders two readers of the book and a card for the first address in one hook. It waits until a
 * list is there, so it suits customers who have at least one address; the card has no address
 * until then.
 */
async function openBook(name: string) {
  await signInAs(name);
  const screen = onScreen(() => {
    const book = useAddress({onAction});
    return {...book, second: useAddress(), card: useAddressItem({address: book.addressList?.[0] as never, onAction})};
  });
  await waitFor(() => expect(screen.current.addressList).toBeDefined());
  return screen;
}

test('the blocks of a page share one read; a failed one keeps the list; the next customer sees none of it', async () => {
  const book = await openBook('asha');
  // Two uses of useAddress and the card were mounted together, yet reloadAddressBook hands the
  // same promise to those who ask in one moment.
  expect(shop.requests().filter(({operation}) => operation === 'customerAddresses')).toHaveLength(1);
  // Two failures, because a read tries twice: with one, the second try would bring a fresh list
  // and prove nothing about the old one.
  shop.answer('customerAddresses', {status: 500}, 2);
  await act(reloadAddressBook);
  expect(book.current.second.addressList).toHaveLength(3);

  await act(() => send('LOGOUT'));
  expect(book.current.addressList).toBeUndefined();
  await signInAs('new');
  await act(quietMoment);
  // The cache key contains the owner, so the list of the customer before is not found under the
  // new one.
  expect([book.current.addressList, book.current.defaultAddressID]).toEqual([undefined, undefined]);
});

test('the last address is gone once it is deleted, also when an older read answers later', async () => {
  const book = await openBook('ravi');
  const older = {data: {customer: {addresses: {edges: book.current.addressList}}}};
  // The older answer still holds the deleted address and comes 300 ms late. The quiet moment below
  // lets this read start before the deletion, and the pause of 400 ms outlasts its answer.
  shop.answer('customerAddresses', {body: older, delay: 300});
  const late = reloadAddressBook();
  await act(quietMoment);
  await act(() => book.current.card.deleteAddress());
  await act(() => Promise.all([late, pause(400)]));
  expect([book.current.addressList, book.current.defaultAddressID, book.current.isAddressLoading]).toEqual([
    undefined,
    undefined,
    false,
  ]);
});

test('a correction by "UPDATE_ADDRESS" is known though the list cannot be read, and to the customer as the store tells of it', async () => {
  const book = await openBook('ravi');
  const {node} = book.current.addressList![0]!;
  // Enough failures for several reads of two tries, so the new text can come from correctKnown
  // alone and not from a list.
  shop.answer('customerAddresses', {status: 500}, 9);
  const _formData = {...typedAddress(node), address1: '1 Lake Road'};
  await act(() => send('UPDATE_ADDRESS', undefined, {pageState: {_formData} as never}));
  await act(reloadAddressBook);
  expect(book.current.addressList).toMatchObject([{node: {address1: '1 Lake Road'}}]);
  const ofCustomer = () => appStorageApi().getState().user?.defaultAddress;
  const corrected = ofCustomer();
  expect(corrected).toMatchObject({address1: '1 Lake Road'});
  await act(refreshCustomer);
  // The record that correctKnown builds must equal the one a refresh stores, field for field. That
  // is why it drops formatted and renames countryCodeV2.
  expect(corrected).toEqual(ofCustomer());
});

test('of two corrections the list keeps the later one, also when the earlier one is answered last', async () => {
  const book = await openBook('ravi');
  const {id} = book.current.addressList![0]!.node;
  const correct = (address1: string) => send('UPDATE_ADDRESS_V2', {address: {id, address1}});
  shop.answer('customerAddressUpdate', {delay: 300});
  const late = correct('1 Lake Road');
  // The delay belongs to the next update that arrives. Without this wait the second correction
  // could take it, and the order of the answers would be reversed.
  await waitFor(() => expect(shop.requests('customerAddressUpdate')).toHaveLength(1));
  await act(() => correct('2 Lake Road'));
  expect(book.current.addressList).toMatchObject([{node: {address1: '2 Lake Road'}}]);
  await act(() => late);
  expect(book.current.addressList).toMatchObject([{node: {address1: '2 Lake Road'}}]);
});

// Columns: milliseconds since the start, the text the shop lists, the text the screen shows. After
// both corrections the earlier texts of "3 Lake Road" are 1 and 2, so either is replaced by 3
// while the read was asked less than 10,000 ms after the correction. 9000 is within that, 60,000
// is not. "4 Lake Road" is no earlier text and is shown at once.
test.each([
  ['as it was before', 0, '1 Lake Road', '3 Lake Road'],
  ['as it was in between', 0, '2 Lake Road', '3 Lake Road'],
  ['as it reads since a change elsewhere', 0, '4 Lake Road', '4 Lake Road'],
  ['as it was before, nine seconds later', 9000, '1 Lake Road', '3 Lake Road'],
  ['as it was before, a minute later', 60_000, '1 Lake Road', '1 Lake Road'],
])('an address that was corrected twice, and that the store then lists %s', async (_, later, listed, shown) => {
  const [address] = addressesOf(3002);
  address!.address1 = '1 Lake Road';
  // Put in front, so that the corrected address stands second. Once this one is removed the
  // positions shift, and the known address is found just by its id.
  addressesOf(3002).unshift({...address!, id: 5999, address1: '9 Hill Road'});
  const book = await openBook('ravi');
  const {id} = book.current.addressList![1]!.node;
  const start = Date.now();
  for (const address1 of ['2 Lake Road', '3 Lake Road']) await act(() => send('UPDATE_ADDRESS_V2', {address: {id, address1}}));
  // The store's list may tell of them, and then no longer. Meanwhile the address before it is deleted elsewhere.
  await act(reloadAddressBook);
  addressesOf(3002).shift();
  // The clock stands still at this value, so the age of the correction does not depend on how long
  // the test takes.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(start + later);
  onTestFinished(() => clock.mockRestore());
  address!.address1 = listed;
  await act(reloadAddressBook);
  await act(quietMoment);
  expect(book.current.addressList).toMatchObject([{node: {address1: shown}}]);
});

test('a list that was asked for before a correction, and comes a minute after it, does not bring the old text back', async () => {
  const book = await openBook('ravi');
  const customer = {addresses: {edges: book.current.addressList}};
  shop.answer('customerAddresses', {body: {data: {customer}}, delay: 300});
  const late = reloadAddressBook();
  await act(quietMoment);
  const {id} = book.current.addressList![0]!.node;
  await act(() => send('UPDATE_ADDRESS_V2', {address: {id, address1: '1 Lake Road'}}));
  // The age of a correction counts from when the list was asked for, not from when it comes. This
  // read was asked for before the correction, so the difference is negative and stays under the
  // limit, whatever the clock says on arrival.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  onTestFinished(() => clock.mockRestore());
  await act(() => late);
  await act(quietMoment);
  expect(book.current.addressList).toMatchObject([{node: {address1: '1 Lake Road'}}]);
});

test('a choice that has yet to reach the cart outlives a correction of the address that the cart has', async () => {
  const book = await openBook('asha');
  // A cart has to exist first: without one, selectAddress changes the default address instead.
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]}));
  const [present, next] = book.current.addressList!.map(({node}) => node.id);
  await act(() => book.current.selectAddress({id: present}));
  shop.answer('cartDeliveryAddressesAdd', {drop: 'request'}, 2);
  await act(() => book.current.selectAddress({id: next}));
  await act(() => send('UPDATE_ADDRESS_V2', {address: {id: present, address1: '1 Lake Road'}}));
  expect(choiceForCart()).toMatchObject({address: extractShopifyId(next), text: ''});
});

test.each([
  ['as it is now', 'Thane', () => {}],
  ['as it was known, when they fail', 'Mumbai', () => shop.answer('customerAddresses', {status: 500}, 9)],
])('whoever waits for a read that newer ones break off gets the list %s', async (_, city, prepare) => {
  await openBook('ravi');
  const release = shop.hold('customerAddresses');
  const found = readSavedAddress(5004);
  // Lets the first read start and clear the shared promise. Otherwise the next call would join
  // that read instead of breaking it off.
  await act(quietMoment);
  void reloadAddressBook();
  await act(quietMoment);
  addressesOf(3002)[0]!.city = 'Thane';
  release();
  prepare();
  const newest = reloadAddressBook();
  // The promise from the first read settles with the newest one. If that fails too,
  // readSavedAddress falls back on the known list, which still says Mumbai.
  expect(await act(() => found)).toMatchObject({city});
  await act(() => newest);
});

test('without a cart the selected address becomes the default; one that is not listed is passed over', async () => {
  const book = await openBook('asha');
  const {id} = book.current.formattedAddressList![2]!;
  await act(() => book.current.selectAddress({id}));
  // If an unlisted id were not passed over, it could replace the choice made just before.
  await act(() => book.current.selectAddress({id: 'unknown'}));
  await waitFor(() => expect(book.current.defaultAddressID).toBe(id));
});

test('a saved address is edited with codes for country and province', async () => {
  const book = await openBook('ravi');
  const form = onScreen(() => useAddAddress({onAction, address: book.current.addressList![0]!.node}));
  expect(form.current).toMatchObject({country: 'IN', province: 'MH', email: 'ravi@velmora.example', isEditAddress: true});
  expect(form.current.statesList).toContainEqual({label: 'Maharashtra', value: 'MH'});
  act(() => form.current.updateForm('city', 'Thane'));
  // The form data is taken from the hook after the update has rendered; a copy from before would
  // still hold the old city.
  await act(() => form.current.addNewAddress(form.current.formData));
  expect(addressesOf(3002)).toMatchObject([{city: 'Thane'}]);
});

test('an address that moves to Qatar is asked for neither province nor postal code, and leaves its own behind', async () => {
  const book = await openBook('ravi');
  const form = onScreen(() => useAddAddress({onAction, address: book.current.addressList![0]!.node}));
  // Country and city change in one update, while province and postal code are left as they were:
  // dropping them is up to the form.
  act(() => form.current.updateFormData((draft) => void Object.assign(draft, {country: 'QA', city: 'Doha'})));
  await act(() => form.current.addNewAddress(form.current.formData));
  expect([heard.messages, addressesOf(3002)]).toEqual([['Address Updated'], [expect.objectContaining({city: 'Doha'})]]);
  expect(addressesOf(3002)).toMatchObject([{provinceCode: undefined, zip: undefined}]);
});

test('a new address is checked, and saved once after a double tap', async () => {
  await signInAs('ravi');
  const form = onScreen(() => useAddAddress({onAction}));
  const typed = {...form.current.formData, address1: '4 Lake Road', country: 'IN', province: 'MH'};
  // City and postal code are missing here, which gives the first message, one line per field, and
  // saves nothing.
  await act(() => form.current.addNewAddress(typed));
  const whole = {...typed, city: 'Pune', zip: '411001'};
  // Both calls start before the first has ended. One of them saves: ravi goes from one address to
  // two, with one message and one step back.
  await act(() => Promise.all([form.current.addNewAddress(whole), form.current.addNewAddress(whole)]));
  expect(heard.messages).toEqual(['Enter a City \nEnter a PIN code', 'Address Updated']);
  expect([addressesOf(3002).length, waysTaken()]).toEqual([2, ['GO_BACK']]);
});

test('"CREATE_ADDRESS" sends only what belongs to an address', async () => {
  await signInAs('new');
  // The id, email and formatted fields are what createAddress has to strip before it sends the
  // rest.
  const _formData = {id: '', email: asha.email, formatted: [], lastName: 'Sen', address1: '4 Lake Road', city: 'Pune'};
  await send('CREATE_ADDRESS', undefined, {
    pageState: {_formData: {..._formData, country: 'IN', province: 'MH', zip: '411001'}} as never,
  });
  expect([heard.messages, addressesOf(3003).length]).toEqual([['Address Updated'], 1]);
});

test('after the clock was set back the addresses are read again all the same', async () => {
  const book = await openBook('ravi');
  // The real function is kept before the spy replaces it; calling Date.now inside the mock would
  // call the mock again.
  const {now} = Date;
  // An hour back, the cached list seems to come from the future and would count as fresh even with
  // a stale time of 0. The negative infinity in load makes it stale regardless.
  const clock = vi.spyOn(Date, 'now').mockImplementation(() => now() - 60 * 60_000);
  onTestFinished(() => clock.mockRestore());
  addressesOf(3002)[0]!.city = 'Thane';
  await act(reloadAddressBook);
  await waitFor(() => expect(book.current.addressList).toMatchObject([{node: {city: 'Thane'}}]));
});
