/** What every address card of the form flow does beside drawing. */
import {useEffect} from 'react';
import type {useAddress} from '#/commerce/addresses/book/use-address';
import type {DeliveryAddress} from '#/commerce/types';
import {isEmpty} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useUser} from '#/corvana-core/state/user';
import {cleverTap} from '#/platform/marketing';
import {useIsFocused} from '#/platform/navigation';
import {useEddPinCode} from '../../delivery/promise';

export type AddressBook = Pick<ReturnType<typeof useAddress>, 'addressList' | 'defaultAddressID' | 'selectAddress'>;
export type SavedAddress = NonNullable<AddressBook['addressList']>[number]['node'];

const AUTOMATIC_TRIES = 2;

export const reportPlace = ({city, zip}: SavedAddress) => cleverTap.updateProfile({city, pincode: zip});

function useCartPincode(zip: string) {
  const page = usePageStateApi();
  const [pincode, savePincode] = useEddPinCode();
  // A cart page further down the stack would undo each pincode that the shopper chooses above it.
  const isFocused = useIsFocused();
  useEffect(() => page.getState().setPageStateVar('cartAddressZip', zip), [page, zip]);
  useEffect(() => {
    if (isFocused && zip && zip !== pincode) savePincode(zip);
  }, [isFocused, zip, pincode, savePincode]);
}

/** Keeps the saved pincode equal to the cart's, and gives a cart without an address the customer's default one. */
export function useAddressUpkeep(
  address: DeliveryAddress | undefined,
  {addressList, defaultAddressID, selectAddress}: AddressBook,
) {
  const page = usePageStateApi();
  const {isLoggedin} = useUser();
  useCartPincode(address?.zip ?? '');

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another default address is a reason for another try
  useEffect(() => {
    const storage = appStorageApi().getState();
    const tries = Number(page.getState().pageStateMaxTry ?? 0);
    if (!storage.setCartAddress) {
      if (!isLoggedin || !isEmpty(address) || tries >= AUTOMATIC_TRIES || !addressList || !defaultAddressID) return;
      page.getState().setPageStateVar('pageStateMaxTry', tries + 1);
    }
    const standard = addressList?.find(({node}) => node.id === defaultAddressID)?.node;
    if (!standard) return;
    selectAddress(standard, {setDefault: true}).catch((error) => console.warn('The default address was not selected:', error));
    reportPlace(standard);
    if (storage.setCartAddress) storage.setkeyValue('setCartAddress', false);
  }, [defaultAddressID]);
}

export function useAddressDrawer() {
  const page = usePageStateApi();
  return {
    isAddressDrawerVisible: usePageState((state) => Boolean(state.isAddressDrawerVisible)),
    ToogleAddressDrawer: () => page.getState().setPageStateVar('isAddressDrawerVisible', !page.getState().isAddressDrawerVisible),
  };
}
