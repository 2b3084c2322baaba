import {
  Accuracy,
  enableNetworkProviderAsync,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
} from 'expo-location';
import {Platform} from 'react-native';
import type {Position, PositionOptions} from './types';

export type {Position, PositionOptions, Region} from './types';

async function locate({maxAge}: PositionOptions): Promise<Position> {
  const {coords} =
    (await getLastKnownPositionAsync({maxAge})) ??
    (await getCurrentPositionAsync({accuracy: Accuracy.Balanced, mayShowUserSettingsDialog: false}));
  return {latitude: coords.latitude, longitude: coords.longitude};
}

/** The library would wait for ever, so it is raced against the time allowed. */
export function currentPosition(options: PositionOptions): Promise<Position> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The position was not found in time')), options.timeout);
    locate(options)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}

/** Android asks the shopper to switch location on when it is off; a refusal rejects. iOS has no such question. */
export async function requestLocationService(): Promise<void> {
  if (Platform.OS === 'android' && !(await hasServicesEnabledAsync())) await enableNetworkProviderAsync();
}
