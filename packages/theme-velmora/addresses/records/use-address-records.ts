import {useEffect, useEffectEvent, useMemo, useState} from 'react';
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {letOrdersWait} from '#/commerce/addresses/book/awaited';
import type {AddressEdge} from '#/commerce/addresses/book/mailing-address';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {forThisCustomer} from '#/commerce/customer/same-customer';
import {extractShopifyId} from '#/commerce/shop/ids';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useIsFocused} from '#/platform/navigation';
import {trackBoth} from '../../analytics/track';
import {chosenAddress, customerNumber, noteDeleted, noteListed, setOrderAddress, takeStep, useCustomerNumber} from './chosen';
import {type AddressId, type AddressListData, findRecord, isSameId, joinRecords, newestFirst, unchangedRecords} from './record';
import {DELETE_FAILED, deleteAddressById, getAddressList} from './service';

/** How a list speaks of a deletion. */
export interface DeletionWords {
  onlyAddress: string;
  deleted: string;
  tellsFailure: boolean;
  track(event: string): void;
}

const usualWords: DeletionWords = {
  onlyAddress: 'You can not delete the only address',
  deleted: 'Success Deleting Address',
  tellsFailure: true,
  track: trackBoth,
};

interface Options {
  /** Whether an address that the backend does not know can be the default. */
  marksDefault?: boolean;
  words?: DeletionWords;
  /** Before each reading of the backend's records. */
  onRead?(): void;
  /** With each list that has been built. */
  onRecords?(records: AddressListData[], defaultId: AddressId): void;
}

/** The customer's addresses as records, newest first, with the way to delete one. */
export function useAddressRecords({marksDefault = true, words = usualWords, onRead, onRecords}: Options = {}) {
  const {addressList, defaultAddressID, isAddressLoading} = useAddress();
  const defaultId = extractShopifyId(defaultAddressID);
  const customer = useCustomerNumber();
  const isFocused = useIsFocused();
  const [read, setRead] = useState<{customer: string; account: AddressEdge[]; records?: AddressListData[]}>();
  const [repeats, setRepeats] = useState(0);
  const [deletedShopifyIds, setDeletedShopifyIds] = useState<AddressId[]>([]);
  const [deletingAddress, setDeletingAddress] = useState<AddressId>();
  const [, oneAtATime] = useBusy();

  const isKept = ({shopify_address_id}: AddressListData) => !deletedShopifyIds.some((id) => isSameId(id, shopify_address_id));
  const beginReading = useEffectEvent(() => onRead?.());
  const build = useEffectEvent((asOf: number, answer: AddressListData[] | undefined) => {
    const account = addressList ?? [];
    const before = read?.customer === customer ? read : {customer, account};
    const earlier = before.records ?? joinRecords(before.account, [], getUser() ?? {});
    const isAnswered = Array.isArray(answer);
    const known = isAnswered ? answer : unchangedRecords(earlier, before.account, account);
    // A failed reading leaves the list as it was, unless the account itself has changed what was on it.
    if (!isAnswered && known.length === earlier.length) return setRead(before);
    const joined = joinRecords(account, known, getUser() ?? {}, marksDefault ? defaultId : undefined).filter(isKept);
    // Those of an earlier list keep their own step.
    const records = joined.map((record) => ({asOf, ...record}));
    setRead({customer, account, records: isAnswered || before.records ? records : undefined});
    if (records.length > 0) onRecords?.(records, defaultId);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each deletion and each repeat asks for a new list
  useEffect(() => {
    noteListed();
    if (!customer || !addressList || !isFocused) return;
    let isNewest = true;
    beginReading();
    const asOf = takeStep();
    const take = (records?: AddressListData[]) => isNewest && customer === customerNumber() && build(asOf, records);
    const reading = getAddressList(customer).then((reply) => take(reply?.response));
    // Without an answer by then, an order goes where the account says. One that comes later still counts.
    void letOrdersWait(reading).then(() => own && take());
    return () => {
      isNewest = false;
    };
  }, [customer, addressList, deletedShopifyIds, isFocused, repeats]);

  const own = read?.customer === customer && addressList ? read : undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `isKept` reads only the deleted ids
  const records = useMemo(() => {
    // The account's own addresses can be chosen as they are while the backend's records are out of reach.
    const known = own && (own.records ?? joinRecords(addressList ?? [], [], getUser() ?? {}, defaultId));
    return newestFirst(known?.filter(isKept) ?? []);
  }, [own, addressList, defaultId, deletedShopifyIds]);

  async function remove(id: AddressId): Promise<void> {
    const remaining = records.filter((record) => !isSameId(record.shopify_address_id, id));
    const [first] = remaining;
    if (!first) return tell(handleAction, words.onlyAddress);
    setDeletingAddress(id);
    const reply = await forThisCustomer(() => deleteAddressById(id, customer));
    setDeletingAddress(undefined);
    if (reply === 'outdated') return;
    if (reply?.status !== 200) return words.tellsFailure ? tell(handleAction, reply?.message || DELETE_FAILED) : undefined;

    noteDeleted(id);
    if (isSameId(id, chosenAddress().shopify_address_id)) setOrderAddress(findRecord(remaining, defaultId) ?? first);
    setDeletedShopifyIds((ids) => [...ids, id]);
    words.track('delete_address');
    tell(handleAction, words.deleted);
    void reloadAddressBook();
  }

  return {
    records,
    /** The account has addresses, and the backend has neither answered nor failed yet. */
    isLoading: Boolean(addressList) && !own,
    /** For a list that is opened: asks again for what could not be read, or was not listed yet. */
    readMissing() {
      const isIncomplete = !addressList || chosenAddress().isUnlisted;
      // A list that is on its way would be thrown away.
      if (isIncomplete && !isAddressLoading) void reloadAddressBook();
      if (own && !own.records) setRepeats((count) => count + 1);
    },
    deletingAddress,
    deleteAddress: (id: AddressId) => oneAtATime(() => remove(id)),
  };
}
