/*
 * Runs the two notification questions against prepared answers and checks the alert titles, the
 * ways taken and the returned boolean. The overlays module stays real except for showAlert, whose
 * recorded calls both tables read back. The first table answers through the app's push module, the
 * second through the Notification global.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {openAccountShop, waysTaken} from '#/commerce/customer/test-account';
import {showAlert} from '#/platform/overlays';
import {push} from '#/platform/push';
import {checkAndRequestPermissions, requestNotificationPermissions} from './shared';

vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

await openAccountShop();
const alerts = () => vi.mocked(showAlert).mock.calls;

beforeEach(() => {
  // The mock outlives a case, so titles from an earlier one would otherwise be counted again.
  vi.mocked(showAlert).mockClear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

test.each([
  ['provisional', [], ['OPEN_HOME']],
  ['denied', ['Permission Denied'], []],
  ['failure', ['Error'], []],
] as const)('the answer "%s" to the question about notifications', async (answer, titles, ways) => {
  // The rejection is created inside the call, so it cannot go unhandled before the tested code
  // awaits it.
  vi.spyOn(push, 'requestPermission').mockImplementation(async () =>
    answer === 'failure' ? Promise.reject(new Error('No')) : answer,
  );
  await requestNotificationPermissions();
  await vi.waitFor(() => expect(waysTaken()).toEqual(ways));
  expect(alerts().map(([title]) => title)).toEqual(titles);
});

test.each([
  ['granted', 'denied', true],
  ['default', 'granted', true],
  ['default', 'denied', false],
])('notifications that are "%s" and would be "%s" when asked for', async (permission, answer, isAllowed) => {
  vi.stubGlobal('Notification', {permission, requestPermission: async () => answer});
  expect(await checkAndRequestPermissions()).toBe(isAllowed);
  expect(alerts().map(([title]) => title)).toEqual(isAllowed ? [] : ['Enable Notifications']);
});
