/*
 * Draws one saved address as a card with its lines, its tools and, while its position is
 * unconfirmed, a strip to confirm it. In a list that selects, a tap makes the record the order's
 * address and then tells the list. Editing, deleting and confirming are left to the handlers of
 * the list.
 */
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {joinParts} from '#/platform/values';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {spacing} from '../../design/tokens';
import {IconButton} from '../parts/buttons';
import {ink, look} from '../parts/look';
import {chooseAddress} from '../records/chosen';
import {type AddressId, type AddressListData, isSameId} from '../records/record';
import {removeCountryCode} from '../texts';
import {ConfirmStrip} from './list-parts';

interface AddressTileProps {
  item: AddressListData;
  /** In its list. */
  place: number;
  selectedAddressId?: AddressId;
  /** With it a tap makes the record the delivery address. Without it the default record is the marked one. */
  setSelectedAddressId?(id: AddressId): void;
  onEditPress(record: AddressListData): void;
  onDeletePress(id: AddressId): void;
  onClickConfirm(record: AddressListData): void;
  deletingAddress?: AddressId;
}

const AMBER = '#FFC107';
/**
 * Keys are in lower case because the type is lowered before the lookup, so "Home" finds "home".
 * Other types, and a missing one, get the map pin.
 */
const iconOfType = new Map([
  ['home', 'home'],
  ['office', 'briefcase'],
]);

/**
 * Kept apart from the card because the tile shows the same lines with or without a touchable
 * around them.
 */
function Lines({item}: {item: AddressListData}) {
  const {name, phone} = item.contact_details ?? {};
  return (
    <>
      <View style={[look.row, styles.heading]}>
        <Icon name={iconOfType.get(item.address_type?.toLowerCase() ?? '') ?? 'map-pin'} size={18} color={ink.link} />
        <Text numberOfLines={1} style={[look.strong, look.fill]}>
          {name}
        </Text>
      </View>
      <View style={styles.lines}>
        <Text style={look.quiet}>{joinParts([item.house_or_flat_number, item.building_number, item.landmark, item.area])}</Text>
        <Text style={look.quiet}>{joinParts([item.city, item.pincode], ' ')}</Text>
        <Text style={look.quiet}>{`Phone: ${removeCountryCode(phone) ?? ''}`}</Text>
      </View>
    </>
  );
}

export function ComponentAddressTile({item, place, selectedAddressId, setSelectedAddressId, ...props}: AddressTileProps) {
  const id = item.shopify_address_id;
  // Ids are compared as numbers, so "5" marks the tile of 5. An empty selection marks none.
  const isMarked = setSelectedAddressId ? isSameId(id, selectedAddressId) : Boolean(item.is_default);

  function select() {
    // Comes before the callback, which may count on the record being the delivery address already.
    // A tap on the marked tile also takes a new step, so a save begun earlier can no longer move
    // the order to another address.
    chooseAddress(item);
    setSelectedAddressId?.(id);
  }

  return (
    <View testID={`address-tile-${id}`} style={[look.card, isMarked && styles.marked]}>
      {setSelectedAddressId ? (
        <Touchable accessibilityRole="radio" aria-checked={isMarked} activeOpacity={0.7} hitSlop={spacing.base} onPress={select}>
          <Lines item={item} />
        </Touchable>
      ) : (
        <Lines item={item} />
      )}
      <View style={styles.tools}>
        <IconButton title="Edit address" icon="edit-2" size={16} onPress={() => props.onEditPress(item)} />
        {isSameId(id, props.deletingAddress) ? (
          <View style={styles.waiting}>
            <Spinner color={ink.accent} />
          </View>
        ) : (
          <IconButton title="Delete address" icon="trash-2" size={16} onPress={() => props.onDeletePress(id)} />
        )}
      </View>
      {item.is_confirmed === true ? null : <ConfirmStrip onPress={() => props.onClickConfirm(item)} />}
      <RowCover place={place} />
    </View>
  );
}

/**
 * The tools lie over the card's top corner, outside the layout. The heading's end margin of 76
 * keeps a long name from running under them. `waiting` gives the spinner a fixed width in the
 * place of the delete button.
 */
const styles = StyleSheet.create({
  marked: {borderColor: AMBER, backgroundColor: '#FFFCF2'},
  heading: {marginEnd: 76, marginBottom: spacing.mini},
  lines: {marginStart: 26, marginEnd: spacing.lg},
  tools: {position: 'absolute', top: 2, end: 2, flexDirection: 'row'},
  waiting: {width: 40, alignItems: 'center', justifyContent: 'center'},
});
