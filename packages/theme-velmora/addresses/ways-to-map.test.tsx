/** The three screens from which the map page is reached. */
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react';
import type {ReactNode} from 'react';
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {localSettings} from '#/../settings/local';
import {heard, leavePage, letTimeBeSkipped, quietMoment, trackedEvents} from '#/commerce/cart-changes/testing';
import {openAccountShop, Screen, signInAs} from '#/commerce/customer/test-account';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {isCovered} from '#/platform/overlays/testing';
import {MyAddressesNew} from './book/my-addresses';
import ScreenAddAddress from './manual/add-address.later';
import {forgetAddressFlow, useAddressPageStore} from './map-flow/stores';
import {ScreenSearchAddress} from './search/search-screen';

/**
 * Hoisted because `vi.mock` factories run before the ordinary constants of the file exist.
 */
const fix = vi.hoisted(() => ({arrive: (_: object) => {}}));
vi.mock('#/platform/location', () => ({
  requestLocationService: async () => {},
  // The position stays pending until a test calls `fix.arrive`, so it can be made to come after
  // another choice. Each new request replaces `arrive`, and an earlier one can then no longer be
  // answered.
  currentPosition: () => new Promise((resolve) => Object.assign(fix, {arrive: resolve})),
}));
vi.mock('#/platform/navigation', async (original) => ({
  ...(await original<object>()),
  useIsFocused: () => true,
}));

const shop = await openAccountShop();
adoptBuildConfig(localSettings(shop.address));
adoptKeys(localKeys);
// The store is shared by the whole file, so without this a region or a permission would leak into
// the next test.
beforeEach(() => {
  forgetAddressFlow();
  useAddressPageStore.setState({locationPermissionStatus: ''});
});

/**
 * Parameters as an opening page would pass them. The tests expect them again on the map page,
 * `onSuccess` as the very same function.
 */
const flow = {isWeb: true, onSuccess() {}, isEdit: false, addressId: 7};
const draw = (view: ReactNode) => render(view, {wrapper: Screen});
const stored = () => useAddressPageStore.getState();
const field = (name: string | RegExp) => screen.getByPlaceholderText<HTMLInputElement>(name);
const type = (name: string | RegExp, value: string) => fireEvent.change(field(name), {target: {value}});
const tap = (words: string) => fireEvent.click(screen.getByText(words));
/**
 * Waits until exactly `count` pages have opened and returns the newest. It doesn't notice one that
 * opens later, so the tests for double taps let things settle and count again.
 */
const opened = async (count = 1) => {
  await waitFor(() => expect(heard.opened).toHaveLength(count));
  return heard.opened.at(-1);
};

describe('the search', () => {
  const SUGGEST = 'POST /svc/maps/maps/api/place/autocomplete/json';
  const open = () => {
    // Comes before drawing, so that the timers which the screen starts can be moved on by hand.
    letTimeBeSkipped();
    return draw(<ScreenSearchAddress currentAction={{params: flow}} />);
  };
  // The texts follow each other with no time between them, then 1000 ms pass, as long as the pause
  // that `useSuggestions` waits for. Thus "ja" and "jan" lead to one request, for "jan".
  async function search(...texts: string[]) {
    for (const text of texts) type(/^Search area/, text);
    await act(() => vi.advanceTimersByTimeAsync(1000));
  }

  test('asks once for a pause in typing, near the map once that has stood somewhere, and keeps the newest answer', async () => {
    open();
    // Holding the reply back keeps the placeholders on screen long enough to be checked.
    const release = shop.hold(SUGGEST);
    await search('ja', 'jan');
    await waitFor(() => expect(shop.requests(SUGGEST)).toHaveLength(1));
    expect(screen.getByTestId('address-results-loading')).toBeTruthy();
    release();
    await screen.findByText('Janpath Lane');

    // "marine" is answered late, so "church" overtakes it. Moving on by 5000 ms lets the old reply
    // arrive, and it must not replace the newer one.
    shop.answer(SUGGEST, {delay: 5000});
    stored().setLocationRegion({latitude: 12.9, longitude: 77.6});
    await search('marine');
    await waitFor(() => expect(shop.requests(SUGGEST)).toHaveLength(2));
    await search('church');
    await screen.findByText('Church Street');
    await act(() => vi.advanceTimersByTimeAsync(5000).then(quietMoment));
    expect(screen.queryByText('Marine View')).toBeNull();
    // The first search has no location because the region was still empty. The later ones carry
    // the region set in between, with no redraw needed, as the store is read when the search
    // starts.
    expect(shop.requests(SUGGEST).map(({query: {input, location, radius}}) => [input, location, radius])).toEqual([
      ['jan', undefined, undefined],
      ['marine', '12.9,77.6', '5000'],
      ['church', '12.9,77.6', '5000'],
    ]);

    // A failed search keeps the last good list, so "Church Street" is still there.
    shop.answer(SUGGEST, {status: 500});
    await search('brigade');
    await screen.findByText('Church Street');
  });

  // The position asked for by the first tap stays pending through the whole test. It is released
  // only after a place has been picked, which is the case where it could wrongly move the pin.
  test('a place without a position says so; a double tap opens one map, whose pin a late position does not move', async () => {
    useAddressPageStore.setState({locationPermissionStatus: 'granted'});
    open();
    tap('Use current location');
    expect(await opened()).toMatchObject({pageId: 'AddressPage', params: {usingCurrentLocation: true, ...flow}});

    await search('janpath');
    await screen.findByText('Janpath Lane');
    // This answer serves one lookup. The same tile works on the next tap, which also shows that a
    // failure doesn't leave the screen blocked.
    shop.answer('/svc/maps/maps/api/place/details/json', {body: {status: 'NOT_FOUND'}});
    tap('Janpath Lane');
    await waitFor(() => expect(heard.messages).toEqual(['We could not find this address']));
    expect(stored().region).toEqual({});

    // Both taps come before anything is awaited. The count goes to 2, not 3, since "Use current
    // location" has already opened one page.
    tap('Janpath Lane');
    tap('Janpath Lane');
    expect(await opened(2)).toMatchObject({params: {usingCurrentLocation: false, ...flow}});
    fix.arrive({latitude: 1, longitude: 1});
    await act(() => vi.advanceTimersByTimeAsync(200).then(quietMoment));
    // 28.6289 belongs to the picked place; a latitude of 1 would mean that the late position had
    // won.
    expect([heard.opened.length, stored().region.latitude, stored().address.mainText]).toEqual([2, 28.6289, 'Janpath Lane']);
  });

  // The two booleans of a row are gathered in `shown`, in the order of the words looked up below.
  // For "limited" that is `[false, true]`: no "Enable" button, but the position is offered.
  test.each([
    ['', false, false],
    ['limited', false, true],
    ['blocked', true, false],
    ['unavailable', false, false],
  ] as const)('with the permission "%s" asks for it: %s; offers the position: %s', (locationPermissionStatus, ...shown) => {
    useAddressPageStore.setState({locationPermissionStatus});
    open();
    expect(['Enable', 'Use current location'].map((words) => Boolean(screen.queryByText(words)))).toEqual(shown);
  });
});

describe('a typed address', () => {
  const GEOCODE = 'GET /svc/maps/maps/api/geocode/json';
  // Types only what the lookups can't supply. The name and phone number expected below belong to
  // the signed-in customer, and the city comes from the pincode.
  async function fillIn(pincode: string, params: object = {}) {
    await signInAs('asha');
    draw(<ScreenAddAddress currentAction={{params: {...params}}} />);
    type('Pincode', pincode);
    type(/^House No/, '9');
    type(/^Road Name/, 'Janpath Lane');
  }

  test('opens the map once, with its own city, also when saved before the lookup has answered', async () => {
    // The pincode is 110001 in Devanagari digits, so the form has to convert it before the lookup
    // can find New Delhi.
    await fillIn('११०००१', flow);
    expect(screen.queryByPlaceholderText(/^Pet's name/)).toBeNull();
    tap('Set as default address');
    const save = screen.getByRole('button', {name: 'Save Address'});
    // Two clicks with no await between them, while the pincode is still being looked up. The save
    // has to wait for the city and yet send one geocoding request.
    fireEvent.click(save);
    fireEvent.click(save);
    const manualFormData = {city: 'New Delhi', state: 'Delhi', name: 'Asha Rao', phoneNumber: '9876543210', isDefault: false};
    expect(await opened()).toMatchObject({
      pageId: 'AddressPage',
      params: {...flow, manualFormData, hideCurrentLocationButton: true},
    });
    expect([stored().region.latitude, shop.requests(GEOCODE).length]).toEqual([28.6289, 1]);
  });

  test('with a pincode that nobody knows keeps no earlier city, and stops', async () => {
    // A known pincode fills in the city first; only then can the test show that an unknown one
    // empties it again.
    await fillIn('110001');
    await waitFor(() => expect(field('City').value).toBe('New Delhi'));
    type('Pincode', '999999');
    tap('Save Address');
    await screen.findByText('Save Address');
    expect(screen.getByText('Invalid pincode. Please try again.')).toBeTruthy();
    expect([field('City').value, shop.requests(GEOCODE), heard.opened]).toEqual(['', [], []]);
  });

  test('shows a message until its field is changed', async () => {
    await fillIn('');
    tap('Save Address');
    await screen.findByText('Pincode is required');
    // "1" isn't a full pincode either: the message goes because the field has changed, not because
    // it has become valid.
    type('Pincode', '1');
    expect(screen.queryByText('Pincode is required')).toBeNull();
  });

  test('that the maps do not find says so; one found after the shopper has left opens nothing', async () => {
    await fillIn('110001');
    shop.answer(GEOCODE, {status: 500});
    tap('Save Address');
    await waitFor(() => expect(heard.messages).toContain('We could not find this address'));

    // The order matters here: the second request is under way before the page is left, and its
    // reply is released only after that. It must then neither open the map nor set a region.
    const release = shop.hold(GEOCODE);
    fireEvent.click(await screen.findByText('Save Address'));
    await waitFor(() => expect(shop.requests(GEOCODE)).toHaveLength(2));
    leavePage();
    release();
    await quietMoment();
    expect([heard.opened, stored().region]).toEqual([[], {}]);
  });
});

describe('the address book', () => {
  // The last four characters of the test id are the address number, so "address-tile-5001" gives
  // "5001". The order is that on screen.
  const tiles = () => screen.queryAllByTestId(/^address-tile-/).map(({dataset}) => dataset.testid?.slice(-4));
  // Looks inside one tile, because the buttons have the same names in each of them.
  const press = (id: number, name: string) =>
    fireEvent.click(within(screen.getByTestId(`address-tile-${id}`)).getByRole('button', {name}));
  async function open() {
    await signInAs('asha');
    // Emptied in place, so that messages from signing in don't count in the lists compared later.
    heard.messages.length = 0;
    draw(<MyAddressesNew />);
    await waitFor(() => expect(tiles()).toEqual(['5001', '5002', '5003']));
  }

  test('"Confirm" opens the map at that address, whatever the last save has left', async () => {
    await open();
    // Leftovers of an earlier save. Had "Confirm" kept them, the map would open at 1, 1 with house
    // number 99 instead of at the address of the tile.
    useAddressPageStore.setState({region: {latitude: 1, longitude: 1}, manualAddressFormData: {houseNumber: '99'}});
    press(5002, 'Confirm');
    await opened();
    expect([stored().region, stored().manualAddressFormData, stored().fromMyAddresses]).toEqual([{}, {}, true]);
    expect(stored().editInGlobalAddressData).toMatchObject({
      house_or_flat_number: '3rd floor',
      geocoded_address: {latitude: 12.9747},
    });
  });

  test('of two taps on "Confirm" only the later opens a map', async () => {
    const GEOCODE = 'GET /svc/maps/maps/api/geocode/json';
    await open();
    // Both lookups are held until both have been sent, so the first can't finish before the second
    // tap. The reply for 5002 must then open nothing.
    const release = shop.hold(GEOCODE);
    press(5002, 'Confirm');
    press(5003, 'Confirm');
    await waitFor(() => expect(shop.requests(GEOCODE)).toHaveLength(2));
    release();
    await opened();
    await act(quietMoment);
    expect([heard.opened.length, stored().editInGlobalAddressData.shopify_address_id]).toEqual([1, 5003]);
  });

  test('deletes one address at a time, never the next one with a second quick tap, and never the last', async () => {
    await open();
    // One entry per address: null when its tile is gone, otherwise whether something covers it.
    const covered = () =>
      [5001, 5002, 5003].map((id) => {
        const tile = screen.queryByTestId(`address-tile-${id}`);
        return tile && isCovered(tile);
      });
    await waitFor(() => expect(covered()).toEqual([false, false, false]));
    press(5002, 'Delete address');
    // The quick second tap falls on the next tile, which is covered while a deletion runs. After
    // it 5003 is still there, and still covered for a moment, until `quietMoment` has passed.
    press(5003, 'Delete address');
    await waitFor(() => expect(tiles()).toEqual(['5001', '5003']));
    expect(covered()).toEqual([false, null, true]);
    await act(quietMoment);
    press(5003, 'Delete address');
    await waitFor(() => expect(tiles()).toEqual(['5001']));
    await act(quietMoment);
    press(5001, 'Delete address');
    await act(quietMoment);
    // Three messages for four presses: the tap on the covered tile has caused none. The last press
    // is turned down and leaves the only address in place.
    expect(heard.messages).toEqual([
      'Success Deleting Address',
      'Success Deleting Address',
      'You can not delete the only address',
    ]);
    // Only asks that both events occur; others may come between them.
    expect(trackedEvents()).toEqual(expect.arrayContaining(['view_address', 'delete_address']));
  });
});
