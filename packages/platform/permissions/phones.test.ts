/*
 * Runs the Android side of the permission requests against a fake library. The fake notes each
 * list of permissions it is asked for and throws if a second question comes while one is open. Its
 * answers to a check and to a request differ on purpose, so an expected value also shows which of
 * the two it came from.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';

/**
 * Hoisted, because the mock factories run before the module's own constants exist.
 */
const phone = vi.hoisted(() => ({OS: 'android', isAsking: false, asked: [] as string[][]}));
vi.mock('react-native', () => ({Platform: phone}));
vi.mock('react-native-permissions', () => ({
  PERMISSIONS: {
    ANDROID: {CAMERA: 'camera', RECORD_AUDIO: 'audio', ACCESS_FINE_LOCATION: 'fine', ACCESS_COARSE_LOCATION: 'coarse'},
    IOS: {},
  },
  checkMultiple: async () => ({camera: 'granted'}),
  check: async (permission: string) => (permission === 'coarse' ? 'granted' : 'denied'),
  requestMultiple: vi.fn(async (permissions: string[]) => {
    if (phone.isAsking) throw new Error('A question is open');
    phone.isAsking = true;
    phone.asked.push(permissions);
    // Holds the question open for a turn, so that an overlapping request would meet the error
    // above.
    await pause(0);
    phone.isAsking = false;
    return {camera: 'blocked', audio: 'granted', fine: 'denied', coarse: 'granted'};
  }),
}));

// Tests take the browser's file unless the phones' is named in full.
const file = './index.ts';
const {checkPermission, requestPermissions}: typeof import('./index') = await import(/* @vite-ignore */ file);
beforeEach(() => {
  phone.asked = [];
});

test('Android is asked for each permission once, one request after another, and every name gets its answer', async () => {
  const answers = await Promise.all([requestPermissions(['microphone', 'speech', 'tracking']), requestPermissions(['camera'])]);
  // Microphone and speech share 'audio', which is asked for once and answers both. Tracking has no
  // Android permission, hence 'unavailable'.
  expect(answers).toEqual([{microphone: 'granted', speech: 'granted', tracking: 'unavailable'}, {camera: 'blocked'}]);
  expect(phone.asked).toEqual([['audio'], ['camera']]);
});

test('Android is asked for the exact and the rough position at once, and either will do', async () => {
  expect(await requestPermissions(['location'])).toEqual({location: 'granted'});
  expect(phone.asked).toEqual([['fine', 'coarse']]);
  expect([await checkPermission('location'), await checkPermission('camera')]).toEqual(['granted', 'denied']);
});

test('an answer that Android loses keeps no later question waiting: the phone has noted it', async () => {
  vi.useFakeTimers();
  const {requestMultiple} = await import('react-native-permissions');
  // This one call bypasses the fake, so `asked` stays empty while the microphone waits behind the
  // camera.
  vi.mocked(requestMultiple).mockReturnValueOnce(new Promise(() => {}));
  const answers = Promise.all([requestPermissions(['camera']), requestPermissions(['microphone'])]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(phone.asked).toEqual([]);
  document.dispatchEvent(new Event('visibilitychange'));
  // Past the 2000 ms of patience, with 100 ms left for the microphone's own question. The camera's
  // 'granted' comes from `checkMultiple`; a request would have said 'blocked'.
  await vi.advanceTimersByTimeAsync(2100);
  expect(await answers).toEqual([{camera: 'granted'}, {microphone: 'granted'}]);
  vi.useRealTimers();
});
