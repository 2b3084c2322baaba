/** The record to which the order goes in the map flow, and whose records they are. */

import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {numericCustomerId} from '../../shell/customer-id';
import {useAddressStateStore} from '../../stores/stores';
import {type AddressId, type AddressListData, findRecord, hasFields, isSameId} from './record';

/** Empty for a guest. */
export const customerNumber = (): string => numericCustomerId();
export const useCustomerNumber = (): string => useAppStorage(({user}) => numericCustomerId(user));

/** Empty until one is chosen. */
export const chosenAddress = (): AddressListData => useAddressStateStore.getState().addressDetails;
export const useChosenAddress = (): AddressListData => useAddressStateStore((state) => state.addressDetails);

/** Takes the place of the earlier record whole: nothing of another address may stay behind. */
export function chooseAddress(record: AddressListData): void {
  useAddressStateStore.setState({addressDetails: {...record}});
  const pincode = record.pincode ?? undefined;
  appStorageApi().setState({localPinCode: pincode, pincode});
}

/** Until a list holds it: one from before the save does not tell that it is gone, nor the account alone all that was saved. */
let savedLast: AddressId;

export function chooseSaved(record: AddressListData): void {
  savedLast = record.shopify_address_id;
  chooseAddress(record);
}

/**
 * What the shopper has chosen earlier in this run, as it is now: another device can have corrected it. Else the account's default,
 * also in the place of one that was deleted.
 */
export function chosenOrDefault(records: AddressListData[], defaultId: AddressId): AddressListData | undefined {
  const chosen = chosenAddress();
  const id = chosen.shopify_address_id;
  const present = findRecord(records, id);
  const isJustSaved = isSameId(id, savedLast);
  if (present && isJustSaved) savedLast = undefined;
  if (isJustSaved && (!present || present.createdAt === '')) return chosen;
  return present ?? (hasFields(chosen) && !id ? chosen : findRecord(records, defaultId));
}
