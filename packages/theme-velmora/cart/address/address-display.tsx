/*
 * Shows a signed-in customer where the cart will be delivered and opens the ways to change it. The
 * address comes from the block's data or the cart, the saved list from `useAddress`, and the
 * upkeep hook works on both. From these follows one of three bars: an invitation to add an
 * address, a spinner, or the address itself. The drawer's visibility lives in the page state, the
 * sheet's in the address hook.
 */
import {AddressModalContent} from '#/commerce/addresses/book/address-chooser';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {useCart} from '#/commerce/cart-page/use-cart';
import type {DeliveryAddress, LegacyCart} from '#/commerce/types';
import {isEmpty} from '#/corvana-core/settings/readings';
import {fullName, useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {BottomSheet} from '#/corvana-ui/sheets/bottom-sheet';
import {Icon} from '#/platform/icons';
import {joinParts} from '#/platform/values';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {ink, look} from '../look';
import {AddressDrawer} from './address-drawer';
import {useAddressDrawer, useAddressUpkeep, useIsChoiceOnItsWay} from './address-upkeep';

/**
 * An address may have a name but no street or city. The second line is then left out and the
 * button reads CHOOSE.
 */
function ChosenAddress({address, onChange}: {address: DeliveryAddress; onChange(): void}) {
  const line = joinParts([address.address1, address.address2, address.city], ' ');
  // Trimmed, because parts that are only spaces would otherwise count as a line.
  const hasLine = line.trim() !== '';
  return (
    <View style={[look.card, look.row, styles.bar]}>
      <Icon name="map-pin" size={20} color={ink.link} />
      <View style={look.fill}>
        <Text numberOfLines={1} style={look.text}>
          Deliver to <Text style={look.bold}>{fullName(address)}</Text>
        </Text>
        {hasLine && (
          <Text numberOfLines={1} style={look.small}>
            {line}
          </Text>
        )}
      </View>
      <Touchable accessibilityRole="button" onPress={onChange} style={styles.change}>
        <Text style={[look.link, styles.changeText]}>{hasLine ? 'CHANGE' : 'CHOOSE'}</Text>
      </Touchable>
    </View>
  );
}

/**
 * Loading changes only the icon and the text: the bar can still be pressed to open the drawer.
 */
function NoAddress({isLoading, onAdd}: {isLoading: boolean; onAdd(): void}) {
  return (
    <Touchable accessibilityRole="button" onPress={onAdd} style={[look.card, look.row, styles.bar, styles.add]}>
      {isLoading ? <Spinner color={ink.orange} /> : <Icon name="plus" size={18} color={ink.orange} />}
      <Text style={look.link}>{isLoading ? 'Fetching address' : 'Add Delivery Address'}</Text>
    </Touchable>
  );
}

/** Where a signed-in customer's cart goes, and the way to change that. */
export function AddressDisplay({blockData, onAction}: BlockViewProps) {
  const {cart} = useCart();
  // An address in the block's data wins over the cart's. An empty object wins too, since `??`
  // passes over only null and undefined, and it is then drawn as no address.
  const address = (blockData as LegacyCart | undefined)?.shippingAddress ?? cart.shippingAddress;
  const book = useAddress({onAction});
  const {isLoggedin} = useUser();
  // One toggle serves both directions: the bars open the drawer with it, and the drawer closes
  // itself with it.
  const {isAddressDrawerVisible, ToogleAddressDrawer} = useAddressDrawer();
  const isOnItsWay = useIsChoiceOnItsWay(book.addressSelectLoading);
  // Stands before the check for guests, because React needs the same hooks in the same order at
  // each draw. It is given the address that is shown, so the pincode upkeep and the bar agree.
  useAddressUpkeep(address, book);
  if (!isLoggedin) return null;

  const {addressList, defaultAddressID, selectAddress, toggleAddressModal, openAddAddress} = book;
  // Both the drawer and the sheet get these, so they list the same addresses with the same
  // default.
  const chooser = {addressList, defaultAddressID, onAction};
  return (
    <>
      {!address || isEmpty(address) ? (
        <NoAddress isLoading={book.addressSelectLoading} onAdd={ToogleAddressDrawer} />
      ) : isOnItsWay ? (
        <View style={[look.card, styles.bar]}>
          <Spinner size="large" color={ink.orange} />
        </View>
      ) : (
        <ChosenAddress address={address} onChange={ToogleAddressDrawer} />
      )}
      {isAddressDrawerVisible && (
        <AddressDrawer {...chooser} selectAddress={selectAddress} ToogleAddressDrawer={ToogleAddressDrawer} />
      )}
      <BottomSheet title="Choose an address" visible={book.isAddressModalVisible} setVisible={book.setAddressModalVisible}>
        <AddressModalContent {...chooser} toggleAddressModal={toggleAddressModal} openAddAddress={openAddAddress} />
      </BottomSheet>
    </>
  );
}

/**
 * All three bars share the minimum height, which limits how far the cart below moves when one
 * replaces another.
 */
const styles = StyleSheet.create({
  bar: {justifyContent: 'center', minHeight: 62, marginBottom: spacing.base, padding: spacing.base},
  add: {borderColor: ink.orange},
  change: {paddingHorizontal: 10, paddingVertical: spacing.mini, borderWidth: 1, borderColor: ink.orange, borderRadius: 6},
  changeText: {fontSize: 12},
});
