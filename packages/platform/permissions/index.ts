import {Platform} from 'react-native';
import {
  check,
  checkMultiple,
  checkNotifications,
  PERMISSIONS,
  type Permission,
  requestMultiple,
  requestNotifications,
} from 'react-native-permissions';
import {answerOr} from './lost-answers';
import {afterOpenQuestions} from './one-by-one';
import type {PermissionAnswers, PermissionName, PermissionState} from './types';

export type {PermissionAnswers, PermissionName, PermissionState} from './types';

/** Notifications are asked for in a way of their own; Android has no question about tracking. */
function permissionsOf(name: PermissionName): Permission[] {
  const {ANDROID, IOS} = PERMISSIONS;
  const known: Partial<Record<PermissionName, Permission[]>> =
    Platform.OS === 'android'
      ? {
          // Some phones with Android 12 pass over a question for the exact position alone.
          location: [ANDROID.ACCESS_FINE_LOCATION, ANDROID.ACCESS_COARSE_LOCATION],
          camera: [ANDROID.CAMERA],
          microphone: [ANDROID.RECORD_AUDIO],
          speech: [ANDROID.RECORD_AUDIO],
        }
      : {
          location: [IOS.LOCATION_WHEN_IN_USE],
          camera: [IOS.CAMERA],
          microphone: [IOS.MICROPHONE],
          speech: [IOS.SPEECH_RECOGNITION],
          tracking: [IOS.APP_TRACKING_TRANSPARENCY],
        };
  return known[name] ?? [];
}

/** An owner who allows only the rough position has allowed a position. */
const eitherOf = (states: PermissionState[]): PermissionState =>
  states.find((state) => state === 'granted') ?? states[0] ?? 'unavailable';

export async function checkPermission(name: PermissionName): Promise<PermissionState> {
  if (name === 'notifications') return (await checkNotifications()).status;
  return eitherOf(await Promise.all(permissionsOf(name).map(check)));
}

export function requestPermissions(names: PermissionName[]): Promise<PermissionAnswers> {
  return afterOpenQuestions(async () => {
    const permissions = [...new Set(names.flatMap(permissionsOf))];
    const noted = () => checkMultiple(permissions);
    const states = permissions.length > 0 ? await answerOr(noted, requestMultiple(permissions)) : undefined;
    const answers: PermissionAnswers = {};
    for (const name of names) answers[name] = eitherOf(permissionsOf(name).flatMap((permission) => states?.[permission] ?? []));
    // No 'badge': nothing would take the number off the app's icon again.
    if (names.includes('notifications'))
      answers.notifications = (await answerOr(checkNotifications, requestNotifications(['alert', 'sound']))).status;
    return answers;
  });
}

/** For a page in a web view. iOS asks by itself, at the moment at which the page wants to know. */
export async function askForLocation(): Promise<void> {
  if (Platform.OS === 'android' && (await checkPermission('location')) !== 'granted') await requestPermissions(['location']);
}
