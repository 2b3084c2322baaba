/*
 * Checks what the app reports about its installation: new installs, updates, push tokens and
 * customers. The tracking is registered once and listens for events; each test emits 'app-load' or
 * sets a user, and the listeners below collect what goes out. Local storage carries the memory
 * from one start to the next within a test and is emptied before each test.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {emitEvent, onEvent, setCorvanaUser} from '#/corvana-core/hooks/events';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {setBrowserOs} from '#/platform/device';
import {connectPush} from '#/platform/push';
import {resetSdks} from '#/platform/sdk';
import {pause} from '#/platform/time';
import {getCorvanaInstallId, registerInstallTracking} from './installs';

registerInstallTracking();

/** All that has gone out, in order. */
let reports: [name: string, content: unknown][] = [];
for (const channel of ['analytics-event-v2', 'analytics-system-event']) {
  onEvent(channel, (name: string, parameters: unknown) => reports.push([name, parameters]));
}
// Token events carry just the token, while the analytics channels above send a name with its
// parameters.
for (const name of ['on_fcm_token', 'on_fcm_token_change', 'on_apns_token']) {
  onEvent(name, (token: string) => reports.push([name, token]));
}

/**
 * Plays one start of the app and returns its reports. Passing undefined would bring in the default
 * config, so the case without a record emits the event itself.
 */
async function start(version: string, config: object | undefined = {projectId: '1001'}) {
  reports = [];
  adoptBuildConfig({app_version: version});
  emitEvent('app-load', config);
  // Both token events begin with 'on_fcm', so a changed token and an unchanged one end the wait
  // alike.
  await vi.waitFor(() => expect(reports.some(([name]) => name.startsWith('on_fcm'))).toBe(true));
  // Analytics waits for running interactions.
  await pause(40);
  return reports;
}
/**
 * Sorted, because the order of the reports is not part of these checks; a report sent twice would
 * still show up.
 */
const names = () => reports.map(([name]) => name).sort();

beforeEach(() => {
  localStorage.clear();
  connectPush(() => ({token: async () => 'phone-1'}));
});
afterEach(() => {
  resetSdks();
  setBrowserOs('web');
  vi.restoreAllMocks();
});

test('a new install, the same again, and an update are told apart; the install keeps its id', async () => {
  await start('1.0');
  const uuid = await getCorvanaInstallId();
  expect(uuid).toBeTruthy();
  expect(Object.fromEntries(reports)).toMatchObject({
    app_installed: {version: '1.0'},
    'app-install': {projectId: '1001'},
    on_fcm_token_change: 'phone-1',
    'update-fcm': {uuid, fcm_token: 'phone-1', projectId: '1001'},
  });
  expect(names()).toEqual(['app-install', 'app_installed', 'on_fcm_token_change', 'update-fcm']);

  // Same version and same token: only the plain token event remains, with no install and no
  // update.
  expect(await start('1.0')).toEqual([['on_fcm_token', 'phone-1']]);

  await start('1.1');
  expect(reports).toContainEqual(['app_updated', expect.objectContaining({version: '1.1', old_version: '1.0'})]);
  expect(names()).toEqual(['app_updated', 'on_fcm_token']);
  expect(await getCorvanaInstallId()).toBe(uuid);
});

test('a shop that could not be loaded is an install all the same; without any record nothing is reported', async () => {
  await start('1.0', {status: 'error'});
  expect(reports).toContainEqual(['app-install', expect.objectContaining({projectId: undefined})]);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  reports = [];
  emitEvent('app-load');
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith('### reaching error', expect.anything()));
  expect(reports).toEqual([]);
});

// The last start reports 'on_fcm_token' and not a change, which shows that the failed request in
// between left the stored 'phone-1' in place.
test('a push service that does not answer keeps the last token', async () => {
  await start('1.0');
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  connectPush(() => ({token: () => Promise.reject(new Error('offline'))}));
  emitEvent('app-load', {});
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith('### updateFcmToken error', expect.anything()));
  connectPush(() => ({token: async () => 'phone-1'}));
  expect(await start('1.0')).toEqual([['on_fcm_token', 'phone-1']]);
});

test('iOS is asked for its own token until there is one, by one question at a time, and only then the push service', async () => {
  setBrowserOs('ios');
  // The first answer is null and the next a token. Two loads asking separately would need more
  // than the two calls expected below.
  const appleToken = vi.fn().mockResolvedValueOnce(null).mockResolvedValue('apple-1');
  connectPush(() => ({token: async () => 'phone-1', appleToken}));
  reports = [];
  for (const _ of ['start', 'another']) emitEvent('app-load', {projectId: '1001'});
  // The longer limit leaves time for the question to be asked again after the null.
  await vi.waitFor(() => expect(reports).toContainEqual(['on_fcm_token_change', 'phone-1']), 2000);
  expect(reports.map(([name]) => name).find((name) => /_token/.test(name))).toBe('on_apns_token');
  expect(appleToken).toHaveBeenCalledTimes(2);
});

// The phone number is given but must not be in the report, since the comparison allows no further
// fields.
test('a customer is reported with the install', async () => {
  await start('1.0');
  appConfig.set({projectId: '1001'});
  setCorvanaUser({id: 7, email: 'a@b.example', phone: '1'});
  const uuid = await getCorvanaInstallId();
  await vi.waitFor(() =>
    expect(reports).toContainEqual(['update-user', {uuid, user_id: 7, user_email: 'a@b.example', projectId: '1001'}]),
  );
});
