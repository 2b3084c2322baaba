/*
 * Runs the cart's address card against a local shop whose answers can be held back, replaced or
 * made to fail. The tests cover which record is chosen, and what happens when lists, single
 * readings, saves and deletions arrive in an awkward order. Many follow one pattern: hold a
 * request, wait until it has been sent, change something, then release it and look at the choice.
 * The choice lives outside the card, so `cleanup` followed by a new drawing keeps it and asks the
 * backend again.
 */
import {act, cleanup, render, screen, within} from '@testing-library/react';
import {expect, onTestFinished, test} from 'vitest';
import {removeAddress} from '#/../local-shop/storefront/address-book';
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {heard, leavePage, send} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {testPage} from '#/commerce/product-lists/testing';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {pause} from '#/platform/time';
import {forgetCustomer, useAddressStateStore} from '../../stores/stores';
import {AddressOpening} from '../map-flow/opening';
import {useAddressPageStore} from '../map-flow/stores';
import {chooseSaved, chosenAddress, wishToSave} from '../records/chosen';
import {device, drawBlock, openAddressShop, openedPages, see, stored, tap, told, until} from '../testing';
import {CartAddressSummaryV2} from './map-flow-card';

/**
 * Opened once while the module loads, so the tests in this file share one shop.
 */
const shop = await openAddressShop();
const LIST = '/svc/backend/customer/address-list/3001';
const DELETE = 'DELETE /svc/backend/customer/address/*';
const chosenId = () => chosenAddress().shopify_address_id;

/**
 * Waits for a chosen record before the press, so that each test starts from a known choice, 5001
 * for asha, and not from a list still on its way. Signing in comes first because without a
 * customer number the press only asks for a login.
 */
async function openSheet(name = 'asha') {
  await signInAs(name);
  drawBlock(CartAddressSummaryV2);
  await until(() => expect(chosenId()).toBeDefined());
  await tap('Delivering to');
}

test('the default record is chosen first, then the one that is tapped, also when the backend does not know it', async () => {
  // One failure is no reason to ask the shopper for an address.
  shop.answer('/svc/backend/customer/address-list/*', {status: 500});
  await openSheet();
  await see('14, Lotus Court, 5th Cross, Bengaluru, Karnataka, 560001');
  await tap('New Delhi 110001', 5003);
  await see('27, Janpath Lane, New Delhi, Delhi, 110001');
  await until(() => expect(screen.queryByText('Choose a delivery address')).toBeNull());
  await see('Confirm your location for a smoother delivery');
  // The choice, the stored pin code and the silence are checked together: the failed list request
  // must have caused no message either.
  expect([chosenId(), stored().localPinCode, heard.messages]).toEqual([5003, '110001', []]);
});

test('a late reading of the record chosen before changes nothing', async () => {
  // Holds the reading that the card starts for the default record 5001. By the time it is released
  // 5002 is chosen, so `readAgain` finds that the ids differ and drops the answer.
  const release = shop.hold('GET /svc/backend/customer/address/3001/5001');
  await openSheet();
  await tap(/Banyan House/, 5002);
  release();
  // Nothing visible marks a dropped answer, so a short pause gives it time to do harm before the
  // check.
  await act(() => pause(100));
  expect(chosenId()).toBe(5002);
});

test('the records of a customer who has left never become the address of the next order', async () => {
  await signInAs('asha');
  const release = shop.hold('/svc/backend/customer/address-list/3001');
  drawBlock(CartAddressSummaryV2);
  // The request must be out before the logout, or there would be no late list to test.
  await until(() => expect(shop.requests('/svc/backend/customer/address-list/3001')).toHaveLength(1));
  await act(() => send('LOGOUT'));
  forgetCustomer();
  release();
  await act(() => pause(100));
  expect(chosenAddress()).toEqual({});
});

/**
 * Both helpers look the data up anew and return the shop's own objects. Assigning to a field
 * therefore changes the account behind the app's back, and the app learns of it only when it reads
 * again.
 */
const ashaAtShop = () => shop.context().world.customers.find(({email}) => email.startsWith('asha'))!;
const addressAtShop = (id: number) => ashaAtShop().addresses.find((address) => address.id === id)!;

test("the chosen record follows the account's, and gives way to the default one when that is gone", async () => {
  await openSheet();
  await tap(/Banyan House/, 5002);
  addressAtShop(5002).address1 = '15 Banyan Court';
  await act(reloadAddressBook);
  await until(() => expect(chosenAddress().house_or_flat_number).toBe('15 Banyan Court'));
  // With 5002 gone from the account, the choice has nothing to follow and falls back to the
  // default, 5001.
  removeAddress(ashaAtShop(), addressAtShop(5002));
  await act(reloadAddressBook);
  await until(() => expect(chosenId()).toBe(5001));
});

test('a late reading of the chosen record undoes no newer correction', async () => {
  // `readAgain` takes its step before it asks. The held reading therefore counts as older than the
  // list that brings "15 Lotus Court", although it arrives after it.
  const release = shop.hold('GET /svc/backend/customer/address/3001/5001');
  await openSheet();
  await until(() => expect(shop.requests('GET /svc/backend/customer/address/3001/5001')).toHaveLength(1));
  addressAtShop(5001).address1 = '15 Lotus Court';
  await act(reloadAddressBook);
  await until(() => expect(chosenAddress().house_or_flat_number).toBe('15 Lotus Court'));
  release();
  await act(() => pause(100));
  expect(chosenAddress().house_or_flat_number).toBe('15 Lotus Court');
});

test('a list from before a correction was saved does not undo it', async () => {
  await openSheet();
  const release = shop.hold(LIST);
  cleanup();
  // Counting before the new drawing proves that the held list was asked for before `chooseSaved`
  // runs, which is what makes it the older of the two.
  const asked = shop.requests(LIST).length;
  drawBlock(CartAddressSummaryV2);
  await until(() => expect(shop.requests(LIST).length).toBeGreaterThan(asked));
  act(() => chooseSaved({...chosenAddress(), house_or_flat_number: '15'}));
  release();
  await tap('Delivering to');
  // The tile shows that the held list has arrived and been drawn. Without this wait the last check
  // could pass simply because the list was still missing.
  await until(() => screen.getByTestId('address-tile-5001'));
  expect(chosenAddress().house_or_flat_number).toBe('15');
});

test('an address that was just saved stays chosen while the list is from before that, and no longer', async () => {
  await openSheet();
  // A copy of 5002 under a new id, which the shop's account does not hold until it is pushed
  // further down.
  const saved = {...addressAtShop(5002), id: 5999};
  const record = {shopify_address_id: 5999, pincode: '560001'};
  // The backend can know it before the store lists it.
  shop.answer('GET /svc/backend/customer/address/3001/5999', {body: {response: {...record, area: 'As read again'}}});
  act(() => chooseSaved(record));
  await until(() => expect(chosenAddress().area).toBe('As read again'));
  // A fresh drawing asks for the list again, and the press opens the sheet in which the tiles can
  // be awaited.
  async function openAgain() {
    cleanup();
    drawBlock(CartAddressSummaryV2);
    await tap('Delivering to');
  }
  // Three lists follow. The first lacks 5999, which stays chosen because it was just saved. The
  // second contains it, which ends that allowance. The third lacks it again, and now that means
  // deleted, so 5001 takes over.
  await openAgain();
  await until(() => screen.getByTestId('address-tile-5002'));
  expect(chosenId()).toBe(5999);
  ashaAtShop().addresses.push(saved);
  await openAgain();
  await until(() => screen.getByTestId('address-tile-5999'));
  removeAddress(ashaAtShop(), saved);
  await openAgain();
  await until(() => expect(chosenId()).toBe(5001));
});

test.each([
  ['corrected', 5002],
  ['new, and listed while the backend said nothing', 5999],
])('an address that was %s is not ordered to once it is deleted elsewhere', async (_, id) => {
  await openSheet();
  const asha = ashaAtShop();
  act(() => chooseSaved({shopify_address_id: id, pincode: '560001'}));
  // The backend's list fails on the first request and on its repeat, hence `asked + 2`. Only the
  // account's own address book can then show that 5999 has been listed.
  if (id === 5999) {
    asha.addresses.push({...addressAtShop(5002), id});
    const asked = shop.requests(LIST).length;
    shop.answer(LIST, {status: 500}, 2);
    await act(reloadAddressBook);
    await until(() => expect(shop.requests(LIST)).toHaveLength(asked + 2));
  }
  // Checked before the deletion, so that the later change to 5001 can only come from the deletion.
  expect(chosenId()).toBe(id);
  removeAddress(asha, addressAtShop(id));
  await act(reloadAddressBook);
  await until(() => expect(chosenId()).toBe(5001));
});

test('once the cart has listed a correction, the account counts more, also when the record was read again before the list came', async () => {
  await openSheet();
  // The correction says 15 while the shop still has the old house number, so a list read
  // afterwards is what ends the correction's precedence.
  act(() => chooseSaved({...chosenAddress(), house_or_flat_number: '15'}));
  cleanup();
  const READING = 'GET /svc/backend/customer/address/3001/5001';
  // The choice outlives `cleanup`, so the newly mounted card reads 5001 again at once. The count
  // tells this reading from the earlier ones.
  const read = shop.requests(READING).length;
  const release = shop.hold(LIST);
  drawBlock(CartAddressSummaryV2);
  await until(() => expect(shop.requests(READING).length).toBeGreaterThan(read));
  // Lets the single reading land while the list is still held; the order of the two is the point
  // of the test.
  await act(() => pause(100));
  release();
  await tap('Delivering to');
  await until(() => screen.getByTestId('address-tile-5001'));
  // Two failures use up the request and its repeat, so "16 Lotus Court" has to come from the
  // account's address book.
  shop.answer(LIST, {status: 500}, 2);
  addressAtShop(5001).address1 = '16 Lotus Court';
  await act(reloadAddressBook);
  await until(() => expect(chosenAddress().house_or_flat_number).toBe('16 Lotus Court'));
});

test('a new address that the store lists late is in the sheet as soon as that opens again', async () => {
  await openSheet();
  await tap('Close');
  act(() => chooseSaved({shopify_address_id: 5999, pincode: '560001'}));
  // Added while the sheet is closed and with no reload called here. Opening the sheet runs
  // `readMissing`, which has to fetch the record.
  ashaAtShop().addresses.push({...addressAtShop(5002), id: 5999});
  await tap('Delivering to');
  await until(() => screen.getByTestId('address-tile-5999'));
});

test('an address that is deleted while its correction is saved is not ordered to', async () => {
  await openSheet();
  // Taken before the deletion and handed to `chooseSaved` after it, as a save does that was under
  // way in between. The late save must not bring 5002 back, so 5001 stays chosen.
  const save = wishToSave();
  await tap('Delete address', 5002);
  await told('Success Deleting Address');
  act(() => chooseSaved({shopify_address_id: 5002, pincode: '560001'}, save));
  expect(chosenId()).toBe(5001);
});

test('the next customer never sees the addresses of the one before', async () => {
  await openSheet();
  await see(/Banyan House/);
  await act(() => send('LOGOUT'));
  forgetCustomer();
  // Holding ravi's list keeps the sheet in the state where records left over from asha would show.
  // The request for 3002 proves that the card has moved on to the new customer.
  const release = shop.hold('/svc/backend/customer/address-list/*');
  await signInAs('ravi');
  await tap('Delivering to');
  await until(() => expect(shop.requests('/svc/backend/customer/address-list/3002')).not.toEqual([]));
  expect(screen.queryByText(/Banyan House/)).toBeNull();
  release();
});

test('deletions take turns, leave a remaining record chosen, and spare the last', async () => {
  await openSheet();
  // Both presses are made without waiting for the first deletion to end. Only one DELETE goes out,
  // for 5001, and the choice moves on to 5002.
  await Promise.all([tap('Delete address', 5001), tap('Delete address', 5002)]);
  await told('Success Deleting Address');
  expect([chosenId(), shop.requests(DELETE).length]).toEqual([5002, 1]);

  // The failure stands in the body, and must count as one all the same. 5002 survives it, so the
  // next press can delete it and leave 5003 as the last record.
  shop.answer(DELETE, {body: {status: 500}});
  await tap('Delete address', 5002);
  await until(() => expect(heard.messages.at(-1)).toBe('Error in deleting address'));
  await tap('Delete address', 5002);
  await until(() => expect(chosenId()).toBe(5003));
  await tap('Delete address', 5003);
  await until(() => expect(heard.messages.at(-1)).toBe('You can not delete the only address'));
});

test('the chosen address stays when another one is deleted', async () => {
  await openSheet();
  await tap(/Banyan House/, 5002);
  // Tapping a record closes the sheet, so it has to be opened again to reach the delete button.
  await tap('Delivering to');
  await tap('Delete address', 5003);
  await told('Success Deleting Address');
  expect(chosenId()).toBe(5002);
});

// An address with a place of its own opens the map page even when the permission is denied. A new
// one has no place to start from, so there the permission decides: "prompt" leads to the map page,
// "denied" to the search.
test.each([
  ['Confirm', 5002, 'granted', 'AddressPage', {shopify_address_id: 5002, geocoded_address: {latitude: 12.9747}}],
  ['Edit address', 5001, 'denied', 'AddressPage', {shopify_address_id: 5001, geocoded_address: {latitude: 12.9763}}],
  ['Add a new address', undefined, 'prompt', 'AddressPage', {}],
  ['Add a new address', undefined, 'denied', 'ScreenSearchAddress', {}],
] as const)(
  '"%s" (%s) with the permission %s opens %s, with nothing of an earlier run',
  async (words, id, permission, page, edited) => {
    device.permission = permission;
    await openSheet();
    // Stands for what an abandoned run leaves behind. The latitude 1 and the id 9 must both be
    // gone when the page opens.
    useAddressPageStore.setState({region: {latitude: 1}, editInGlobalAddressData: {shopify_address_id: 9}});
    await tap(words, id);
    await until(() => expect(openedPages()).toEqual([page]));
    const {region, editInGlobalAddressData} = useAddressPageStore.getState();
    expect([region, editInGlobalAddressData.shopify_address_id]).toEqual([{}, id]);
    expect(editInGlobalAddressData).toMatchObject(edited);
  },
);

test('while the maps look for an address a spinner says so; one that they find late opens nothing', async () => {
  await openSheet();
  // Looked up within its own container, so that no other loading sign on the screen can satisfy
  // the check.
  const opening = within(render(<AddressOpening />).container);
  const GEOCODE = '/svc/maps/maps/api/geocode/json';
  const release = shop.hold(GEOCODE);
  await tap('Confirm', 5002);
  await until(() => expect(shop.requests(GEOCODE)).toHaveLength(1));
  expect(opening.getByLabelText('Loading')).toBeTruthy();
  // The page is left while the geocoding is still held, so the answer comes to a shopper who is
  // elsewhere.
  leavePage();
  release();
  await until(() => expect(opening.queryByLabelText('Loading')).toBeNull());
  expect(openedPages()).toEqual([]);
});

test.each([
  ['', () => {}],
  [', also after a new address', () => chooseSaved({shopify_address_id: 5999, pincode: '560001', is_confirmed: true})],
])(
  "while the records cannot be read the sheet holds the account's own%s; closing takes back the checkout's wish",
  async (_, save) => {
    await signInAs('asha');
    // Two failures cover the request and its repeat; after them the error is told and the
    // account's own addresses have to serve.
    shop.answer('/svc/backend/customer/address-list/*', {status: 500}, 2);
    drawBlock(CartAddressSummaryV2);
    await told('Error fetching address list');
    act(save);
    // Opening the sheet asks for the records again. While that is held three "Confirm" labels
    // show, from the account's own addresses; once the backend's records arrive there are two.
    const release = shop.hold('/svc/backend/customer/address-list/*');
    act(() => useAddressStateStore.setState({showAddressModal: true}));
    await until(() => expect(screen.getAllByText('Confirm')).toHaveLength(3));
    release();
    await until(() => expect(screen.getAllByText('Confirm')).toHaveLength(2));
    await tap('Close');
    // The flag has to be cleared on closing, because the card shows the sheet for as long as the
    // flag is set and its page is in front.
    expect(useAddressStateStore.getState().showAddressModal).toBe(false);
  },
);

test('a sheet that opens while the addresses are on their way waits for them, and does not ask anew', async () => {
  await signInAs('asha');
  const release = shop.hold('customerAddresses');
  drawBlock(CartAddressSummaryV2);
  await until(() => expect(shop.requests('customerAddresses')).toHaveLength(1));
  act(() => useAddressStateStore.setState({showAddressModal: true}));
  // Gives a second request time to go out, if opening the sheet were to cause one.
  await act(() => pause(100));
  release();
  await see(/Banyan House/);
  expect(shop.requests('customerAddresses')).toHaveLength(1);
});

test('of two cart pages only the one in front opens the sheet that the checkout asks for', async () => {
  await signInAs('asha');
  const Stack = createStackNavigator();
  // The container drawn below takes over this shared reference, so the former navigator is put
  // back when the test ends.
  const navigator = navigationRef.current;
  onTestFinished(() => {
    navigationRef.current = navigator;
  });
  // Called before rendering, once for each page, so that each has its own page wrapper and a
  // component that stays the same between renders.
  const cartPage = () => {
    const {wrapper: Page} = testPage();
    return () => (
      <Page>
        <CartAddressSummaryV2 />
      </Page>
    );
  };
  const [Below, Above] = [cartPage(), cartPage()];
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Tab" component={Below} />
        <Stack.Screen name="Cart" component={Above} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await until(() => expect(chosenId()).toBeDefined());
  act(() => push('Cart'));
  // The flag is shared and reaches both cards. Only `useIsFocused` tells them apart, and it is
  // false on the page below.
  act(() => useAddressStateStore.setState({showAddressModal: true}));
  await see('Choose a delivery address');
});
