import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {checkPermission, type PermissionState, requestPermissions} from '#/platform/permissions';
import {pause} from '#/platform/time';
import {type AddressFlowParams, openSearchInstead} from '../map-flow/pages';
import {getCurrentLocation, type MapReference, type RegionSetter} from './position';

export type LocationPermissionState = PermissionState;
type Report = (state: LocationPermissionState) => void;
type Flow = AddressFlowParams;

/** Phones take a moment after the shopper's yes before they know where they are. */
const PAUSE_AFTER_GRANT = 2000;

export const allowsLocation = (state: string | undefined): boolean => state === 'granted' || state === 'limited';
export const isLocationRefused = (state: string): boolean => state === 'denied' || state === 'blocked';
const mayBeAsked = (state: LocationPermissionState) => state === 'unavailable' || state === 'denied';

const ask = async () => (await requestPermissions(['location'])).location ?? 'unavailable';

/** Asks the shopper nothing. May reject. */
export const checkIfLocationPermissionAvailable = (): Promise<LocationPermissionState> => checkPermission('location');

export const requestAutorizationForLocation = (): Promise<LocationPermissionState | undefined> => ask().catch(() => undefined);

export async function justRequestLocationPermission(report: Report): Promise<LocationPermissionState> {
  const state = await ask().catch((error) => {
    console.warn('Permission request failed:', error);
    return 'denied' as const;
  });
  report(state);
  return state;
}

/** For a page that has a place to show already: it may ask, but moves no map and opens no page. */
export async function justTakeTheLocationPermission(report: Report): Promise<void> {
  const state = await checkIfLocationPermissionAvailable();
  report(state);
  if (mayBeAsked(state)) await justRequestLocationPermission(report);
}

/** How the search for the device's position has ended. After "refused" the search page has taken the caller's place. */
type Locating = 'found' | 'not-found' | 'refused';

const locate = async (...setters: Parameters<typeof getCurrentLocation>): Promise<Locating> =>
  (await getCurrentLocation(...setters)) ? 'found' : 'not-found';

export async function requestLocationPermission(
  setRegion: RegionSetter,
  report: Report,
  map?: MapReference,
  setSecond?: RegionSetter,
  isWeb?: Flow['isWeb'],
  isEdit?: Flow['isEdit'],
  onSuccess?: Flow['onSuccess'],
): Promise<Locating> {
  const isInFront = pageInFront();
  if (!allowsLocation(await justRequestLocationPermission(report))) {
    if (isInFront()) await openSearchInstead({isWeb, onSuccess, isEdit});
    return 'refused';
  }
  await pause(PAUSE_AFTER_GRANT);
  return locate(setRegion, map, setSecond);
}

/** For a page that wants the current position. Rejects when the permission cannot be checked. */
export async function checkLocationPermission(
  setRegion: RegionSetter,
  report: Report,
  map?: MapReference,
  setSecond?: RegionSetter,
  isWeb?: Flow['isWeb'],
  onSuccess?: Flow['onSuccess'],
  isEdit?: Flow['isEdit'],
): Promise<Locating> {
  const state = await checkIfLocationPermissionAvailable();
  report(state);
  if (mayBeAsked(state)) return requestLocationPermission(setRegion, report, map, setSecond, isWeb, isEdit, onSuccess);
  return allowsLocation(state) ? locate(setRegion, map, setSecond) : 'not-found';
}
