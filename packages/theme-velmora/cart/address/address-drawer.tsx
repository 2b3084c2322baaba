/*
 * Lists the saved addresses in a sheet, the default one first, so that the shopper can choose,
 * edit or add one. A choice goes to `selectForCart`, which also makes it the default, while adding
 * and editing open the form page through the host's action. The drawer keeps no state: the marked
 * card follows from the page state or the default address.
 */
import {extractShopifyId} from '#/commerce/shop/ids';
import {usePageState} from '#/corvana-core/state/page-state';
import {fullName} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {joinParts} from '#/platform/values';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {spacing} from '../../design/tokens';
import {ink, look, RADIUS} from '../look';
import {type AddressBook, type SavedAddress, selectForCart} from './address-upkeep';

interface DrawerProps extends AddressBook {
  /** Closes it: the host draws the drawer only while it is open. */
  ToogleAddressDrawer(): void;
  /**
   * Used to open the form. A choice goes through `selectAddress` of the address book instead.
   */
  onAction: OnAction;
}

interface CardProps {
  address: SavedAddress;
  isSelected: boolean;
  onChoose(): void;
  onEdit(): void;
}

function AddressCard({address, isSelected, onChoose, onEdit}: CardProps) {
  const {address1, address2, city, province, zip, phone} = address;
  // Kept under a name because the drawing below compares each line with it: the street may take
  // three rows, the others two.
  const street = `${joinParts([address1, address2], ' ')},`;
  // Missing parts become empty text, so "undefined" is never shown. Pune, Maharashtra and 411001
  // give "Pune, Maharashtra," and "411001.".
  const lines = [street, `${city ?? ''}, ${province ?? ''},`, `${zip ?? ''}.`, phone ?? ''];
  return (
    <View style={[styles.card, isSelected && styles.selected]}>
      <Touchable accessibilityRole="radio" aria-checked={isSelected} onPress={onChoose} style={styles.address}>
        <Text style={[look.text, look.bold]}>{fullName(address)}</Text>
        {lines.map((line) => (
          <Text key={line} numberOfLines={line === street ? 3 : 2} style={[look.text, styles.line]}>
            {line}
          </Text>
        ))}
      </Touchable>
      <Touchable accessibilityRole="button" onPress={onEdit} style={styles.edit}>
        <Icon name="edit-2" size={13} color={ink.link} />
        <Text style={look.link}>Edit</Text>
      </Touchable>
    </View>
  );
}

/** The customer's saved addresses, to pick one for the cart. */
export function AddressDrawer({addressList = [], defaultAddressID, ToogleAddressDrawer: close, ...host}: DrawerProps) {
  // The page state's choice goes before the default address. Its key must keep this spelling to be
  // found. Ids are compared in their extracted form, and the check for null below keeps a card
  // from being marked when neither side has an id.
  const selected =
    usePageState((state) => state.selecteCartAddressId as number | undefined) || extractShopifyId(defaultAddressID);
  const saved = addressList.map(({node}) => node);
  // With ids 1, 2, 3 and 2 as the default the order is 2, 1, 3. If the default is not in the list,
  // the order stays as it came.
  const addresses = [...saved.filter(({id}) => id === defaultAddressID), ...saved.filter(({id}) => id !== defaultAddressID)];

  // An empty object opens the form for a new address, one with `address` opens it for editing.
  function openForm(form: {address?: SavedAddress}) {
    // This is a toggle, so each way out must call it exactly once: a second call would open the
    // drawer again.
    close();
    void host.onAction({action: 'OPEN_INAPP_PAGE', pageId: 'addressFields', params: {pageData: {...form, isCartPage: true}}});
  }

  return (
    <ThemeSheet visible onClose={close} closeButton="end">
      <View style={[look.row, styles.head]}>
        <Text accessibilityRole="header" style={[look.title, look.fill]}>
          SELECT ADDRESS
        </Text>
        <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={() => openForm({})}>
          <Text style={look.link}>+ Add address</Text>
        </Touchable>
      </View>
      <View style={look.divider} />
      <Text style={[look.text, look.bold, styles.caption]}>Saved addresses</Text>
      <ScrollView style={styles.list} contentContainerStyle={styles.cards}>
        {addresses.map((address) => (
          <AddressCard
            key={address.id}
            address={address}
            isSelected={selected !== null && extractShopifyId(address.id) === selected}
            onChoose={() => {
              close();
              // Not awaited: the sheet is already closed, and a failed selection is logged there
              // and not thrown here.
              selectForCart(host, address);
            }}
            onEdit={() => openForm({address})}
          />
        ))}
      </ScrollView>
    </ThemeSheet>
  );
}

/**
 * Each card has a transparent border from the start, so selecting it changes the colour without
 * shifting the text. The list scrolls beyond 400, which keeps the heading and the add link in
 * view.
 */
const styles = StyleSheet.create({
  head: {padding: spacing.md},
  caption: {marginHorizontal: spacing.md, marginTop: spacing.md, marginBottom: spacing.base},
  list: {maxHeight: 400},
  cards: {gap: spacing.base, paddingHorizontal: spacing.md, paddingBottom: spacing.md},
  card: {flexDirection: 'row', borderWidth: 1, borderColor: 'transparent', borderRadius: RADIUS, backgroundColor: '#F4F3F3'},
  selected: {borderColor: ink.orange, backgroundColor: '#ffedde'},
  address: {flex: 1, gap: 2, padding: spacing.base},
  line: {color: ink.quiet},
  edit: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: spacing.nano, padding: spacing.base},
});
