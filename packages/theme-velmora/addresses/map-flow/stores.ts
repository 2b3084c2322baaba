/** What one run through the map flow carries from screen to screen. */
import type {AnyRecord} from '#/corvana-core/types';
import type {Region} from '#/platform/location/types';
import type {PermissionState} from '#/platform/permissions/types';
import {createStore, type Store} from '#/platform/state';
import type {AutocompleteReply, LocationAddressDetails} from '../location/geocoding';
import type {ManualAddressForm} from '../records/bodies';
import type {AddressListData} from '../records/record';
import type {PlaceTexts} from '../texts';

const newRun = {
  addressPlaces: {} as AutocompleteReply,
  /** Where the map page is to open. */
  region: {} as Partial<Region>,
  /** The place under the pin. */
  address: {} as Partial<PlaceTexts>,
  addressDetailsFromLocation: {} as LocationAddressDetails,
  manualAddressFormData: {} as ManualAddressForm,
  addressListData: [] as AddressListData[],
  /** Empty while a new address is added. */
  editInGlobalAddressData: {} as AddressListData,
  fromMyAddresses: false,
};

const atStart = {
  ...newRun,
  locationPermissionStatus: '' as PermissionState | '',
  /** Where the map stood last: the search prefers places near it. */
  locationRegion: {} as Partial<Region>,
  addressFromSearch: {} as AnyRecord,
};

type Fields = typeof atStart;
type Setters = {[Name in keyof Fields as `set${Capitalize<Name>}`]: (value: Fields[Name]) => void};

let turn = 0;

/** For a step that waits: the answer tells whether it is still the shopper's latest choice of a run or a place. */
export function takeTurn(): () => boolean {
  const own = ++turn;
  return () => own === turn;
}

export function resetAddressPageStore(): void {
  takeTurn();
  useAddressPageStore.setState(newRun);
}

const setter =
  <Name extends keyof Fields>(name: Name) =>
  (value: Fields[Name]) =>
    useAddressPageStore.setState({[name]: value});

export const useAddressPageStore: Store<Fields & Setters & {resetAddressPageStore(): void}> = createStore({
  ...atStart,
  setRegion(region: Fields['region']) {
    takeTurn();
    useAddressPageStore.setState({region});
  },
  setAddressPlaces: setter('addressPlaces'),
  setAddress: setter('address'),
  setAddressDetailsFromLocation: setter('addressDetailsFromLocation'),
  setManualAddressFormData: setter('manualAddressFormData'),
  setAddressListData: setter('addressListData'),
  setEditInGlobalAddressData: setter('editInGlobalAddressData'),
  setFromMyAddresses: setter('fromMyAddresses'),
  setLocationPermissionStatus: setter('locationPermissionStatus'),
  setLocationRegion: setter('locationRegion'),
  setAddressFromSearch: setter('addressFromSearch'),
  resetAddressPageStore,
});

/** A setter of `region` for a position that comes late: it must not move the pin off a place that was picked meanwhile. */
export function lateRegionSetter(): (region: Region) => void {
  const isLatest = takeTurn();
  return (region) => {
    if (isLatest()) useAddressPageStore.getState().setRegion(region);
  };
}

/** The run began at the pincode strip, so a save leads back to the home page and not to the cart. */
export const useFromHomeStore: Store<{fromHome: boolean; setFromHome(fromHome: boolean): void}> = createStore({
  fromHome: false as boolean,
  setFromHome: (fromHome: boolean) => useFromHomeStore.setState({fromHome}),
});

/** Not even the last place on the map is left for the next customer. The permission is the device's. */
export function forgetAddressFlow(): void {
  resetAddressPageStore();
  useAddressPageStore.setState({locationRegion: {}, addressFromSearch: {}});
  useFromHomeStore.setState({fromHome: false});
}
