import {expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';

const phone = vi.hoisted(() => ({OS: 'android', isAsking: false, asked: [] as string[][]}));
vi.mock('react-native', () => ({Platform: phone}));
vi.mock('react-native-permissions', () => ({
  PERMISSIONS: {ANDROID: {CAMERA: 'camera', RECORD_AUDIO: 'audio'}, IOS: {}},
  async requestMultiple(permissions: string[]) {
    if (phone.isAsking) throw new Error('A question is open');
    phone.isAsking = true;
    phone.asked.push(permissions);
    await pause(0);
    phone.isAsking = false;
    return {camera: 'blocked', audio: 'granted'};
  },
}));

test('Android is asked for each permission once, one request after another, and every name gets its answer', async () => {
  // Tests take the browser's file unless the phones' is named in full.
  const file = './index.ts';
  const {requestPermissions}: typeof import('./index') = await import(/* @vite-ignore */ file);
  const answers = await Promise.all([requestPermissions(['microphone', 'speech', 'tracking']), requestPermissions(['camera'])]);
  expect(answers).toEqual([{microphone: 'granted', speech: 'granted', tracking: 'unavailable'}, {camera: 'blocked'}]);
  expect(phone.asked).toEqual([['audio'], ['camera']]);
});
