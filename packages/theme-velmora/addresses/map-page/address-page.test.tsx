/*
 * Runs the map page against a simulated shop and checks the shop's address lists, the address
 * chosen for the order and the way the page leads on. A typical test signs in, draws the page,
 * waits for the street under the pin, then confirms, types and saves. `shop.hold` keeps an answer
 * back, so that the customer, the page or the choice can change before it is released. The edited
 * record and the page of origin live in stores, which a test fills before it draws. The customers
 * 'asha', 'ravi' and 'new' have the ids 3001, 3002 and 3003.
 */
import {act, fireEvent, renderHook, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {heard, leavePage, trackedEvents} from '#/commerce/cart-changes/testing';
import {signInAs, waysTaken} from '#/commerce/customer/test-account';
import {testPage} from '#/commerce/product-lists/testing';
import {pause} from '#/platform/time';
import {forgetCustomer} from '../../stores/stores';
import {CartAddressSummaryV2} from '../cart-card/map-flow-card';
import {regionAround} from '../location/position';
import {useAddressPageStore, useFromHomeStore} from '../map-flow/stores';
import {chooseAddress, chosenAddress} from '../records/chosen';
import {deleteAddressById, getAddressById} from '../records/service';
import {useAddressRecords} from '../records/use-address-records';
import {device, drawBlock, field, MG_ROAD, openAddressShop, openedPages, see, stored, tap, told, type, until} from '../testing';
import AddressPage from './address-page.later';

const shop = await openAddressShop();
/**
 * Looks the customer up in the shop's world at each call, so it shows what was really stored and
 * not what the page believes.
 */
const addressesOf = (id: number) => shop.context().world.customers.find((one) => one.id === id)!.addresses;
const HOUSE = 'House No. / Flat / Floor No.';
const SAVE = 'POST /svc/backend/customer/address';
const GEOCODE = '/svc/maps/maps/api/geocode/json';

const typedForm = {
  houseNumber: '9',
  pincode: '781001',
  city: 'Guwahati',
  state: 'Assam',
  name: 'Ravi',
  phoneNumber: '9123456789',
};

/**
 * Used before drawing, it decides where the page opens; used afterwards, it moves the choice to
 * another spot.
 */
const pick = (latitude: number, longitude: number) =>
  act(() => useAddressPageStore.getState().setRegion(regionAround({latitude, longitude})!));

/** From MG Road to Church Street. */
function moveMapWest() {
  // Each `fireEvent` has its own `act`, so the page is drawn between the steps, unlike in
  // `dragMapWest`.
  for (let step = 0; step < 5; step++) fireEvent.keyDown(screen.getByLabelText('Map'), {key: 'ArrowLeft'});
}

/** The same way in one quick swipe, which ends before any of it is drawn, unless the finger stays. */
function dragMapWest({isLifted} = {isLifted: true}) {
  const point = (step: string, clientX: number, clientY: number) =>
    fireEvent(screen.getByLabelText('Map'), new MouseEvent(`pointer${step}`, {bubbles: true, clientX, clientY}));
  // The outer `act` holds back drawing until the last event. The finger goes 180 to the right and
  // 80 up, and the map follows it, so ground from the west comes under the pin.
  act(() => {
    point('down', 50, 300);
    point('move', 230, 220);
    if (isLifted) point('up', 230, 220);
  });
}

/**
 * Leaves the sheet open with only the house typed. The street is awaited first, so that the pin
 * has its answer before the press.
 */
async function completeAt(street: string) {
  await see(street);
  await tap('Confirm location');
  await type(HOUSE, '4B');
}

// Each row names the request that is held back and the steps that lead to it. `begin` has to
// return while that request is still open.
test.each<[what: string, operation: string, begin: () => Promise<unknown>]>([
  [
    'saved',
    SAVE,
    async () => {
      drawBlock(AddressPage);
      await completeAt('MG Road');
      return tap('Save Address');
    },
  ],
  [
    'typed, and found on the map',
    GEOCODE,
    async () => {
      // Here the lookup itself is held, so the press on the button is still waiting for its place
      // when the customer changes, and no save may be built from it.
      drawBlock(AddressPage, {params: {manualFormData: typedForm}});
      return tap('Confirm location');
    },
  ],
  [
    'deleted',
    'DELETE /svc/backend/customer/address/:customer/:id',
    async () => {
      const {result} = renderHook(() => useAddressRecords(), {wrapper: testPage({}).wrapper});
      // The next line reads `records[0]`, which exists only once the list has arrived.
      await until(() => expect(result.current.records.length).toBeGreaterThan(1));
      act(() => void result.current.deleteAddress(result.current.records[0]!.shopify_address_id));
    },
  ],
])('an address that is %s after the next customer has signed in chooses none for them', async (_, operation, begin) => {
  await signInAs('asha');
  // Set before `begin`, so that the request cannot be answered before the customer changes.
  const release = shop.hold(operation);
  await begin();
  await until(() => expect(shop.requests(operation)).toHaveLength(1));
  await signInAs('ravi');
  act(forgetCustomer);
  release();
  // Longer than the 500 that `sendSave` waits before it leaves the page, so a way wrongly taken
  // would show up in `waysTaken`.
  await act(() => pause(600));
  expect([chosenAddress(), waysTaken()]).toEqual([{}, []]);
});

test('a pinned address is saved once, whole, and becomes the one of the order', async () => {
  await signInAs('ravi');
  drawBlock(AddressPage);
  await see('MG Road');
  dragMapWest();
  await completeAt('Church Street');
  await Promise.all([tap('Save Address'), tap('Save Address')]);
  await see('Address saved successfully');
  await until(() => expect(waysTaken()).toEqual(['OPEN_CART']));

  // One lookup for the opening place and one for the end of the swipe. Confirming reuses the
  // answer, and spots passed on the way are not asked about.
  expect(shop.requests(GEOCODE)).toHaveLength(2);
  // Ravi starts with one address, so two after the doubled press mean that just one was added.
  expect(addressesOf(3002)).toHaveLength(2);
  expect(chosenAddress()).toMatchObject({
    shopify_address_id: addressesOf(3002)[1]?.id,
    house_or_flat_number: '4B',
    building_number: '',
    area: 'Church Street, Ashok Nagar, Bengaluru, Karnataka 560001, India',
    pincode: '560001',
    is_default: true,
    contact_details: {name: 'Ravi Menon', phone: '+919123456789'},
  });
  expect([stored().localPinCode, stored().pincode]).toEqual(['560001', '560001']);
  expect(trackedEvents()).toEqual(expect.arrayContaining(['screen_view', 'confirm_address_location', 'add_address']));
});

test('an address that is saved after the shopper has left the map is told, and opens nothing', async () => {
  await signInAs('ravi');
  drawBlock(AddressPage);
  await completeAt('MG Road');
  const release = shop.hold(SAVE);
  await tap('Save Address');
  await until(() => expect(shop.requests(SAVE)).toHaveLength(1));
  // From here `isInFront()` is false in `sendSave`: the success is told by `tell` instead of the
  // page's toast, and no timer for the way back is set. The address still becomes the chosen one.
  leavePage();
  release();
  await told('Address saved successfully');
  await act(() => pause(600));
  expect([chosenAddress().house_or_flat_number, waysTaken()]).toEqual(['4B', []]);
});

test.each<[later: string, choose: () => Promise<unknown>, chosen: number]>([
  [
    'chosen on the cart',
    async () => {
      drawBlock(CartAddressSummaryV2);
      await see(/4B, MG Road/);
      await tap('Delivering to');
      await tap(/Janpath Lane/, 5003);
    },
    5003,
  ],
  [
    'corrected for the cart',
    async () => {
      // `fromMyAddresses` is not set, so this correction counts as a choice for the order, and a
      // later one than the save that is held.
      useAddressPageStore.setState({editInGlobalAddressData: (await getAddressById(5001, 3001))?.response});
      drawBlock(AddressPage);
      await completeAt('5th Cross');
      await tap('Save Address');
      await see('Address updated successfully');
    },
    5001,
  ],
])('an address that is saved late leaves the order to the one that was %s meanwhile', async (_, choose, chosen) => {
  await signInAs('asha');
  // Holds only the POST for new addresses; the PUT of the second row goes through at once.
  const release = shop.hold(SAVE);
  const page = drawBlock(AddressPage);
  await completeAt('MG Road');
  await tap('Save Address');
  await until(() => expect(shop.requests(SAVE)).toHaveLength(1));
  // Unmounting takes the first page's texts off the screen, so that the next `see` and `tap` find
  // those of the new page.
  page.unmount();
  leavePage();
  await choose();
  release();
  await told('Address saved successfully');
  expect([chosenAddress().shopify_address_id, stored().pincode]).toEqual([chosen, chosenAddress().pincode]);
});

test('an address that was saved from the home page, and deleted elsewhere before the cart opens, gets no order', async () => {
  await signInAs('asha');
  useFromHomeStore.setState({fromHome: true});
  const page = drawBlock(AddressPage);
  await completeAt('MG Road');
  await tap('Save Address');
  await until(() => expect(waysTaken()).toEqual(['GO_TO_HOME']));
  page.unmount();
  // The home page reads the addresses whenever it comes to the front.
  await act(reloadAddressBook);
  // Goes straight to the service, so the choice still names the deleted address until the book is
  // read again and the cart card is drawn.
  await deleteAddressById(chosenAddress().shopify_address_id, 3001);
  await act(reloadAddressBook);
  drawBlock(CartAddressSummaryV2);
  // Any address that the shop still holds will do. The deleted one is gone from the list, so the
  // check fails until the choice has moved on.
  await until(() => expect(addressesOf(3001).map(({id}) => id)).toContain(chosenAddress().shopify_address_id));
});

test.each([
  ['before', 'after'],
  ['after', 'before'],
])('an order goes to the new address that is saved %s one was corrected in "My Addresses"', async (order) => {
  await signInAs('asha');
  const home = (await getAddressById(5001, 3001))!.response!;
  act(() => chooseAddress(home));
  const releaseNew = shop.hold(SAVE);
  const map = drawBlock(AddressPage);
  await completeAt('MG Road');
  await tap('Save Address');
  await until(() => expect(shop.requests(SAVE)).toHaveLength(1));
  map.unmount();
  leavePage();

  const CORRECTION = 'PUT /svc/backend/customer/address/3001/5001';
  const releaseCorrection = shop.hold(CORRECTION);
  // With `fromMyAddresses` and an id, `wishFor` makes no choice for the order, so the new address
  // has to win whichever answer comes first.
  useAddressPageStore.setState({editInGlobalAddressData: home, fromMyAddresses: true});
  drawBlock(AddressPage);
  await completeAt('5th Cross');
  await tap('Save Address');
  await until(() => expect(shop.requests(CORRECTION)).toHaveLength(1));
  // Functions, so that neither answer is released before the loop reaches it. The first page has
  // been left and its success comes through `told`; the second is in front and shows its own
  // toast.
  const endings = [
    () => [releaseNew(), told('Address saved successfully')],
    () => [releaseCorrection(), see('Address updated successfully')],
  ];
  for (const end of order === 'before' ? endings : endings.reverse()) await Promise.all(end());
  await until(() => expect(openedPages()).toEqual(['MyAddressesNew']));
  expect(chosenAddress().shopify_address_id).toBe(addressesOf(3001).at(-1)!.id);
});

test('a pin is never confirmed with the texts of the place before it', async () => {
  await signInAs('ravi');
  drawBlock(AddressPage);
  await see('MG Road');
  shop.answer(GEOCODE, {status: 500});
  moveMapWest();
  await tap('Confirm location');
  await told('Something went wrong');
  expect(screen.queryByPlaceholderText(HOUSE)).toBeNull();

  // The same spot is looked up again, so a failure must not be kept as its answer.
  await tap('Confirm location');
  await see('Enter complete address');
  expect(useAddressPageStore.getState().address.mainText).toBe('Church Street');
});

test('a place is confirmed where the map stands, also while it still moves', async () => {
  await signInAs('ravi');
  drawBlock(AddressPage);
  await see('MG Road');
  // Without the lifted finger the drag is still going on, and confirming must take the place now
  // under the pin instead of MG Road, where the map last rested.
  dragMapWest({isLifted: false});
  await tap('Confirm location');
  await see('Enter complete address');
  expect(useAddressPageStore.getState().address.mainText).toBe('Church Street');
});

test('a position that is found late takes the pin off no place to which the map was moved meanwhile', async () => {
  await signInAs('ravi');
  drawBlock(AddressPage);
  await see('MG Road');
  const asked = vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation(() => {});
  await tap('Use current location');
  await until(() => expect(asked).toHaveBeenCalledOnce());
  moveMapWest();
  await see('Church Street');
  act(() => asked.mock.calls[0]![0]({coords: MG_ROAD} as GeolocationPosition));
  await act(() => pause(400));
  expect(useAddressPageStore.getState().address.mainText).toBe('Church Street');
  asked.mockRestore();
});

test('a phone that looks for its position keeps nobody on the page', async () => {
  const asked = vi.spyOn(navigator.geolocation, 'getCurrentPosition').mockImplementation(() => {});
  // Installed before the page is drawn, so that its timers start on the clock that `pass` moves.
  vi.useFakeTimers();
  onTestFinished(() => void [vi.useRealTimers(), asked.mockRestore()]);
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(1000 * seconds));
  drawBlock(AddressPage);
  await pass(1);
  screen.getByRole('dialog');
  // Makes seven seconds in all, past the five of `LONGEST_LOADER`.
  for (let second = 0; second < 6; second++) await pass(1);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('the late answer about an earlier spot is dropped', async () => {
  await signInAs('ravi');
  shop.answer(GEOCODE, {delay: 200});
  drawBlock(AddressPage);
  await until(() => expect(shop.requests(GEOCODE)).toHaveLength(1));
  pick(18.9345, 72.8401);
  await see('Ballard Road');
  // Longer than the delay of 200, so the answer about the first spot has arrived by now and could
  // have overwritten Mumbai.
  await act(() => pause(300));
  expect(useAddressPageStore.getState().addressDetailsFromLocation.city).toBe('Mumbai');
});

// Record 5001 is edited in both rows; `chosen` is the address that the order had before and must
// keep.
test.each([
  ['another address', 5002, '3rd floor'],
  ['that address', 5001, '4B'],
])('an edit in "My Addresses" leaves the choice for the order: %s', async (_, chosen, house) => {
  await signInAs('asha');
  const recordOf = async (id: number) => (await getAddressById(id, 3001))!.response!;
  const earlier = await recordOf(chosen);
  act(() => chooseAddress(earlier));
  useAddressPageStore.setState({editInGlobalAddressData: await recordOf(5001), fromMyAddresses: true});
  drawBlock(AddressPage);
  await completeAt('5th Cross');
  await tap('Save Address');
  await until(() => expect(openedPages()).toEqual(['MyAddressesNew']));
  expect([Number(chosenAddress().shopify_address_id), chosenAddress().house_or_flat_number]).toEqual([chosen, house]);
});

test('an edit opens at its record, changes only that, and leads back to where it began', async () => {
  await signInAs('asha');
  useAddressPageStore.setState({editInGlobalAddressData: (await getAddressById(5001, 3001))?.response, fromMyAddresses: true});
  useFromHomeStore.setState({fromHome: true});
  drawBlock(AddressPage);
  await completeAt('5th Cross');
  expect([field('Building name').value, screen.queryByText('Make this address default')]).toEqual(['Lotus Court', null]);
  await tap('Save Address');
  await until(() => expect(openedPages()).toEqual(['MyAddressesNew']));
  expect(addressesOf(3001).map(({details}) => details?.house)).toEqual(['4B', '3rd floor', undefined]);
  // `returnToOrigin` goes back to "My Addresses" before it reads or clears this flag, which
  // therefore outlives the edit.
  expect(useFromHomeStore.getState().fromHome).toBe(true);
});

test('a place without a postal code asks for one; a customer without a name sees what is missing; a refusal keeps the sheet', async () => {
  await signInAs('new');
  pick(13.3402, 77.6835);
  useFromHomeStore.setState({fromHome: true});
  drawBlock(AddressPage);
  await completeAt('Hillside Farm Road');
  await tap('Save Address');
  await Promise.all(['Pincode is required', 'Receiver name is required', 'Receiver number is required'].map(see));

  await type('Receiver’s name', 'Nila');
  await type('Receiver’s phone number', '9000000002');
  // Six digits get past the form, and the shop refuses them. The sheet keeps the other entries, so
  // only this field is typed again.
  await type('Pincode', '012345');
  await tap('Save Address');
  await told('Zip is not valid for India');

  await type('Pincode', '562103');
  await tap('Save Address');
  await until(() => expect(waysTaken()).toEqual(['GO_TO_HOME']));
  expect(addressesOf(3003)).toMatchObject([{zip: '562103', city: 'Bengaluru', firstName: 'Nila'}]);
});

test('a typed address is saved by confirming its pin, and not again', async () => {
  await signInAs('ravi');
  pick(26.1872, 91.7441);
  drawBlock(AddressPage, {params: {manualFormData: typedForm}});
  await see('Riverside Road');
  await tap('Confirm location');
  await see('Address saved successfully');
  // The page stays for a moment after the toast; in that time the remembered success has to stop a
  // second save.
  await tap('Confirm location');
  await until(() => expect(waysTaken()).toEqual(['OPEN_CART']));
  // `{}` matches the address he had before, whatever it holds, while the array's length must be
  // exactly two. The city comes from the form and the latitude from the pin.
  expect(addressesOf(3002)).toMatchObject([{}, {city: 'Guwahati', latitude: 26.1872}]);
});

test("the address of a vet's visit goes back to the web page, and is not that of the next order", async () => {
  await signInAs('ravi');
  const onSuccess = vi.fn();
  drawBlock(AddressPage, {params: {isWeb: true, onSuccess}});
  await completeAt('MG Road');
  await tap('Save Address');
  await until(() => expect(onSuccess).toHaveBeenCalledOnce());
  expect(shop.requests('POST /svc/backend/customer/address/web')).toHaveLength(1);
  // For a web flow `sendSave` calls `onSuccess` instead of going to the cart, and chooses an
  // address only if it was newly typed.
  expect([chosenAddress(), waysTaken()]).toEqual([{}, []]);
});

test.each([
  ['the permission is refused', () => Object.assign(device, {permission: 'prompt'})],
  ['the permission is blocked', () => Object.assign(device, {permission: 'denied'})],
  ['the device finds no position', () => Object.assign(device, {position: undefined})],
  ['the edited record has none', () => useAddressPageStore.setState({editInGlobalAddressData: {geocoded_address: {}}})],
])('when %s, the search page takes the place of the map', async (_, prepare) => {
  prepare();
  const onSuccess = () => {};
  drawBlock(AddressPage, {params: {isWeb: true, onSuccess}});
  await until(() =>
    expect(heard.opened).toMatchObject([{pageId: 'ScreenSearchAddress', params: {replacePage: true, isWeb: true, onSuccess}}]),
  );
});
