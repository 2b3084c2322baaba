/** What every address card of the form flow does beside drawing. */
import {useEffect, useState} from 'react';
import {reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import type {SelectOptions, useAddress} from '#/commerce/addresses/book/use-address';
import {choiceForCart} from '#/commerce/cart/delivery-address';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {isUnseen, untilSeen} from '#/platform/app/in-front';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused, useReturn} from '#/platform/navigation';
import {useAttempt} from '../../checkout/attempt/state';
import {useEddPinCode} from '../../delivery/promise';

export type AddressBook = Pick<ReturnType<typeof useAddress>, 'addressList' | 'defaultAddressID' | 'selectAddress'>;
export type SavedAddress = NonNullable<AddressBook['addressList']>[number]['node'];

export const reportPlace = ({city, zip}: SavedAddress) => cleverTap.updateProfile({city, pincode: zip});

/** For the card that has asked for it. Meanwhile it shows none: the earlier one is no longer the shopper's. */
export const useIsChoiceOnItsWay = (isSelecting: boolean): boolean =>
  useAppStorage((state) => choiceForCart(state)?.text === '') && isSelecting;

/** Sends the cart there, and makes it the default address for the next one. */
export function selectForCart(
  {selectAddress}: Pick<AddressBook, 'selectAddress'>,
  address: SavedAddress,
  options?: SelectOptions,
): void {
  void reportPlace(address);
  selectAddress(address, {setDefault: true, ...options}).catch((error) => console.warn('The address was not selected:', error));
}

function useCartPincode(zip: string) {
  const page = usePageStateApi();
  const [pincode, savePincode] = useEddPinCode();
  // A page that the shopper comes back to still shows the cart as it was, with the address that it had.
  const storedZip = useAppStorage(({checkout}) => (checkout as LegacyCart | null | undefined)?.shippingAddress?.zip);
  // A cart page further down the stack, or in another tab of the browser, would undo each pincode that the shopper chooses.
  const isFocused = useIsFocused();
  useEffect(() => page.getState().setPageStateVar('cartAddressZip', zip), [page, zip]);
  const follow = () => {
    if (storedZip && storedZip !== pincode) savePincode(storedZip);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: when either changes
  useEffect(() => {
    if (isFocused && !isUnseen()) follow();
  }, [isFocused, storedZip, pincode]);
  useReturn(follow);
}

/** This tab's list has the address that was saved for the cart. Where another tab of the browser has saved it, it may not. */
let isListed = false;

/** To be called once the list was read: the card takes the default address. */
export function leaveToCard(): void {
  isListed = true;
  appStorageApi().setState({setCartAddress: true});
  // The next one can be another tab's.
  const stop = appStorageApi().subscribe(({setCartAddress}) => {
    if (setCartAddress === true) return;
    isListed = false;
    stop();
  });
}

/** One was saved for the cart, and this tab's list is not from before that. */
function useIsSavedListed(): boolean {
  const isAskedFor = useAppStorage(({setCartAddress}) => setCartAddress === true);
  const [isRead, setRead] = useState(false);
  useEffect(() => {
    if (!isAskedFor || isListed) return;
    let isWanted = true;
    void untilSeen()
      .then(reloadAddressBook)
      .then(() => setRead(isWanted));
    return () => {
      isWanted = false;
      setRead(false);
    };
  }, [isAskedFor]);
  return isAskedFor && (isRead || isListed);
}

/**
 * Keeps the saved pincode equal to the cart's, and selects the default address after one was saved for the cart. All else
 * that the cart's address needs is the checkout bar's work.
 */
export function useAddressUpkeep(address: DeliveryAddress | undefined, book: AddressBook) {
  useCartPincode(address?.zip ?? '');

  const {addressList, defaultAddressID} = book;
  const isDue = useIsSavedListed();
  // The default address of a list from before the save is the one that the shopper no longer wants.
  const {isOutdated} = useAddressBook();
  // The save can end while the shopper pays.
  const isOrdering = useAttempt(({isRunning}) => isRunning);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another default address is a reason for another try
  useEffect(() => {
    const standard = addressList?.find(({node}) => node.id === defaultAddressID)?.node;
    if (isDue && standard && !isOutdated && !isOrdering) selectForCart(book, standard, {isSavedForCart: true});
  }, [isDue, defaultAddressID, isOutdated, isOrdering]);
}

export function useAddressDrawer() {
  const page = usePageStateApi();
  return {
    isAddressDrawerVisible: usePageState((state) => Boolean(state.isAddressDrawerVisible)),
    ToogleAddressDrawer: () => page.getState().setPageStateVar('isAddressDrawerVisible', !page.getState().isAddressDrawerVisible),
  };
}
