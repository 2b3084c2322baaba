import {appSettings} from '#/corvana-core/settings/build-config';
import {isSignedIn} from '#/corvana-core/state/user';
import type {AppStorageState} from '#/corvana-core/types';

/** Whether the app opens with its welcome page. A build that insists on signing in ends there until someone has. */
export function isOnboardingDue({user, onboardingComplete}: Pick<AppStorageState, 'user' | 'onboardingComplete'>): boolean {
  const isOn = appSettings.getExtensionOptionAsBoolean;
  if (!isOn('app-settings', 'enable_onboarding_screen')) return false;
  if (isOn('app-settings', 'app_force_login', true)) return !isSignedIn(user);
  return !onboardingComplete && !isSignedIn(user);
}
