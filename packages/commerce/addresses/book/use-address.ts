import {useEffect, useMemo} from 'react';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {useScreenFocus} from '#/platform/navigation';
import {isOvertaken, savedAddressOnCart} from '../../cart/delivery-address';
import {useShopifyUser} from '../../customer/use-user';
import {extractShopifyId} from '../../shop/ids';
import {reloadAddressBook, useAddressBook} from './address-book';
import {type AddressRecord, formatMailingAddressInput} from './mailing-address';

export interface SelectOptions {
  setDefault?: boolean;
  /** The page does not show the cart. */
  skipSettingBlockData?: boolean;
  /** Chosen for the shopper, who has saved it for the cart: later saves still count. */
  isSavedForCart?: boolean;
}

export function deliverTo(address: AddressRecord, options: SelectOptions = {}) {
  const params = {setDefault: false, skipSettingBlockData: false, ...options, address: formatMailingAddressInput(address)};
  return {action: 'SET_SHIPPING_ADDRESS_V2', params};
}

function useAddressModal() {
  const page = usePageStateApi();
  const isAddressModalVisible = usePageState((state) => Boolean(state.isAddressModalVisible));
  const setAddressModalVisible = (visible: boolean) => page.setState({isAddressModalVisible: visible});
  return {
    isAddressModalVisible,
    setAddressModalVisible,
    openAddressModal: () => setAddressModalVisible(true),
    closeAddressModal: () => setAddressModalVisible(false),
    toggleAddressModal: () => setAddressModalVisible(!page.getState().isAddressModalVisible),
  };
}

/** The customer's addresses for one screen. `addressList` is absent, never empty, when there are none. */
export function useAddress({onAction}: {onAction?: OnAction} = {}) {
  const page = usePageStateApi();
  const {owner, book, isLoading} = useAddressBook();
  const refetchCount = usePageState((state) => state.refetchCount);
  const [addressSelectLoading, whileSelecting] = useLoading();
  useScreenFocus(() => void reloadAddressBook());
  // biome-ignore lint/correctness/useExhaustiveDependencies: another customer, and each change by a card, asks for a new list
  useEffect(() => void reloadAddressBook(), [owner, refetchCount]);

  const addressList = book?.addresses?.edges.length ? book.addresses.edges : undefined;
  const formattedAddressList = useMemo(
    () => addressList?.map(({node: {firstName, lastName, id, formatted}}) => ({firstName, lastName, id, formatted})),
    [addressList],
  );

  /**
   * The mark moves at once. In the end it stands at the address that the cart has, or at the default one. Answers whether the cart
   * has got this one; another can have taken its place by then.
   */
  async function selectAddress({id}: {id?: string}, options?: SelectOptions): Promise<boolean> {
    const saved = addressList?.find(({node}) => node.id === id);
    if (!onAction || !saved) return false;
    const mark = (selecteCartAddressId: number | null | undefined) => page.setState({selecteCartAddressId});
    mark(extractShopifyId(id));
    return whileSelecting(async () => {
      const isOnCart = (await onAction(deliverTo(saved.node, options))) !== false;
      // A choice that has failed has changed nothing in the list.
      if (isOnCart) await reloadAddressBook();
      if (!isOvertaken({id})) mark(savedAddressOnCart());
      return isOnCart;
    });
  }

  return {
    user: useShopifyUser(),
    addressList,
    formattedAddressList,
    defaultAddressID: addressList && book?.defaultAddress?.id,
    isAddressLoading: isLoading,
    addressSelectLoading,
    selectAddress,
    addNewAddress: async (address: AddressRecord) => onAction?.({action: 'SET_GUEST_ADDRESS_V2', params: {address}}),
    openAddAddress: async () => onAction?.({action: 'OPEN_INAPP_PAGE', pageId: 'addressFields'}),
    ...useAddressModal(),
  };
}
