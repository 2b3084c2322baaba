/*
 * Makes sure that a video call may use camera and microphone, and alerts the shopper with the
 * reason if it may not. The states are read first, and the phone is asked only for what is merely
 * denied.
 */
import {showAlert} from '#/platform/overlays';
import {checkPermission, type PermissionName, requestPermissions} from '#/platform/permissions';

const forCalls: PermissionName[] = ['camera', 'microphone'];

/** Asks for what may still be asked for; answers why no call is possible, if so. */
async function obstacle(): Promise<string | undefined> {
  const states = await Promise.all(forCalls.map((name) => checkPermission(name)));
  // One missing device rules the call out, so this comes before anything is requested.
  if (states.includes('unavailable')) return 'Hardware to support video calls is not available';
  if (states.includes('blocked')) return 'Permission to access hardware was blocked, please grant manually';
  // Promise.all keeps the order of its input, so a name and its state share an index.
  const denied = forCalls.filter((_, place) => states[place] === 'denied');
  if (denied.length === 0) return undefined;
  const answers = await requestPermissions(denied);
  if (denied.every((name) => answers[name] === 'granted')) return undefined;
  return denied.length > 1 ? 'One of the permissions was not granted' : 'Permission not granted';
}

export async function askForCameraAndMicrophone(): Promise<void> {
  try {
    const text = await obstacle();
    if (text) showAlert('Error', text);
  } catch (error) {
    console.error('The phone could not be asked for camera and microphone:', error);
  }
}
