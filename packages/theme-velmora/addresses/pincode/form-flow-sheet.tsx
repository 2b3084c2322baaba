/*
 * Fills a bottom sheet in which the shopper picks a delivery address, adds or edits one, or goes
 * on to type a pincode. FormFlowSheet chooses between the list of saved addresses and plain
 * buttons, depending on the login and on whether a list is there. Picking an address selects it as
 * the default, saves its pincode for the delivery promise and closes the sheet. The address book,
 * the navigation and the closing all come in through props.
 */
import type {CustomerAddressNode} from '#/commerce/addresses/book/mailing-address';
import type {useAddress} from '#/commerce/addresses/book/use-address';
import {fullName} from '#/corvana-core/state/user';
import type {Action, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {joinParts} from '#/platform/values';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useEddPinCode} from '../../delivery/promise';
import {MainButton, OutlinedButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';
import {AddOrPin, BotttomSheetHeader, ButtonOrPin} from './sheet-parts';

interface Props {
  book: Pick<ReturnType<typeof useAddress>, 'addressList' | 'defaultAddressID' | 'selectAddress'>;
  isUserLoggedIn: boolean;
  openPinEntry(): void;
  closeSheet(): void;
  onAction: OnAction;
}

interface RowProps {
  address: CustomerAddressNode;
  isDefault: boolean;
  onPress(): void;
  onEdit(): void;
}

/**
 * Edit lies beside the radio's touchable and not inside it, so pressing it does not also select
 * the address. The checkbox is only drawn: a press anywhere on the radio part sets the default.
 */
function AddressRow({address, isDefault, onPress, onEdit}: RowProps) {
  const tint = isDefault ? ink.link : ink.text;
  return (
    <View style={[look.card, styles.row, isDefault && look.chosenCard]}>
      <Touchable
        accessibilityRole="radio"
        aria-checked={isDefault}
        activeOpacity={0.7}
        onPress={onPress}
        style={[styles.row, look.fill]}
      >
        <View style={[styles.radio, isDefault && styles.filled]} />
        <View style={look.fill}>
          <Text style={look.strong}>{fullName(address)}</Text>
          {address.address1 ? <Text style={look.quiet}>{address.address1}</Text> : null}
          {address.address2 ? <Text style={look.quiet}>{address.address2}</Text> : null}
          <Text style={look.quiet}>{joinParts([address.city, address.zip])}</Text>
          <View style={styles.mark}>
            <Icon name={isDefault ? 'check-square' : 'square'} size={14} color={isDefault ? ink.link : ink.quiet} />
            <Text style={look.quiet}>{' Set as default address'}</Text>
          </View>
        </View>
      </Touchable>
      <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={onEdit}>
        <Text style={[look.link, {color: tint}]}>Edit</Text>
      </Touchable>
    </View>
  );
}

function AddressList({book: {addressList, defaultAddressID, selectAddress}, closeSheet, onAction}: Props) {
  // Only the setter is needed, as the list does not show the saved pincode.
  const [, savePin] = useEddPinCode();

  // Does not wait for the selection: the pincode is saved and the sheet closes at once, so a
  // failure reaches only the log.
  function setAsDefaultAddress(address: CustomerAddressNode) {
    selectAddress(address, {setDefault: true, skipSettingBlockData: true}).catch((error) =>
      console.error('The address was not selected:', error),
    );
    // An address without a zip leaves the earlier pincode in place.
    if (address.zip) savePin(address.zip);
    closeSheet();
  }

  // Passes the whole node along as the page's data.
  function editAddress(node: CustomerAddressNode) {
    void onAction({action: 'EDIT_SHIPPING_ADDRESS_CUSTOMER', params: {pageData: {node}}});
    closeSheet();
  }

  // A list longer than 360 scrolls inside the sheet.
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.list} contentContainerStyle={styles.rows}>
      {addressList?.map(({node}) => (
        <AddressRow
          key={node.id}
          address={node}
          isDefault={node.id === defaultAddressID}
          onPress={() => setAsDefaultAddress(node)}
          onEdit={() => editAddress(node)}
        />
      ))}
    </ScrollView>
  );
}

/** A saved address, a new one, or a bare pincode. */
export function FormFlowSheet(props: Props) {
  const {book, isUserLoggedIn, closeSheet, onAction} = props;
  // Shared by both layouts, so the pincode entry reads and acts the same in each.
  const pin = {pinTitle: 'Enter pin code', onPin: props.openPinEntry};
  // Closes the sheet before the action runs, so that it does not stay open over the page that
  // follows.
  function leaveFor(action: Action) {
    closeSheet();
    void onAction(action);
  }
  const openAddAddresspage = () => leaveFor({action: 'OPEN_INAPP_PAGE', pageId: 'addressFields'});

  // An empty list still counts as a list and shows the add row with nothing below it. A shopper
  // who is logged in but has no list gets the add button, and a guest gets the login button.
  return (
    <>
      <BotttomSheetHeader />
      {isUserLoggedIn && book.addressList ? (
        <>
          <AddOrPin addTitle=" Add new address" onAdd={openAddAddresspage} {...pin} />
          <View style={look.divider} />
          <AddressList {...props} />
        </>
      ) : (
        <ButtonOrPin {...pin}>
          {isUserLoggedIn ? (
            <OutlinedButton title="Add new address" icon="plus" onPress={openAddAddresspage} />
          ) : (
            <MainButton title="Log In to see your addresses" onPress={() => leaveFor({action: 'OPEN_LOGIN_PAGE'})} />
          )}
        </ButtonOrPin>
      )}
    </>
  );
}

/**
 * The radio is drawn with its border alone: at a size of 18, a border of 5.5 leaves a hole of 7
 * when chosen, against 15 with the thin border of 1.5.
 */
const styles = StyleSheet.create({
  list: {maxHeight: 360},
  rows: {gap: spacing.base, padding: spacing.md},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: 10},
  radio: {width: 18, height: 18, borderWidth: 1.5, borderColor: ink.faint, borderRadius: 9},
  filled: {borderWidth: 5.5, borderColor: ink.accent},
  mark: {flexDirection: 'row', alignItems: 'center', gap: 2, marginTop: spacing.mini},
});
