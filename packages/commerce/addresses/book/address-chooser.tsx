/** The bar of the cart that names where the order goes, and the sheet in which another address is picked. */
import {fullName} from '#/corvana-core/state/user';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {AddressCard} from '#/corvana-ui/address/address-card';
import {ChooseAddress} from '#/corvana-ui/address/choose-address';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {Button} from '#/corvana-ui/controls/button';
import {joinParts} from '#/platform/values';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {convertCartShippingAddressToLegacy} from '../../cart/legacy-cart';
import {useUser} from '../../customer/use-user';
import type {DeliveryAddress, ShopifyCart} from '../../types';
import type {AddressEdge} from './mailing-address';
import {useAddress} from './use-address';
import {type AddressItemProps, useAddressItem} from './use-address-item';

/**
 * `close` is taken out here and the rest goes to `useAddressItem`. A press on the card leaves the
 * sheet open: the handler of the select action sends `isAddressModalVisible` as false once the
 * cart has taken the address, so after a refusal another card can still be picked.
 */
function Card({close, ...props}: AddressItemProps & {close(): void}) {
  const {address, isDefault, addressSelectLoading, selectAddress, editAddress} = useAddressItem(props);
  function edit(): void {
    // The sheet is told to close before the address page is asked for, and the promise of
    // `editAddress` is not awaited.
    close();
    void editAddress();
  }
  return (
    <AddressCard
      name={fullName(address)}
      formattedAddress={address.formatted}
      isDefault={isDefault}
      addressSelectLoading={addressSelectLoading}
      onPress={() => selectAddress()}
      onEdit={edit}
    />
  );
}

/**
 * The content does not read `defaultAddressID` and `onAction` itself; they travel in `card` to
 * each `Card`.
 */
interface ContentProps {
  addressList?: AddressEdge[];
  defaultAddressID?: string;
  toggleAddressModal(): void;
  openAddAddress(): unknown;
  onAction?: OnAction;
}

/**
 * `useAddress` gives no list, rather than an empty one, when there are no addresses. The default
 * keeps `length` and `map` working, and then the add button stands alone, without the line.
 */
export function AddressModalContent({addressList = [], toggleAddressModal, openAddAddress, ...card}: ContentProps) {
  const {ink, line} = useSurface();
  function add(): void {
    toggleAddressModal();
    openAddAddress();
  }
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Button title="Add New Address" isOutline color={ink('#1E232C')} onPress={add} buttonStyle={styles.inset} />
      {addressList.length > 0 && <View style={[styles.line, styles.inset, {backgroundColor: line()}]} />}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {addressList.map(({node}) => (
          <Card key={node.id} {...card} address={node} close={toggleAddressModal} />
        ))}
      </ScrollView>
    </ScrollView>
  );
}

type ShownCart = {shippingAddress?: DeliveryAddress | null; delivery?: ShopifyCart['delivery']};

/**
 * `shippingAddress` wins unless it is null or undefined; then the address converted from
 * `delivery` counts. With neither, the empty object lets all three parts be undefined instead of
 * throwing. '1 Main St', 'Flat 2' and 'Leeds' become '1 Main St Flat 2 Leeds'.
 */
function currentAddressOf(cart: ShownCart | null | undefined): string {
  const {address1, address2, city} = cart?.shippingAddress ?? convertCartShippingAddressToLegacy(cart?.delivery) ?? {};
  return joinParts([address1, address2, city], ' ');
}

function Chooser({blockData, onAction}: BlockViewProps) {
  const book = useAddress({onAction});
  return (
    <ChooseAddress
      title={'Choose an \naddress'}
      currentAddress={currentAddressOf(blockData as ShownCart)}
      isModalVisible={book.isAddressModalVisible}
      setModalVisible={book.setAddressModalVisible}
    >
      <AddressModalContent
        addressList={book.addressList}
        defaultAddressID={book.defaultAddressID}
        toggleAddressModal={book.closeAddressModal}
        openAddAddress={book.openAddAddress}
        onAction={onAction}
      />
    </ChooseAddress>
  );
}

/**
 * `Chooser` is mounted for a signed-in customer alone, because its `useAddress` reloads the
 * address book on mount and on focus. A check inside `Chooser` would come after those hooks.
 */
export function ShopifyAddressChooserWrapper(props: BlockViewProps) {
  return useUser().isLoggedin ? <Chooser {...props} /> : null;
}

const styles = StyleSheet.create({
  content: {gap: 16},
  line: {height: 1},
  inset: {marginHorizontal: 16},
  cards: {paddingHorizontal: 10},
});
