import {appSettings} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isSignedIn} from '#/corvana-core/state/user';
import type {AppStorageState} from '#/corvana-core/types';
import {navigationRef} from '#/platform/navigation';
import {pause} from '#/platform/time';

/** Whether the app opens with its welcome page. A build that insists on signing in ends there until someone has. */
export function isOnboardingDue({user, onboardingComplete}: Pick<AppStorageState, 'user' | 'onboardingComplete'>): boolean {
  const isOn = appSettings.getExtensionOptionAsBoolean;
  if (!isOn('app-settings', 'enable_onboarding_screen')) return false;
  if (isOn('app-settings', 'app_force_login', true)) return !isSignedIn(user);
  return !onboardingComplete && !isSignedIn(user);
}

const LOOKS = 100;

/** When the welcome page ends, the home screen takes its place only with the next draw; until then nothing can lead there. */
export async function untilHomeStands(): Promise<void> {
  const isBehind = () =>
    navigationRef.current?.getRootState?.()?.routeNames?.includes('OnboardingScreen') &&
    !isOnboardingDue(appStorageApi().getState());
  for (let look = 0; look < LOOKS && isBehind(); look++) await pause(20);
}
