/*
 * Draws the saved addresses as a list of tiles under a row for adding a new one. The records hook
 * reads and deletes them, while adding, editing and confirming leave through the map flow's
 * functions.
 */
import {ScrollView, StyleSheet} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {spacing} from '../../design/tokens';
import {useLocationPermission} from '../location/use-location-permission';
import {editAddress, geocodeAndOpen, startNewAddress} from '../map-flow/open';
import {AddressesMissing} from '../parts/addresses-missing';
import {look} from '../parts/look';
import {ScreenFrame} from '../parts/screen-frame';
import {Waiting} from '../parts/waiting';
import {useAddressRecords} from '../records/use-address-records';
import {ComponentAddressTile} from '../saved/address-tile';
import {AddAddressRow, SavedHeading} from '../saved/list-parts';

/**
 * Handed to all three ways out of this page, so that the screens opened from here can tell where
 * the customer came from.
 */
const FROM_HERE = {fromMyAddresses: true};

/** The customer's address book in the map flow. */
export function MyAddressesNew() {
  // Nothing of it is shown here; the screens that follow rely on its being known.
  useLocationPermission({checksAtOnce: true});
  // `deletingAddress` goes to every tile and not only to the one concerned, so each tile can
  // compare it with its own record.
  const {records, isLoading, deletingAddress, deleteAddress} = useAddressRecords({
    marksDefault: false,
    onRead: () => trackBoth('view_address'),
  });
  // The waiting sign does not replace the list: records already known stay visible during a
  // reading.
  return (
    <ScreenFrame title="My Addresses">
      <ScrollView style={look.fill} contentContainerStyle={styles.list}>
        <AddAddressRow onPress={() => startNewAddress(FROM_HERE)} />
        <SavedHeading />
        {isLoading ? <Waiting /> : null}
        <AddressesMissing />
        {records.map((record, place) => (
          <ComponentAddressTile
            key={record.shopify_address_id}
            item={record}
            place={place}
            deletingAddress={deletingAddress}
            onEditPress={() => editAddress(record, FROM_HERE)}
            onClickConfirm={() => geocodeAndOpen(record, FROM_HERE)}
            onDeletePress={deleteAddress}
          />
        ))}
      </ScrollView>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({list: {gap: spacing.base, padding: spacing.md, paddingTop: spacing.small}});
