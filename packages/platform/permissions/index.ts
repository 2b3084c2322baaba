import {Platform} from 'react-native';
import {
  check,
  checkNotifications,
  PERMISSIONS,
  type Permission,
  requestMultiple,
  requestNotifications,
} from 'react-native-permissions';
import {afterOpenQuestions} from './one-by-one';
import type {PermissionAnswers, PermissionName, PermissionState} from './types';

export type {PermissionAnswers, PermissionName, PermissionState} from './types';

/** Notifications are asked for in a way of their own; Android has no question about tracking. */
function permissionOf(name: PermissionName): Permission | undefined {
  const {ANDROID, IOS} = PERMISSIONS;
  const known: Partial<Record<PermissionName, Permission>> =
    Platform.OS === 'android'
      ? {
          location: ANDROID.ACCESS_FINE_LOCATION,
          camera: ANDROID.CAMERA,
          microphone: ANDROID.RECORD_AUDIO,
          speech: ANDROID.RECORD_AUDIO,
        }
      : {
          location: IOS.LOCATION_WHEN_IN_USE,
          camera: IOS.CAMERA,
          microphone: IOS.MICROPHONE,
          speech: IOS.SPEECH_RECOGNITION,
          tracking: IOS.APP_TRACKING_TRANSPARENCY,
        };
  return known[name];
}

export async function checkPermission(name: PermissionName): Promise<PermissionState> {
  if (name === 'notifications') return (await checkNotifications()).status;
  const permission = permissionOf(name);
  return permission ? check(permission) : 'unavailable';
}

export function requestPermissions(names: PermissionName[]): Promise<PermissionAnswers> {
  return afterOpenQuestions(async () => {
    const permissions = [...new Set(names.flatMap((name) => permissionOf(name) ?? []))];
    const states = permissions.length > 0 ? await requestMultiple(permissions) : undefined;
    const answers: PermissionAnswers = {};
    for (const name of names) {
      const permission = permissionOf(name);
      answers[name] = (permission && states?.[permission]) ?? 'unavailable';
    }
    if (names.includes('notifications')) answers.notifications = (await requestNotifications(['alert', 'badge', 'sound'])).status;
    return answers;
  });
}

/** For a page in a web view. iOS asks by itself, at the moment at which the page wants to know. */
export async function askForLocation(): Promise<void> {
  if (Platform.OS === 'android' && (await checkPermission('location')) !== 'granted') await requestPermissions(['location']);
}
