/*
 * Shows the saved addresses in a sheet, with a row for a new one above them. Selecting and
 * deleting are handed through to the tiles. Adding, editing and confirming lead into the map flow
 * and close the sheet once the opening has ended.
 */
import {useEffect} from 'react';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useWindowSize} from '#/platform/device';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {spacing} from '../../design/tokens';
import {refreshLocationPermission} from '../location/use-location-permission';
import {editAddress, geocodeAndOpen, startNewAddress} from '../map-flow/open';
import {AddressesMissing} from '../parts/addresses-missing';
import {ComponentLoader} from '../parts/loader';
import type {AddressId, AddressListData} from '../records/record';
import {ComponentAddressTile} from './address-tile';
import {AddAddressRow, SavedHeading, SheetHeading} from './list-parts';

interface Props {
  addressListData: AddressListData[];
  selectedAddressId: AddressId;
  /** A tile has been tapped, and its record is the delivery address. */
  setSelectedAddressId(id: AddressId): void;
  /**
   * This, the selected id and the two handlers for tiles reach each tile through the `tile`
   * spread, so their names must match the tile's props.
   */
  deletingAddress: AddressId;
  onDeletePress(id: AddressId): void;
  onClose(): void;
}

/**
 * On a window 800 high the sheet takes 480, and it follows when the window's size changes.
 */
const SHARE_OF_SCREEN = 0.6;

/** What the cart's sheet holds in the map flow. */
export function ComponentAddressList({addressListData, onClose, ...tile}: Props) {
  const {height} = useWindowSize();
  const [isOpening, oneAtATime] = useBusy();
  // `finally` closes the sheet even if the opening fails. Until then the sheet stays, with the
  // loader in it.
  const leaveFor = (open: () => Promise<void>) => oneAtATime(() => open().finally(onClose));
  // Runs once per opening of the sheet, so the view is not counted again when the list changes.
  useEffect(() => {
    trackBoth('view_address');
    void refreshLocationPermission();
  }, []);

  return (
    <View style={{height: height * SHARE_OF_SCREEN}}>
      {isOpening ? <ComponentLoader /> : null}
      <SheetHeading title="Choose a delivery address" onClose={onClose} />
      <ScrollView contentContainerStyle={styles.list}>
        <AddAddressRow onPress={() => leaveFor(startNewAddress)} />
        <SavedHeading />
        <AddressesMissing />
        {addressListData.map((record, place) => (
          <ComponentAddressTile
            key={record.shopify_address_id}
            {...tile}
            item={record}
            place={place}
            onEditPress={() => leaveFor(() => editAddress(record))}
            onClickConfirm={() => leaveFor(() => geocodeAndOpen(record))}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({list: {gap: spacing.base, paddingHorizontal: spacing.md, paddingBottom: spacing.md}});
