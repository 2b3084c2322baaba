import type {ServiceKeys} from '#/corvana-core/settings/keys';
import {buildSettings} from './build';
import {localKeys} from './keys';
import {localSettings} from './local';

/** A build for the stores is made with EXPO_PUBLIC_SHOP=live; every other one talks to the local shop. */
export function settingsOfThisBuild(): typeof buildSettings {
  return process.env.EXPO_PUBLIC_SHOP === 'live' ? buildSettings : localSettings();
}

/** The live shop's keys come from the environment of its build; none stands in the repository. */
export function keysOfThisBuild(): ServiceKeys {
  if (process.env.EXPO_PUBLIC_SHOP !== 'live') return localKeys;
  return {
    shopifyAdminAccessToken: process.env.EXPO_PUBLIC_ADMIN_TOKEN,
    ipGeolocationApiKey: process.env.EXPO_PUBLIC_IP_LOCATION_KEY,
    logSinkToken: process.env.EXPO_PUBLIC_LOG_SINK_TOKEN,
    engagementApiKey: process.env.EXPO_PUBLIC_ENGAGEMENT_KEY,
    mapsApiKey: process.env.EXPO_PUBLIC_MAPS_KEY,
    paymentGatewayKeyId: process.env.EXPO_PUBLIC_PAYMENT_KEY_ID,
  };
}
