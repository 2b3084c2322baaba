import {buildSettings} from './build';
import {localSettings} from './local';

/** A build for the stores is made with EXPO_PUBLIC_SHOP=live; every other one talks to the local shop. */
export function settingsOfThisBuild(): typeof buildSettings {
  return process.env.EXPO_PUBLIC_SHOP === 'live' ? buildSettings : localSettings();
}
