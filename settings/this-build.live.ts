import type {ServiceKeys} from '#/corvana-core/settings/keys';
import {buildSettings} from './build';

export const settingsOfThisBuild = (): typeof buildSettings => buildSettings;

/** They come from the environment of the build; none stands in the repository. The type lets none be forgotten. */
export const keysOfThisBuild = (): Record<keyof ServiceKeys, string | undefined> => ({
  shopifyAdminAccessToken: process.env.EXPO_PUBLIC_ADMIN_TOKEN,
  ipGeolocationApiKey: process.env.EXPO_PUBLIC_IP_LOCATION_KEY,
  logSinkToken: process.env.EXPO_PUBLIC_LOG_SINK_TOKEN,
  // Its SDK has no adapter.
  engagementApiKey: undefined,
  mapsApiKey: process.env.EXPO_PUBLIC_MAPS_KEY,
  paymentGatewayKeyId: process.env.EXPO_PUBLIC_PAYMENT_KEY_ID,
});
