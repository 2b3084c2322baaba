/*
 * Draws what the delivery sheet holds in the map flow. A logged-in shopper with addresses gets the
 * saved records as tiles, with links above them for a new address or a bare pincode; anyone else
 * gets one button and the pincode link. The records come from `useAddressRecords`, which hands
 * them to `chooseFrom`, while the highlighted tile follows `useChosenAddress`. Paths that leave
 * the sheet call `closeModal` first and then start the map, the login page or the pincode entry.
 */
import {useEffect} from 'react';
import {analytics} from '#/corvana-core/analytics/analytics';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {spacing} from '../../design/tokens';
import {editAddress, geocodeAndOpen, startNewAddress} from '../map-flow/open';
import {useFromHomeStore} from '../map-flow/stores';
import {look} from '../parts/look';
import {Waiting} from '../parts/waiting';
import {chosenOrDefault, setOrderAddress, useChosenAddress} from '../records/chosen';
import type {AddressId, AddressListData} from '../records/record';
import {type DeletionWords, useAddressRecords} from '../records/use-address-records';
import {ComponentAddressTile} from '../saved/address-tile';
import {SavedHeading} from '../saved/list-parts';
import {AddOrPin, BotttomSheetHeader, ButtonOrPin} from './sheet-parts';

interface Props {
  closeModal(): void;
  openPinModal(): void;
  hasAddresses: boolean;
  isUserLoggedIn: boolean;
}

const words: DeletionWords = {
  onlyAddress: 'You cannot delete the only address',
  deleted: 'Successfully deleted address',
  tellsFailure: false,
  track: (event) => analytics.track(event),
};

/** The sheet stays open: its tiles choose the address themselves. */
const stayOpen = () => {};

/**
 * Runs on the records the hook delivers. A chosen or default record without a pincode is passed
 * over, so the order's address then stays as it was.
 */
function chooseFrom(records: AddressListData[], defaultId: AddressId): void {
  const record = chosenOrDefault(records, defaultId);
  if (record?.pincode) setOrderAddress(record);
}

/** A save then leads back to the home page. */
function leaveFromHome({closeModal}: Props, open: () => Promise<void>): void {
  // The flag is set before `open` runs, so a page opened by it can already read it. Nobody waits
  // for the promise.
  closeModal();
  useFromHomeStore.getState().setFromHome(true);
  void open();
}

/** The pincode's sheet comes once this one has gone. */
function goOnToPin({closeModal, openPinModal}: Props, pause: number): void {
  closeModal();
  // Both callbacks set the same open state in the strip. Called in one go, React would batch them
  // and the sheet would stay open with its content swapped, hence the timer.
  setTimeout(openPinModal, pause);
}

function ShowAddressListComponent(props: Props) {
  const {records, isLoading, deletingAddress, deleteAddress} = useAddressRecords({words, onRecords: chooseFrom});
  const chosen = useChosenAddress();
  // The empty list sends the event once per mount of the list, not again when records change.
  // `void` keeps the effect from returning a value that React would take for a cleanup.
  useEffect(() => void analytics.track('view_address'), []);

  // Unlike an edit, confirming a record does not set the from-home flag.
  function confirm(record: AddressListData) {
    props.closeModal();
    void geocodeAndOpen(record);
  }

  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.tiles}>
      <SavedHeading title="SAVED ADDRESS" />
      {isLoading ? <Waiting /> : null}
      {records.map((record, place) => (
        <ComponentAddressTile
          key={record.shopify_address_id}
          item={record}
          place={place}
          selectedAddressId={chosen.shopify_address_id}
          setSelectedAddressId={stayOpen}
          deletingAddress={deletingAddress}
          onDeletePress={deleteAddress}
          onEditPress={() => leaveFromHome(props, () => editAddress(record, {isTracked: false}))}
          onClickConfirm={confirm}
        />
      ))}
    </ScrollView>
  );
}

function AddAddressSection(props: Props) {
  function handleButtonPress() {
    // The title of the button and this branch hang on the same prop, so they must change together.
    // A guest is sent to the login page and the from-home flag is left alone.
    if (props.isUserLoggedIn) return leaveFromHome(props, startNewAddress);
    props.closeModal();
    void handleAction({action: 'OPEN_LOGIN_PAGE'});
  }
  return (
    <ButtonOrPin pinTitle="Enter Pin Code" onPin={() => goOnToPin(props, 700)}>
      <MainButton
        title={props.isUserLoggedIn ? 'Add a new address' : 'Login to see your addresses'}
        icon="plus"
        onPress={handleButtonPress}
      />
    </ButtonOrPin>
  );
}

/** A saved record, a new address on the map, or a bare pincode. */
export function AddresViewModal(props: Props) {
  return (
    <>
      <BotttomSheetHeader onClose={props.closeModal} />
      {props.isUserLoggedIn && props.hasAddresses ? (
        <>
          <View style={look.divider} />
          <AddOrPin
            addTitle="Add a new address"
            onAdd={() => leaveFromHome(props, startNewAddress)}
            pinTitle="Enter Pin Code"
            onPin={() => goOnToPin(props, 500)}
          />
          <ShowAddressListComponent {...props} />
        </>
      ) : (
        <AddAddressSection {...props} />
      )}
    </>
  );
}

/**
 * The list has a fixed height, so many records scroll inside the sheet instead of stretching it.
 */
const styles = StyleSheet.create({
  list: {height: 440},
  tiles: {gap: 14, paddingHorizontal: spacing.md, paddingBottom: 70},
});
