import {useEffect, useState} from 'react';
import {onAppState} from '#/platform/app';
import {openAppSettings} from '#/platform/links';
import {useAddressPageStore} from '../map-flow/stores';
import {
  allowsLocation,
  checkIfLocationPermissionAvailable,
  isLocationRefused,
  requestAutorizationForLocation,
} from './permission';
import {switchLocationOn} from './position';

/** Notes the permission without asking for it. Nothing when the check fails. */
export async function refreshLocationPermission() {
  try {
    const state = await checkIfLocationPermissionAvailable();
    useAddressPageStore.getState().setLocationPermissionStatus(state);
    return state;
  } catch (error) {
    console.warn('The location permission could not be checked:', error);
    return undefined;
  }
}

/**
 * The permission for a screen, kept fresh when the shopper comes back from the system's settings, and what "Enable" does.
 * The map page has asked already when it opened, so it does not ask again.
 */
export function useLocationPermission({checksAtOnce = false, asksAgain = true} = {}) {
  const status = useAddressPageStore((state) => state.locationPermissionStatus);
  const [showsSteps, setShowsSteps] = useState(false);
  useEffect(() => {
    if (checksAtOnce) void refreshLocationPermission();
    return onAppState(() => void refreshLocationPermission());
  }, [checksAtOnce]);

  async function enable(): Promise<void> {
    if (!(await switchLocationOn())) return;
    if (status !== 'denied' || !asksAgain) return setShowsSteps(isLocationRefused(status));
    const answer = await requestAutorizationForLocation();
    if (answer) useAddressPageStore.getState().setLocationPermissionStatus(answer);
    setShowsSteps(answer === 'blocked');
  }

  const onClose = () => setShowsSteps(false);
  function onPressOpenSettings(): void {
    openAppSettings().catch((error) => console.warn('The settings did not open:', error));
    onClose();
  }

  return {
    isAllowed: allowsLocation(status),
    isRefused: isLocationRefused(status),
    enable,
    /** For `LocationStepsDialog`. */
    steps: {visible: showsSteps, onClose, onPressOpenSettings},
  };
}
