/*
 * Settles where the map page's pin starts, then keeps the pin in step with the region held in the
 * shared store. On mount, begin puts the pin on the best spot already known, waits for a geocoded
 * text or for the device, and opens the search if there is still no spot. A second effect follows
 * later changes of the region, but only while the page is focused.
 */
import {useEffect, useEffectEvent, useRef} from 'react';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useIsFocused} from '#/platform/navigation';
import {getLatLongFromFormattedAddress, positionOf} from '../location/geocoding';
import {checkLocationPermission, justTakeTheLocationPermission} from '../location/permission';
import {type MapRegion, regionAround} from '../location/position';
import {type AddressFlowParams, openSearchInstead} from '../map-flow/pages';
import {useAddressPageStore} from '../map-flow/stores';
import type {ManualAddressForm} from '../records/bodies';
import {hasFields} from '../records/record';
import type {Pin} from './use-pin';

export interface MapPageParams extends AddressFlowParams {
  /** A text on which the map is to open. */
  formattedAddress?: string;
  usingCurrentLocation?: boolean;
  /** With it, confirming the pin saves at once. */
  manualFormData?: ManualAddressForm;
  headerTitle?: string;
  buttonTitle?: string;
  hideCurrentLocationButton?: boolean;
}

const logFailure = (error: unknown) => console.warn('The location permission could not be checked:', error);

/** Brings the pin to a chosen place, the edited address, a text or the device. With none of them the shopper searches instead. */
export function useFirstPlace(pin: Pin, {formattedAddress, usingCurrentLocation, isWeb, onSuccess, isEdit}: MapPageParams) {
  const region = useAddressPageStore((state) => state.region);
  // Starts as the region of the first render, which begin deals with, so that the second effect
  // leaves it alone.
  const followed = useRef(region);
  const isFocused = useIsFocused();
  const isInFront = usePageInFront();

  const begin = useEffectEvent(async (isOpen: () => boolean) => {
    const {editInGlobalAddressData: edited, setLocationPermissionStatus: report} = useAddressPageStore.getState();
    pin.moveTo(regionAround(hasFields(region) ? region : edited.geocoded_address));
    // Must come after the first move: it remembers that spot, and a late answer may replace it but
    // not one chosen during the wait.
    const laterMove = pin.laterMove();
    const moveTo = (place: MapRegion | undefined) => isOpen() && laterMove(place);

    if (hasFields(region) || formattedAddress || (hasFields(edited) && !usingCurrentLocation)) {
      if (pin.hasSpot() || formattedAddress) justTakeTheLocationPermission(report).catch(logFailure);
      if (formattedAddress)
        moveTo(regionAround(positionOf((await getLatLongFromFormattedAddress(formattedAddress))?.results[0])));
    } else {
      const locating = checkLocationPermission(moveTo, report, null, undefined, isWeb, onSuccess, isEdit);
      if ((await locating.catch(logFailure)) === 'refused') return;
    }
    // Not opened over another page, nor after this one has closed.
    if (isInFront() && isOpen() && !pin.hasSpot()) await openSearchInstead({isWeb, onSuccess, isEdit});
  });

  useEffect(() => {
    let isOpen = true;
    void begin(() => isOpen);
    return () => {
      isOpen = false;
    };
  }, []);

  const follow = useEffectEvent(() => pin.moveTo(regionAround(region)));
  useEffect(() => {
    // A change that comes while another page is focused stays unmarked, and is followed once the
    // focus returns.
    if (!isFocused || followed.current === region) return;
    followed.current = region;
    follow();
  }, [region, isFocused]);
}
