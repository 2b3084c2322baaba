/*
 * Shows the account's addresses as radio cards, from which the shopper can choose, edit, delete or
 * add one. The list and the default id come from useAddress, while a choice in the page state
 * decides which card is highlighted. A tap on a card goes through select to the hook. The bin only
 * stores an id in toDelete, which opens the question, and "Yes" then runs remove. The form and the
 * renewed list are reached through the helpers in ways.
 */
import {useState} from 'react';
import type {CustomerAddressNode} from '#/commerce/addresses/book/mailing-address';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {extractShopifyId} from '#/commerce/shop/ids';
import {usePageState} from '#/corvana-core/state/page-state';
import {fullName} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {RowCover} from '#/platform/overlays/cover';
import {joinParts} from '#/platform/values';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {MainButton, OutlinedButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import {AddressesMissing} from '../parts/addresses-missing';
import {IconButton, LinkButton} from '../parts/buttons';
import {ink, look} from '../parts/look';
import {Waiting} from '../parts/waiting';
import {deleteAccountAddress} from './service';
import {openAddressForm, reopenAddressList} from './ways';

interface CardProps {
  address: CustomerAddressNode;
  /** In the list, of which the chosen one becomes the first. */
  place: number;
  /**
   * Follows the choice in the page state, so it can be on another card than the default one.
   */
  isHighlighted: boolean;
  onSelect(): void;
  onEdit(): void;
  /** The default address cannot be deleted. */
  onDelete?(): void;
}

/**
 * The radio area and the tools are siblings, so a tap on "Edit" or the bin does not also select
 * the card. Without onDelete no bin is drawn. Missing parts leave their commas: the city "Kolkata"
 * without a province reads "Kolkata, ,".
 */
function AddressCard({address, place, isHighlighted, onSelect, onEdit, onDelete}: CardProps) {
  const {address1, address2, city, province, zip, phone} = address;
  return (
    <View style={[look.card, styles.card, isHighlighted && look.chosenCard]}>
      <Touchable
        accessibilityRole="radio"
        aria-checked={isHighlighted}
        activeOpacity={0.7}
        onPress={onSelect}
        style={styles.lines}
      >
        <Text style={look.strong}>{fullName(address)}</Text>
        <Text numberOfLines={3} style={look.quiet}>{`${joinParts([address1, address2], ' ')},`}</Text>
        <Text numberOfLines={2} style={look.quiet}>{`${city ?? ''}, ${province ?? ''},`}</Text>
        <Text style={look.quiet}>{`${zip ?? ''}.`}</Text>
        <Text style={look.quiet}>{phone}</Text>
      </Touchable>
      <View style={styles.tools}>
        <LinkButton title="Edit" icon="edit-2" onPress={onEdit} />
        {onDelete ? <IconButton title="Delete address" icon="trash-2" onPress={onDelete} /> : null}
      </View>
      <RowCover place={place} />
    </View>
  );
}

/**
 * Keeps no state of its own: the parent closes it by changing visible. Closing the modal counts as
 * "No", and the "No" button is disabled while a deletion runs.
 */
function DeleteQuestion({visible, isBusy, onNo, onYes}: {visible: boolean; isBusy: boolean; onNo(): void; onYes(): void}) {
  return (
    <Modal visible={visible} onClose={onNo}>
      <View style={styles.dialog}>
        <Text style={[look.strong, styles.question]}>{' Are you sure want to delete this address? '}</Text>
        <View style={look.row}>
          <OutlinedButton title="No" disabled={isBusy} onPress={onNo} style={look.fill} />
          <MainButton title="Yes" isBusy={isBusy} onPress={onYes} style={look.fill} />
        </View>
      </View>
    </Modal>
  );
}

/** The account's addresses, the default one first. */
export function MyAddress({onAction}: BlockViewProps) {
  const {user, addressList, defaultAddressID, selectAddress, isAddressLoading} = useAddress({onAction});
  // A choice in the page state wins; with none, or 0, the default address is highlighted. This is
  // an extracted id, so a card's global id must go through extractShopifyId before the two are
  // compared.
  const highlighted =
    usePageState((state) => state.selecteCartAddressId as number | undefined) || extractShopifyId(defaultAddressID);
  // The global id of the address being asked about. Undefined means that no question is open.
  const [toDelete, setToDelete] = useState<string>();
  const [isDeleting, oneAtATime] = useBusy();
  // Compares the ids as they came, not extracted ones as the highlight does.
  const isDefault = ({id}: CustomerAddressNode) => id === defaultAddressID;
  // map has made a new array, so sorting in place leaves the hook's list alone. For A, B and C
  // with C as the default, C compares as -1 against the others and the rest as 0; the sort is
  // stable, so the order is C, A, B.
  const addresses = (addressList ?? [])
    .map(({node}) => node)
    .sort((one, other) => Number(isDefault(other)) - Number(isDefault(one)));

  // The card does not wait for the result, so a rejection has to be caught here or it would go
  // unhandled.
  function select(address: CustomerAddressNode) {
    selectAddress(address, {setDefault: true}).catch((error) => console.error('The address was not selected:', error));
  }

  async function remove() {
    if (!toDelete) return;
    // Taken before the request, so that the answer afterwards is about the page the deletion was
    // started from.
    const isInFront = pageInFront();
    // This answers false on a failure instead of rejecting, so the lines below run either way and
    // the question is closed in both cases.
    const isDeleted = await deleteAccountAddress(toDelete, user?.id);
    setToDelete(undefined);
    // A failure is told even when the shopper has left the page. The list is reopened only if the
    // page is still in front, as it would otherwise pull them away from where they went.
    if (!isDeleted) await tell(onAction, SOMETHING_WENT_WRONG);
    else if (isInFront()) await reopenAddressList(onAction);
  }

  return (
    <View style={styles.page}>
      <Touchable
        accessibilityRole="button"
        onPress={() => openAddressForm(onAction, 'Add new address')}
        style={[look.row, look.card]}
      >
        <Text style={[look.strong, look.fill]}>Add new address</Text>
        <View style={styles.plus}>
          <Icon name="plus" size={18} color={color.white} />
        </View>
      </Touchable>
      {!addressList && isAddressLoading ? <Waiting /> : null}
      <AddressesMissing />
      {addresses.map((address, place) => (
        <AddressCard
          key={address.id}
          address={address}
          place={place}
          isHighlighted={extractShopifyId(address.id) === highlighted}
          onSelect={() => select(address)}
          onEdit={() => openAddressForm(onAction, 'Edit address', {address})}
          onDelete={isDefault(address) ? undefined : () => setToDelete(address.id)}
        />
      ))}
      <DeleteQuestion
        visible={Boolean(toDelete)}
        isBusy={isDeleting}
        onNo={() => setToDelete(undefined)}
        onYes={() => oneAtATime(remove)}
      />
    </View>
  );
}

/**
 * The plus sign's circle comes from its numbers: an icon of 18 with 5 of padding on each side is
 * 28 wide, and 14 is half of that. Change the three together.
 */
const styles = StyleSheet.create({
  page: {gap: spacing.base, padding: spacing.md, backgroundColor: color.white},
  plus: {padding: 5, borderRadius: 14, backgroundColor: ink.accent},
  card: {flexDirection: 'row', gap: spacing.base},
  lines: {flex: 1, gap: 2},
  tools: {alignItems: 'flex-end', justifyContent: 'space-between'},
  dialog: {width: '82%', gap: spacing.semiLg, padding: spacing.semiLg, borderRadius: 16, backgroundColor: color.white},
  question: {textAlign: 'center', lineHeight: 22},
});
