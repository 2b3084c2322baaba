/*
 * Plays several starts of the app against mocked native modules. What one start puts into the
 * device store decides whether the next one offers the same version again.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {deviceStore} from '#/platform/storage';

/**
 * Hoisted, because the mock factories run before the rest of this file. They read the fields at
 * each call, so a test sets the outcome by assigning to them.
 */
const phone = vi.hoisted(() => ({OS: 'ios', storeVersion: '2.1.0', hasStarted: true}));
vi.mock('react-native', () => ({Platform: phone}));
vi.mock('expo-in-app-updates', () => ({
  checkForUpdate: async () => ({updateAvailable: true, storeVersion: phone.storeVersion}),
  startUpdate: async () => phone.hasStarted,
}));

beforeEach(() => deviceStore.remove('app-update.offered'));

/** Each start loads the phones' files anew. */
async function isOfferedAtStart({besideOverlay = false} = {}): Promise<boolean> {
  vi.resetModules();
  // Has to follow the reset: the update code then imports the same fresh layers and finds the
  // overlay on top.
  if (besideOverlay) (await import('#/platform/overlays/layers')).openLayer({name: 'overlay'});
  const file = './index.ts';
  const {needsUpdate, startFlexibleUpdate}: typeof import('./index') = await import(/* @vite-ignore */ file);
  return (await needsUpdate()) && startFlexibleUpdate();
}

test("an iPhone opens the store's page once for each version, and again where it has not come up", async () => {
  phone.hasStarted = false;
  expect(await isOfferedAtStart()).toBe(false);
  phone.hasStarted = true;
  // Refused before the store's page is asked for, so nothing is remembered and the next start
  // still offers 2.1.0.
  expect(await isOfferedAtStart({besideOverlay: true})).toBe(false);
  expect([await isOfferedAtStart(), await isOfferedAtStart()]).toEqual([true, false]);
  phone.storeVersion = '2.2.0';
  expect(await isOfferedAtStart()).toBe(true);
});
