/** The record to which the order goes in the map flow, and whose records they are. */

import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {numericCustomerId} from '../../shell/customer-id';
import {useAddressStateStore} from '../../stores/stores';
import {type AddressId, type AddressListData, findRecord, hasFields} from './record';

/** Empty for a guest. */
export const customerNumber = (): string => numericCustomerId();
export const useCustomerNumber = (): string => useAppStorage(({user}) => numericCustomerId(user));

/** Empty until one is chosen. */
export const chosenAddress = (): AddressListData => useAddressStateStore.getState().addressDetails;
export const useChosenAddress = (): AddressListData => useAddressStateStore((state) => state.addressDetails);

export function deliverToPincode(pincode: string | null | undefined): void {
  appStorageApi().setState({localPinCode: pincode ?? undefined, pincode: pincode ?? undefined});
}

/** Takes the place of the earlier record whole: nothing of another address may stay behind. */
export function chooseAddress(record: AddressListData): void {
  useAddressStateStore.setState({addressDetails: {...record}});
  deliverToPincode(record.pincode);
}

/** What the shopper has chosen earlier in this run, else the account's default. */
export function chosenOrDefault(records: AddressListData[], defaultId: AddressId): AddressListData | undefined {
  const chosen = chosenAddress();
  if (!hasFields(chosen)) return findRecord(records, defaultId);
  // What was chosen while the backend's record was out of reach gives way to that.
  return (chosen.createdAt === '' && findRecord(records, chosen.shopify_address_id)) || chosen;
}
