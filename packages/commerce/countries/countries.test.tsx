/*
 * Checks the country tables, the address listener, the zip rules and the kept market against a
 * test shop that is opened once, before any test is declared. The listener and the market hook run
 * inside small screens, so their effects go through the real page state, app storage and device
 * storage. Steps within a test build on each other: a later choice is judged by what the earlier
 * one left behind.
 */
import {act, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {provinceCodeOf} from '#/../local-shop/storefront/places';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {usePageState} from '#/corvana-core/state/page-state';
import {deviceStore} from '#/platform/storage';
import {getDefaultSchema} from '../addresses/form/schema';
import {onScreen, openAccountShop} from '../customer/test-account';
import {shopConfig} from '../shop/shop-config';
import ShopifyAddressListener, {type ListenerProps} from './address-listener.later';
import {countryState, getShipsToCountries} from './countries';
import {getShipsToCountriesV2} from './country-records';
import {useCountry} from './market-country';

await openAccountShop();

// Both lists follow the order of their tables and not that of the shop's setting: SE is named
// first, yet Sweden comes last. PR is in neither result, and without a setting nothing is offered.
test.each([
  [undefined, [], []],
  [
    ['SE', 'PR', 'AX'],
    ['Aland Islands', 'Sweden'],
    ['Åland Islands', 'Sweden'],
  ],
])('a shop that ships to %j offers %j', (shipsToCountries, older, newer) => {
  shopConfig.set({shop: {shipsToCountries}});
  expect(getShipsToCountries().map(({label}) => label)).toEqual(older);
  expect(getShipsToCountriesV2({valueField: 'name'}).map(({value}) => value)).toEqual(newer);
});

test.each(['IN', 'AE'])('the store knows each province of %s by its name', (code) => {
  const {provinces} = countryState[code]!;
  // Guards the next check, which two empty lists would pass as well.
  expect(provinces.length).toBeGreaterThan(6);
  expect(provinces.map(({label}) => provinceCodeOf(code, label))).toEqual(provinces.map(({value}) => value));
});

test('the listener follows the chosen country, and passes over what is no name of one', () => {
  const page = onScreen(() => {
    const coreDispatch = useCoreDispatch();
    // Called as a plain function, so its hooks belong to the test's own component; it draws
    // nothing that could be lost.
    ShopifyAddressListener({attributes: {}, coreDispatch} as ListenerProps);
    return {state: usePageState((state) => state), coreDispatch};
  });
  const choose = (value: string) =>
    act(() => page.current.coreDispatch({type: 'SET_VALUE', parent: '_formData', name: 'country', value}));
  expect(page.current.state).toMatchObject({addressLabels: {zip: 'Postal code'}});
  choose('Australia');
  // A code, while the listener looks countries up by name. It returns early, and the values of
  // Australia must stand.
  choose('AT');
  expect(page.current.state).toMatchObject({
    addressLabels: {city: 'Suburb', country: 'Country/region'},
    provinceList: {length: 8},
  });
  expect((page.current.state.address_format as string[]).slice(-4)).toEqual(['city', 'province', 'zip', 'phone']);
  // Has no provinces, so the empty list has to replace the eight of Australia.
  choose('Austria');
  expect(page.current.state).toMatchObject({
    addressLabels: {city: 'City', address1: 'Street and house number'},
    provinceList: [],
  });
});

// The code has five characters. Limits of 0 and 0 count as no rule, 6 and 6 refuse it, and the
// pattern fails at the leading 0 with its own message.
test.each([
  [{}, undefined],
  [{length: {min: 0, max: 0}}, undefined],
  [{length: {min: 6, max: 6}}, 'Invalid zip length'],
  [{format: {pattern: '^[1-9]', message: 'No PIN begins with 0'}}, 'No PIN begins with 0'],
])('with the rules %j the code 01234 is told %s', (zip, message) => {
  expect(getDefaultSchema({zip}).shape.zip.safeParse('01234').error?.issues[0]?.message).toBe(message);
});

test('the market is kept on the device and restored; a broken record counts as none', async () => {
  await deviceStore.set('local_country', '{broken');
  const market = onScreen(useCountry);
  await waitFor(() => expect(market.current.isLoading).toBe(false));
  act(() => market.current.setCurrentCountryByCode('XX'));
  expect([market.current.currentCountry, appStorageApi().getState().country]).toEqual([null, null]);

  act(() => market.current.setCurrentCountryByCode('AE'));
  expect(appStorageApi().getState()).toMatchObject({
    country: 'AE',
    currency: market.current.availableCountriesDict.AE?.currency.isoCode,
  });
  // A second use of the hook starts with no country, so AE can only come from the device.
  const later = onScreen(useCountry);
  await waitFor(() => expect(later.current.currentCountry?.isoCode).toBe('AE'));
});
