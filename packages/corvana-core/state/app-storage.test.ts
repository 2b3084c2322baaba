/*
 * Checks what the app storage keeps on the device and how it comes back in a later run. Each test
 * fills or reads `localStorage` directly and starts the app by importing the module anew. The
 * store reads its record asynchronously, so the tests wait for `loaded` before they judge the
 * state, and poll for writes.
 */
import {beforeEach, expect, test, vi} from 'vitest';

/** A new run of the app: modules start afresh, the device keeps what it has. */
async function startApp() {
  // Without this the import would return the module already loaded, with its old store, and no
  // restart would be tested.
  vi.resetModules();
  const {appStorageApi} = await import('./app-storage');
  return appStorageApi();
}

/**
 * Gives null while nothing has been written, hence the `?.` where a test polls for the first
 * write.
 */
const onDevice = () => JSON.parse(localStorage.getItem('app-Storage') ?? 'null');

beforeEach(() => localStorage.clear());

test('changes made before the stored record has been read are laid over it', async () => {
  const stored = {user: {id: '7'}, language: 'ar', settings: {theme: 'dark'}, shopifyCart: {id: 'cart', lines: {nodes: []}}};
  localStorage.setItem('app-Storage', JSON.stringify({state: stored, version: 0}));
  const storage = await startApp();
  storage.getState().setSettings('home_nav_type', 'tab');
  storage.getState().setkeyValue('refetchCart', 1);
  // Nothing has been awaited since the two changes, and the device must still hold the full old
  // record, not one made from the defaults.
  expect(onDevice().state).toEqual(stored);

  await storage.loaded;
  // The early setting joins the stored `theme` instead of replacing the whole `settings` member.
  const expected = {...stored, settings: {theme: 'dark', home_nav_type: 'tab'}, refetchCart: 1};
  expect(storage.getState()).toMatchObject({...expected, checkout: {}, country: null});
  await vi.waitFor(() => expect(onDevice()).toMatchObject({state: expected, version: 0}));
});

test('a stored country or language that is none counts as absent', async () => {
  // Neither value is acceptable, so both come back as null, while the valid `settings` beside them
  // survive.
  const state = {country: 'India', language: 'undefined!', settings: {theme: 'dark'}};
  localStorage.setItem('app-Storage', JSON.stringify({state, version: 0}));
  const storage = await startApp();
  await storage.loaded;
  expect(storage.getState()).toMatchObject({country: null, language: null, settings: {theme: 'dark'}});
});

test('the customer stays signed in over a restart', async () => {
  const storage = await startApp();
  await storage.loaded;
  storage.setState({user: {id: '7', accessToken: 'secret-token'}});
  // The restart must wait for this write, or the second run could read a device without the
  // customer.
  await vi.waitFor(() => expect(onDevice()?.state.user.id).toBe('7'));

  const restarted = await startApp();
  await restarted.loaded;
  expect(restarted.getState().user).toEqual({id: '7', accessToken: 'secret-token'});
});
