/** The record to which the order goes in the map flow, and whose records they are. */

import {knownAddresses} from '#/commerce/addresses/book/address-book';
import {extractShopifyId} from '#/commerce/shop/ids';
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

let step = 0;
/** Presses, requests and saves in their order. On a slow line they end in any other. */
export const takeStep = (): number => ++step;

/** Whether the order's address is the same one, and known since later. */
function isOutdated({shopify_address_id, asOf = 0}: AddressListData): boolean {
  const chosen = chosenAddress();
  return isSameId(shopify_address_id, chosen.shopify_address_id) && asOf < (chosen.asOf ?? 0);
}

/**
 * For what the app finds out or decides by itself: it ends no wish of the shopper's. Takes the place of the earlier record whole:
 * nothing of another address may stay behind.
 */
export function setOrderAddress(record: AddressListData): void {
  const newest = isOutdated(record) ? chosenAddress() : record;
  useAddressStateStore.setState({addressDetails: {...newest}});
  const pincode = newest.pincode ?? undefined;
  appStorageApi().setState({localPinCode: pincode, pincode});
}

/** The press that the order's address comes from. */
let decidedBy = 0;

/** A press of the shopper's on a saved address. */
export function chooseAddress(record: AddressListData): void {
  decidedBy = takeStep();
  setOrderAddress(record);
}

/** A press on "SAVE" counts from then on, though its address is known only later. */
export interface SaveWish {
  press: number;
  /** Else it only corrects the address, which the order follows if it goes there. */
  isForOrder: boolean;
}

export const wishToSave = (isForOrder = true): SaveWish => ({press: takeStep(), isForOrder});

/** A new address can be listed late. One that the account's list has held, and lacks later, is deleted. */
export function noteListed(): void {
  const {shopify_address_id: id, isUnlisted} = chosenAddress();
  const isListed = knownAddresses()?.addresses?.edges.some(({node}) => isSameId(extractShopifyId(node.id), id));
  if (isUnlisted && isListed) useAddressStateStore.getState().setAddressDetails({isUnlisted: false});
}

/** Address → the step since which earlier saves of it no longer count. */
const settledBy = new Map<number, number>();

/** A save that was begun before the deletion can still be answered after it. */
export const noteDeleted = (id: AddressId): void => void settledBy.set(Number(id), takeStep());

/** Whichever save ends last, the shopper's last word counts. A correction still reaches the order that goes to its address. */
export function chooseSaved(record: AddressListData, {press, isForOrder} = wishToSave()): void {
  const id = record.shopify_address_id;
  if (press < (settledBy.get(Number(id)) ?? 0)) return;
  if (isForOrder && press > decidedBy) decidedBy = press;
  else if (!isSameId(id, chosenAddress().shopify_address_id)) return;
  settledBy.set(Number(id), press);
  const savedAt = takeStep();
  setOrderAddress({...record, asOf: savedAt, savedAt, isUnlisted: true});
  noteListed();
}

/**
 * What the shopper has chosen earlier in this run, as it is now: another device can have corrected it. Else the account's default,
 * also in the place of one that was deleted.
 */
export function chosenOrDefault(records: AddressListData[], defaultId: AddressId): AddressListData | undefined {
  const chosen = chosenAddress();
  const {shopify_address_id: id, savedAt, isUnlisted} = chosen;
  const present = findRecord(records, id);
  if (!present && isUnlisted) return chosen;
  const isSaveListed = present && savedAt && savedAt < (present.asOf ?? 0);
  // What was read since can be newer than the list, and the account alone does not tell all that was saved.
  if (isSaveListed && (isOutdated(present) || present.createdAt === '')) return {...chosen, savedAt: undefined};
  return present ?? (hasFields(chosen) && !id ? chosen : findRecord(records, defaultId));
}
