import {afterOpenQuestions} from './one-by-one';
import type {PermissionAnswers, PermissionName, PermissionState} from './types';

export type {PermissionAnswers, PermissionName, PermissionState} from './types';

/** Browsers do not ask again once the shopper has refused. */
const states = {granted: 'granted', prompt: 'denied', default: 'denied', denied: 'blocked'} as const;

type Recorder = 'camera' | 'microphone';
const isRecorder = (name: PermissionName): name is Recorder => name === 'camera' || name === 'microphone';

async function checkRecorder(name: Recorder): Promise<PermissionState> {
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  if (!devices.some(({kind}) => kind === (name === 'camera' ? 'videoinput' : 'audioinput'))) return 'unavailable';
  // Some browsers do not know these two names, and tell only by asking.
  const status = await navigator.permissions?.query({name}).catch(() => undefined);
  return states[status?.state ?? 'prompt'];
}

/** A browser asks only when a recording begins, so one begins and ends at once. */
async function askForRecorder(name: Recorder): Promise<PermissionState> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia(name === 'camera' ? {video: true} : {audio: true});
    for (const track of stream.getTracks()) track.stop();
    return 'granted';
  } catch (error) {
    return (error as Error).name === 'NotAllowedError' ? checkRecorder(name) : 'unavailable';
  }
}

export async function checkPermission(name: PermissionName): Promise<PermissionState> {
  if (isRecorder(name)) return checkRecorder(name);
  if (name === 'notifications' && globalThis.Notification) return states[Notification.permission];
  if (name !== 'location' || !navigator.geolocation) return 'unavailable';
  // Older browsers do not tell without asking.
  return states[(await navigator.permissions?.query({name: 'geolocation'}))?.state ?? 'prompt'];
}

/** A browser asks only when the position is wanted. That it then finds none is no refusal. */
function askForPosition(): Promise<PermissionState> {
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve('granted'),
      ({code, PERMISSION_DENIED}) => {
        if (code !== PERMISSION_DENIED) return resolve('granted');
        // The question may only have been closed.
        checkPermission('location').then((state) => resolve(state === 'granted' ? 'blocked' : state), reject);
      },
      {maximumAge: Number.POSITIVE_INFINITY, timeout: 1000},
    );
  });
}

async function ask(name: PermissionName): Promise<PermissionState> {
  const state = await checkPermission(name);
  if (state !== 'denied') return state;
  if (isRecorder(name)) return askForRecorder(name);
  return name === 'location' ? askForPosition() : states[await Notification.requestPermission()];
}

export function requestPermissions(names: PermissionName[]): Promise<PermissionAnswers> {
  return afterOpenQuestions(async () => {
    const answers: PermissionAnswers = {};
    for (const name of new Set(names)) answers[name] = await ask(name);
    return answers;
  });
}

/** For a page in a web view. Browsers ask by themselves, at the moment at which the page wants to know. */
export async function askForLocation(): Promise<void> {}
