/** The ways into the address screens. Each begins with an empty store, or the new address would overwrite the one edited last. */
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {joinParts} from '#/platform/values';
import {trackBoth} from '../../analytics/track';
import {isMapFlow} from '../flow';
import {getLatLongFromFormattedAddress, positionOf} from '../location/geocoding';
import {switchLocationOn} from '../location/position';
import {refreshLocationPermission} from '../location/use-location-permission';
import {type AddressListData, needsGeocoding} from '../records/record';
import {whileOpening} from './opening';
import {type AddressFlowParams, type AddressPageId, openFlowPage} from './pages';
import {resetAddressPageStore, takeTurn, useAddressPageStore} from './stores';

export interface Opening {
  params?: AddressFlowParams;
  /** A save leads back to the page of saved addresses. */
  fromMyAddresses?: boolean;
}

/** Without a position to start from, the map would be of no use: the shopper then searches. */
async function mapOrSearch(): Promise<AddressPageId> {
  const permission = (await switchLocationOn()) ? await refreshLocationPermission() : undefined;
  return permission && permission !== 'blocked' ? 'AddressPage' : 'ScreenSearchAddress';
}

/** Of two quick taps only the later opens a page. */
async function openWhenChosen(choice: Promise<AddressPageId>, params?: object): Promise<void> {
  const isLatest = takeTurn();
  const isInFront = pageInFront();
  const pageId = await whileOpening(choice);
  if (isLatest() && isInFront()) await openFlowPage(pageId, params);
}

/** The page for an address in the flow that this app uses. The store is the caller's to prepare. */
export function openAddressPage(params?: AddressFlowParams, formParams: object | undefined = params): Promise<void> {
  return isMapFlow() ? openWhenChosen(mapOrSearch(), params) : openFlowPage('addressFields', formParams);
}

function beginRun({fromMyAddresses = false}: Opening, editInGlobalAddressData: AddressListData = {}): void {
  resetAddressPageStore();
  useAddressPageStore.setState({fromMyAddresses, editInGlobalAddressData});
}

export function startNewAddress(opening: Opening = {}): Promise<void> {
  beginRun(opening);
  return openWhenChosen(mapOrSearch(), opening.params);
}

/** Shows a record where the maps find its text, for the shopper to confirm. When they find nothing, the map page leads to the search. */
export async function geocodeAndOpen(record: AddressListData, opening: Opening = {}): Promise<void> {
  beginRun(opening);
  const isLatest = takeTurn();
  const isInFront = pageInFront();
  const text = joinParts([record.house_or_flat_number, record.area, record.city, record.pincode, record.state]);
  const places = await whileOpening(switchLocationOn().then(() => getLatLongFromFormattedAddress(text)));
  if (!isLatest() || !isInFront()) return;
  const place = places?.results[0];
  const geocoded_address = {...positionOf(place), formatted_address: place?.formatted_address};
  useAddressPageStore.setState({editInGlobalAddressData: {...record, geocoded_address}});
  await openFlowPage('AddressPage', opening.params);
}

export function editAddress(record: AddressListData, {isTracked = true, ...opening}: Opening & {isTracked?: boolean} = {}) {
  if (needsGeocoding(record)) return geocodeAndOpen(record, opening);
  if (isTracked) trackBoth('edit_address');
  beginRun(opening, record);
  return openFlowPage('AddressPage', opening.params);
}
