/*
 * Draws the map step of the address flow and turns the place under a fixed pin into a saved
 * address. The object from `usePin` is shared by the map, the footer and the loader. Confirming
 * asks it for the place, which is either saved at once, when the params carry a typed form, or
 * kept in state for the details sheet. Both ways end in the same `save`, so they share one busy
 * flag, one toast and one memory of success.
 */
import {useEffect, useRef, useState} from 'react';
import {whileSameCustomer} from '#/commerce/customer/same-customer';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useWindowSize} from '#/platform/device';
import {MapView, Marker} from '#/platform/map';
import {useIsFocused} from '#/platform/navigation';
import {useTimer} from '#/platform/time';
import {Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {ThemeSheet} from '../../design/theme-sheet';
import {ComponentAddressBottomSheet} from '../details/details-sheet';
import {getCurrentLocation, switchLocationOn} from '../location/position';
import {useLocationPermission} from '../location/use-location-permission';
import {type AddressFlowParams, flowParamsOf, openFlowPage} from '../map-flow/pages';
import {useAddressPageStore} from '../map-flow/stores';
import {ComponentAddressFooter} from '../parts/footer';
import {ComponentHeader} from '../parts/header';
import {Loader} from '../parts/loader';
import {ComponentLocationDisabled} from '../parts/location-disabled';
import {LocationStepsDialog} from '../parts/location-steps';
import {ComponentDisableSearchBar} from '../parts/search-bar';
import {CustomToast, WhiteTick} from '../parts/toast';
import {PinPicture, PulsingDot} from './markers';
import {type Save, sendSave, sheetSave, typedSave} from './save';
import {SMALL_MAP_SHARE, styles} from './styles';
import {useDevicePosition} from './use-device-position';
import {type MapPageParams, useFirstPlace} from './use-first-place';
import {type Pin, type Place, usePin} from './use-pin';

const MARKER = {title: 'Marker', description: 'This is a marker'};

/** A phone may look for its position for most of a minute. Under the loader there is no way back, and none to the search. */
const LONGEST_LOADER = 5000;

function useIsPatient(): boolean {
  const [isPatient, setPatient] = useState(true);
  const after = useTimer();
  // After five seconds the flag turns false for good, as nothing sets it back. `void` drops what
  // `after` returns, so React does not take it for a cleanup.
  useEffect(() => void after(LONGEST_LOADER, () => setPatient(false)), [after]);
  return isPatient;
}

/** One save at a time, and none after a success: the page stays a moment longer. */
function useSave(flow: AddressFlowParams, closeSheet: () => void) {
  const [savingAddress, oneAtATime] = useBusy();
  const [toast, setToast] = useState<string>();
  // A ref rather than state, so that a `save` kept from an earlier drawing still reads the newest
  // value.
  const isSaved = useRef(false);
  const save = (wanted: Save) =>
    oneAtATime(async () => {
      // Once this is true, `||=` no longer evaluates its right side, so a further press sends
      // nothing. A failed save leaves it false, and the next press sends again.
      isSaved.current ||= await sendSave(wanted, flow, setToast);
      // After a failure the sheet stays open, so that the shopper can correct the entries and
      // retry.
      if (isSaved.current) closeSheet();
    });
  return {savingAddress, save, toast, hideToast: () => setToast(undefined)};
}

interface MapProps {
  pin: Pin;
  /** The place whose details are being typed. */
  confirmed?: Place;
  isVetVisit?: boolean;
  showsDevice: boolean;
}

/**
 * While a place is being chosen, the pin is a view laid over the map that lets touches through.
 * Once `confirmed` is given, it becomes a marker at those coordinates and so stays on the place
 * when the map shrinks: in a window 800 high to 360, or to 320 on iOS.
 */
function PinnedMap({pin, confirmed, isVetVisit, showsDevice}: MapProps) {
  const {height} = useWindowSize();
  const devicePosition = useDevicePosition(showsDevice);
  // Must stay below the hooks, which React needs in the same order at each drawing. Without a
  // region the map has nowhere to open.
  if (!pin.pageRegion) return null;
  return (
    <>
      <MapView
        handle={pin.map}
        initialRegion={pin.pageRegion}
        onRegion={pin.onRegion}
        style={[styles.map, confirmed && {height: height * SMALL_MAP_SHARE}]}
      >
        {confirmed ? (
          <Marker at={confirmed.at} {...MARKER}>
            <PinPicture isVetVisit={isVetVisit} />
          </Marker>
        ) : null}
        {devicePosition && !confirmed ? (
          <Marker at={devicePosition} {...MARKER}>
            <PulsingDot />
          </Marker>
        ) : null}
      </MapView>
      {confirmed ? null : (
        <View pointerEvents="none" style={styles.markerFixed}>
          <PinPicture isVetVisit={isVetVisit} canMove />
        </View>
      )}
    </>
  );
}

/** The shopper moves the map under a fixed pin, confirms the place, and completes the address in a sheet. */
export default function AddressPage({currentAction, onAction}: BlockViewProps) {
  const flow = flowParamsOf(currentAction);
  // The flow's values are spread last, so they win over raw params of the same name.
  const params: MapPageParams = {...currentAction?.params, ...flow};
  const searchParams = {isWeb: flow.isWeb, onSuccess: flow.onSuccess, isEdit: flow.isEdit};
  const address = useAddressPageStore((state) => state.address);
  const edited = useAddressPageStore((state) => state.editInGlobalAddressData);
  // Kept apart from `showsSheet`: closing the sheet leaves the place set, so the sheet stays
  // mounted and only turns invisible, while the map becomes movable again.
  const [confirmed, setConfirmed] = useState<Place>();
  const [showsSheet, setShowsSheet] = useState(false);
  const closeSheet = () => setShowsSheet(false);
  const pin = usePin(showsSheet);
  const permission = useLocationPermission({asksAgain: false});
  const {savingAddress, save, toast, hideToast} = useSave(flow, closeSheet);
  const isFocused = useIsFocused();
  const isPatient = useIsPatient();
  useEffect(() => trackBoth('screen_view', {content_group: 'Map'}), []);
  useFirstPlace(pin, params);

  const onSearchPress = () => void openFlowPage('ScreenSearchAddress', searchParams);

  async function onUseCurrentLocationPress() {
    // Taken before the first wait, so that it belongs to the map as it stood at the press. A
    // position that arrives after the shopper has moved the map then does not pull the pin back.
    const moveTo = pin.laterMove();
    if (await switchLocationOn()) await getCurrentLocation(moveTo);
  }

  async function onConfirmLocationPress() {
    trackBoth('confirm_address_location');
    // Built before the wait, because `typedSave` reads the edited record and the wish for the
    // order from the store at once. Without a typed form this is undefined, and the sheet opens
    // instead.
    const saveAt = params.manualFormData && typedSave(params.manualFormData);
    const place = await whileSameCustomer(() => pin.placeUnderPin());
    // Another customer has signed in meanwhile, so the place is dropped without a word.
    if (place === 'outdated') return;
    // Nothing has been set yet, so the page stays as it was and the button can be pressed again.
    if (place === 'failed') return tell(handleAction, SOMETHING_WENT_WRONG);
    if (saveAt) return save(saveAt(place));
    setConfirmed(place);
    setShowsSheet(true);
  }

  // The footer shows a search until the pin has its first answer, however long that takes, whereas
  // the loader gives up after `LONGEST_LOADER` and leaves the search bar within reach.
  return (
    <View style={styles.page}>
      <PinnedMap
        pin={pin}
        confirmed={showsSheet ? confirmed : undefined}
        isVetVisit={flow.isWeb}
        showsDevice={permission.isAllowed}
      />
      <View style={styles.headerContainer}>
        <ComponentHeader
          title={params.headerTitle ?? 'Select delivery location'}
          onBackPress={() => onAction({action: 'GO_BACK'})}
        />
      </View>
      {showsSheet ? null : (
        <View pointerEvents="box-none" style={styles.searchBarContainer}>
          <Touchable accessibilityRole="button" activeOpacity={0.9} onPress={onSearchPress}>
            <ComponentDisableSearchBar />
          </Touchable>
          {permission.isRefused ? (
            <ComponentLocationDisabled title="Use current location" onPressEnable={permission.enable} />
          ) : null}
        </View>
      )}
      <View pointerEvents="box-none" style={styles.footer}>
        <ComponentAddressFooter
          addressTitle={address.mainText}
          addressSubTitle={address.secondaryText}
          searchInAddress={pin.searchInAddress || !pin.hasAnswer}
          buttonTitle={params.buttonTitle ?? 'Confirm location'}
          savingAddress={savingAddress}
          hideCurrentLocationButton={params.hideCurrentLocationButton}
          onChangePress={onSearchPress}
          onPress={onConfirmLocationPress}
          onPressUserCurrentLocation={onUseCurrentLocationPress}
        />
      </View>
      {confirmed ? (
        <ThemeSheet visible={showsSheet} onClose={closeSheet} name="Enter complete address" closeButton="none" backdrop={0}>
          <ComponentAddressBottomSheet
            onSaveAddressPress={(values) => save(sheetSave(values, confirmed, flow.addressId))}
            closeBottomSheet={closeSheet}
            savingAddress={savingAddress}
            editingAddressData={edited}
            isPincodeNull={!confirmed.details.pincode}
            searchParams={searchParams}
          />
        </ThemeSheet>
      ) : null}
      <LocationStepsDialog {...permission.steps} />
      <Loader show={isFocused && !pin.hasAnswer && isPatient} />
      <CustomToast visible={Boolean(toast)} message={toast} Icon={WhiteTick} type="success" onHide={hideToast} />
    </View>
  );
}
