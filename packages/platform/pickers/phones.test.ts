/*
 * Checks which error `takePhoto` throws when the camera is not granted, with both Expo pickers
 * replaced by fakes.
 */
import {expect, test, vi} from 'vitest';
import {CameraRefused} from './types';

const {requestCameraPermissionsAsync} = vi.hoisted(() => ({requestCameraPermissionsAsync: vi.fn()}));
vi.mock('expo-document-picker', () => ({}));
vi.mock('expo-image-picker', () => ({
  requestCameraPermissionsAsync,
  launchCameraAsync: async () => ({assets: [{uri: 'file:///rx.jpg'}]}),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));

// Tests take the browser's file unless the phones' is named in full.
const file = './index.ts';
const {takePhoto}: typeof import('./index') = await import(/* @vite-ignore */ file);

test('a camera that was refused for good is told from one that may be asked for again', async () => {
  // Folds both endings into one value: the photo's address, or whether the failure is a
  // `CameraRefused`.
  const answer = (granted: boolean, canAskAgain: boolean) => {
    requestCameraPermissionsAsync.mockResolvedValue({granted, canAskAgain});
    return takePhoto().then(
      ([photo]) => photo?.uri,
      (failure) => failure instanceof CameraRefused,
    );
  };
  // Awaited in turn, since the three cases set the same mock. Only a refusal with `canAskAgain`
  // false gives `CameraRefused`; the other is a plain `Error`.
  expect([await answer(true, true), await answer(false, true), await answer(false, false)]).toEqual([
    'file:///rx.jpg',
    false,
    true,
  ]);
});
