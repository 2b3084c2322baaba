/** What every address card of the form flow does beside drawing. */
import {useEffect} from 'react';
import {useAddressBook} from '#/commerce/addresses/book/address-book';
import type {useAddress} from '#/commerce/addresses/book/use-address';
import {choiceForCart} from '#/commerce/cart/delivery-address';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused} from '#/platform/navigation';
import {useAttempt} from '../../checkout/attempt/state';
import {useEddPinCode} from '../../delivery/promise';

export type AddressBook = Pick<ReturnType<typeof useAddress>, 'addressList' | 'defaultAddressID' | 'selectAddress'>;
export type SavedAddress = NonNullable<AddressBook['addressList']>[number]['node'];

export const reportPlace = ({city, zip}: SavedAddress) => cleverTap.updateProfile({city, pincode: zip});

/** For the card that has asked for it. Meanwhile it shows none: the earlier one is no longer the shopper's. */
export const useIsChoiceOnItsWay = (isSelecting: boolean): boolean =>
  useAppStorage((state) => choiceForCart(state)?.text === '') && isSelecting;

/** Sends the cart there, and makes it the default address for the next one. */
export function selectForCart({selectAddress}: Pick<AddressBook, 'selectAddress'>, address: SavedAddress): void {
  void reportPlace(address);
  selectAddress(address, {setDefault: true}).catch((error) => console.warn('The address was not selected:', error));
}

function useCartPincode(zip: string) {
  const page = usePageStateApi();
  const [pincode, savePincode] = useEddPinCode();
  // A page that the shopper comes back to still shows the cart as it was, with the address that it had.
  const storedZip = useAppStorage(({checkout}) => (checkout as LegacyCart | null | undefined)?.shippingAddress?.zip);
  // A cart page further down the stack would undo each pincode that the shopper chooses above it.
  const isFocused = useIsFocused();
  useEffect(() => page.getState().setPageStateVar('cartAddressZip', zip), [page, zip]);
  useEffect(() => {
    if (isFocused && storedZip && storedZip !== pincode) savePincode(storedZip);
  }, [isFocused, storedZip, pincode, savePincode]);
}

/**
 * Keeps the saved pincode equal to the cart's, and selects the default address after one was saved for the cart. All else
 * that the cart's address needs is the checkout bar's work.
 */
export function useAddressUpkeep(address: DeliveryAddress | undefined, book: AddressBook) {
  useCartPincode(address?.zip ?? '');

  const {addressList, defaultAddressID} = book;
  const isAskedFor = useAppStorage(({setCartAddress}) => setCartAddress === true);
  // The default address of a list from before the save is the one that the shopper no longer wants.
  const {isOutdated} = useAddressBook();
  // The save can end while the shopper pays.
  const isOrdering = useAttempt(({isRunning}) => isRunning);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another default address is a reason for another try
  useEffect(() => {
    const standard = addressList?.find(({node}) => node.id === defaultAddressID)?.node;
    if (isAskedFor && standard && !isOutdated && !isOrdering) selectForCart(book, standard);
  }, [isAskedFor, defaultAddressID, isOutdated, isOrdering]);
}

export function useAddressDrawer() {
  const page = usePageStateApi();
  return {
    isAddressDrawerVisible: usePageState((state) => Boolean(state.isAddressDrawerVisible)),
    ToogleAddressDrawer: () => page.getState().setPageStateVar('isAddressDrawerVisible', !page.getState().isAddressDrawerVisible),
  };
}
