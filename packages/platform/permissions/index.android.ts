import {PermissionsAndroid} from 'react-native';

/** Asks for the precise place of the phone, unless the app may know it already. */
export async function askForLocation(): Promise<void> {
  const precise = PermissionsAndroid.PERMISSIONS.ACCESS_FINE_LOCATION;
  if (!(await PermissionsAndroid.check(precise))) await PermissionsAndroid.request(precise);
}
