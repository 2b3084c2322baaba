/*
 * Draws the cart's delivery line and, once pressed, the drawer for choosing another address. The
 * cart supplies its own address through `useCart`, while `useAddress` supplies the account's list,
 * its default id and the means to select. Those three travel together as `book`, to the upkeep
 * hook as well as to the drawer, so both work on the same list.
 */
import {useAddress} from '#/commerce/addresses/book/use-address';
import {useCart} from '#/commerce/cart-page/use-cart';
import {fullName} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {joinParts} from '#/platform/values';
import {StyleSheet, View} from '#/platform/views';
import {AddressDrawer} from '../../cart/address/address-drawer';
import {useAddressDrawer, useAddressUpkeep, useIsChoiceOnItsWay} from '../../cart/address/address-upkeep';
import {useEddPinCode} from '../../delivery/promise';
import {DeliveringTo} from './delivering-to';

/** Shows the cart's own address, and the account's default one until the cart has got it. */
export function CartAddressSummary({onAction}: BlockViewProps) {
  const {shippingAddress} = useCart().cart;
  const {addressList, defaultAddressID, selectAddress, addressSelectLoading} = useAddress({onAction});
  const book = {addressList, defaultAddressID, selectAddress};
  const [pincode] = useEddPinCode();
  // Only the selecting counts as loading here; a list that has not come yet shows as a missing
  // line instead.
  const isLoading = useIsChoiceOnItsWay(addressSelectLoading);
  const {isAddressDrawerVisible, ToogleAddressDrawer} = useAddressDrawer();
  useAddressUpkeep(shippingAddress, book);

  // Never parts of both: a cart's address without a second line must not borrow that of another address.
  const shown = shippingAddress?.address1 ? shippingAddress : addressList?.find(({node}) => node.id === defaultAddressID)?.node;
  // Without a name the pincode stands in as receiver. The line stays undefined until the list
  // exists, even if the cart already has an address, and until then a press gives a message
  // instead of the drawer.
  return (
    <>
      <DeliveringTo
        receiver={fullName(shown) || pincode}
        line={addressList && joinParts([shown?.address1, shown?.address2, shown?.city], ' ')}
        isLoading={isLoading}
        onPress={addressList ? ToogleAddressDrawer : () => tell(onAction, 'Please add a delivery address')}
      />
      {isAddressDrawerVisible ? <AddressDrawer {...book} ToogleAddressDrawer={ToogleAddressDrawer} onAction={onAction} /> : null}
    </>
  );
}

export const CartTotalSavingsMargin = () => <View style={styles.margin} />;

const styles = StyleSheet.create({margin: {height: 6}});
