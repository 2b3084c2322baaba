/** The shop's pages leave addresses to the app. None travels back: after a save the page opens anew and asks the backend. */
import {readSavedAddress} from '#/commerce/addresses/book/address-book';
import {getUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {isMapFlow} from '../../addresses/flow';
import {refreshLocationPermission} from '../../addresses/location/use-location-permission';
import {geocodeAndOpen, openAddressPage} from '../../addresses/map-flow/open';
import {openFlowPage} from '../../addresses/map-flow/pages';
import {resetAddressPageStore, useAddressPageStore} from '../../addresses/map-flow/stores';
import {customerNumber} from '../../addresses/records/chosen';
import {type AddressListData, convertShopifyAddressToAddressListData} from '../../addresses/records/record';
import {getAddressById} from '../../addresses/records/service';

/** The pages expect "?success=true" right behind the address that was loaded, whatever that holds. */
export const backTo = (loadedUrl: string, onAction: OnAction) => (): void => {
  const params = {url: `${loadedUrl}?success=true`, title: 'At Home', replacePage: true, bypassAlert: true};
  // The returned function gives its caller no promise, so a failure has to be caught and logged
  // here.
  onAction({action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params}).catch((error) =>
    console.error('The web page did not open again:', error),
  );
};

export function addAddress(onSuccess: () => void): Promise<void> {
  // The reset has to come before the page opens, since the address page's store is shared with
  // editing.
  resetAddressPageStore();
  return openAddressPage({isWeb: true, onSuccess});
}

/** It goes into a path. */
export const isAddressId = (id: unknown): id is string | number =>
  (typeof id === 'string' || typeof id === 'number') && /^\d+$/.test(String(id));

/**
 * Only text counts: a coordinate that is undefined or null is not blank, so it does not lead to
 * geocoding.
 */
const isBlank = (text: unknown) => typeof text === 'string' && text.trim() === '';

/** The map shows an address that only the account knows where the maps find its text. */
async function readRecord(addressId: string | number): Promise<AddressListData | undefined> {
  // The account is asked only in the map flow, and only when the backend replied without a record.
  // No reply at all ends the search with undefined.
  const reply = await getAddressById(addressId, customerNumber());
  if (!reply || reply.response || !isMapFlow()) return reply?.response;
  const node = await readSavedAddress(addressId);
  return node && convertShopifyAddressToAddressListData({node}, getUser() ?? {});
}

export async function editAddress(addressId: string | number, onSuccess: () => void): Promise<void> {
  // Taken before the first wait, so that the later checks can tell whether the shopper has left
  // the page that asked. In that case nothing is reset or opened.
  const isInFront = pageInFront();
  if (!(await refreshLocationPermission())) return;
  const record = await readRecord(addressId);
  if (!isInFront()) return;
  resetAddressPageStore();
  const params = {addressId, isEdit: true, isWeb: true, onSuccess};
  // This comes before the choice of flow, so a record with a blank coordinate is geocoded in the
  // form flow too. The record's own shopify_address_id, when present, replaces the id that the
  // page sent.
  if (record && (isBlank(record.latitude) || isBlank(record.longitude))) {
    return geocodeAndOpen(record, {params: {...params, addressId: record.shopify_address_id ?? addressId}});
  }
  // The form flow needs no record from above: it fills its fields from the saved address. Reading
  // that is another wait, hence the second look at whether the page is still in front.
  if (!isMapFlow()) {
    const address = await readSavedAddress(addressId);
    return address && isInFront() ? openFlowPage('addressFields', {...params, pageData: {address}}) : undefined;
  }
  if (!record) return;
  // The params carry only the id, so the record goes through the store. It must be set after the
  // reset, which would otherwise come on top of it, and before the page opens.
  useAddressPageStore.getState().setEditInGlobalAddressData(record);
  return openAddressPage(params);
}
