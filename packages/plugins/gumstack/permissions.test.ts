/*
 * Runs askForCameraAndMicrophone against mocked permissions and a mocked alert. A row holds the
 * states of camera and microphone, the microphone's answer to a request, the names that should be
 * asked for and the alert, if one is due.
 */
import {expect, test, vi} from 'vitest';
import {showAlert} from '#/platform/overlays';
import {checkPermission, type PermissionState, requestPermissions} from '#/platform/permissions';
import {askForCameraAndMicrophone} from './permissions';

vi.mock('#/platform/permissions', () => ({checkPermission: vi.fn(), requestPermissions: vi.fn()}));
vi.mock('#/platform/overlays', () => ({showAlert: vi.fn()}));

test.each<[PermissionState, PermissionState, PermissionState, string[], string?]>([
  ['granted', 'limited', 'denied', []],
  ['unavailable', 'blocked', 'denied', [], 'Hardware to support video calls is not available'],
  ['denied', 'blocked', 'denied', [], 'Permission to access hardware was blocked, please grant manually'],
  ['denied', 'denied', 'granted', ['camera', 'microphone']],
  ['denied', 'denied', 'blocked', ['camera', 'microphone'], 'One of the permissions was not granted'],
  ['granted', 'denied', 'denied', ['microphone'], 'Permission not granted'],
])('camera %s, microphone %s and then %s: asks for %j', async (camera, microphone, answer, asked, alert = undefined) => {
  // The rows share the mocks, so the calls of the row before must be forgotten.
  vi.resetAllMocks();
  vi.mocked(checkPermission).mockImplementation(async (name) => (name === 'camera' ? camera : microphone));
  vi.mocked(requestPermissions).mockResolvedValue({camera: 'granted', microphone: answer});
  await askForCameraAndMicrophone();
  // The one argument of a call is itself a list, so [[['camera', 'microphone']]] flattens to the
  // two names, and no call at all gives [].
  expect(vi.mocked(requestPermissions).mock.calls.flat(2)).toEqual(asked);
  expect(vi.mocked(showAlert).mock.calls).toEqual(alert ? [['Error', alert]] : []);
});
