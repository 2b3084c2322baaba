/** What only phones have: a secure store, and a device that can keep its texts back for a while. */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {allWritten, deviceStore, secureStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {createStore} from './index';

vi.mock('./secrets', () => {
  const file = './secrets.ts';
  return import(/* @vite-ignore */ file);
});
vi.mock('#/platform/storage', async (original) => {
  const storage = await original<typeof import('#/platform/storage')>();
  return {...storage, deviceStore: {...storage.deviceStore, peek: undefined}, onOtherTabs: () => {}};
});

interface AppState {
  user: {id?: string; name?: string; accessToken?: string} | null;
  cart: string[];
  language: string | null;
}

const KEY = 'app';
const first = (): AppState => ({user: {}, cart: [], language: null});
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null');
const keep = (state: object) => localStorage.setItem(KEY, JSON.stringify({state, version: 0}));
const settled = () => pause(5);
const secrets = {key: KEY, secret: ['user.accessToken']};

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  localStorage.clear();
});

const [reading, readingSecrets] = [deviceStore.get, secureStore.get];

/** Refuses to be read for as long as it is told. */
function shut(isShut: () => boolean): void {
  const refuse = (read: typeof reading) => async (key: string) => {
    if (isShut()) throw new Error('shut');
    return read(key);
  };
  vi.spyOn(deviceStore, 'get').mockImplementation(refuse(reading));
  vi.spyOn(secureStore, 'get').mockImplementation(refuse(readingSecrets));
}

/** The store of a customer who goes shopping before the device answers. */
async function shopEarly() {
  vi.useFakeTimers();
  keep({user: {name: 'Asha'}, cart: ['food']});
  await secureStore.set('app.user.accessToken', '"hers"');
  const store = createStore(first(), secrets);
  for (const item of early) {
    store.edit(({cart}) => void cart.push(item));
    await vi.advanceTimersByTimeAsync(5);
  }
  return store;
}
const early = ['bed', 'bowl', 'leash', 'ball', 'bone', 'toy'];
const asha = {name: 'Asha', accessToken: 'hers'};

test.each([
  ['for some seconds loses nothing', 3500, {user: asha, cart: ['food', ...early]}],
  ['for ever is given up, so that later runs keep something again', Number.POSITIVE_INFINITY, {user: {}, cart: early}],
])('a device that cannot be read %s', async (_, time, outcome) => {
  const start = Date.now();
  vi.useFakeTimers();
  shut(() => Date.now() < start + time);
  const store = await shopEarly();
  expect(stored().state.cart).toEqual(['food']);
  await vi.advanceTimersByTimeAsync(4100);
  expect(store.getState()).toMatchObject(outcome);
  expect(stored().state.cart).toEqual(outcome.cart);
});

test('a phone that nobody has unlocked loses nothing, however long a push message lets the app run there', async () => {
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  let isLocked = true;
  shut(() => isLocked);
  const store = await shopEarly();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(stored().state.cart).toEqual(['food']);
  isLocked = false;
  visibility.mockReturnValue('visible');
  document.dispatchEvent(new Event('visibilitychange'));
  await store.loaded;
  expect(store.getState()).toMatchObject({user: asha, cart: ['food', ...early]});
});

test('a secret that the device has and never gives counts as none, and does not come back', async () => {
  vi.useFakeTimers();
  const read = vi.spyOn(secureStore, 'get').mockRejectedValue(new Error('damaged'));
  const store = await shopEarly();
  await vi.advanceTimersByTimeAsync(4100);
  expect(store.getState()).toMatchObject({user: {name: 'Asha'}, cart: ['food', ...early]});
  read.mockRestore();
  expect(await secureStore.get('app.user.accessToken')).toBeNull();
});

test('a secret lies in the secure store only, and is there as soon as the state is', async () => {
  const store = createStore(first(), secrets);
  await store.loaded;
  store.setState({user: {name: 'Asha', accessToken: 'token-1'}});
  await settled();
  expect(localStorage.getItem(KEY)).not.toContain('token-1');

  const next = createStore(first(), secrets);
  const seen: unknown[] = [];
  next.subscribe(({user}) => seen.push(user));
  await next.loaded;
  expect(seen).toEqual([{name: 'Asha', accessToken: 'token-1'}]);

  next.setState({user: null});
  await settled();
  expect(await secureStore.get('app.user.accessToken')).toBeNull();
  const last = createStore(first(), secrets);
  await last.loaded;
  expect(last.getState().user).toBeNull();
});

test('a secret that an older version left in the record counts, and moves with the first write that succeeds', async () => {
  keep({user: {name: 'Asha', accessToken: 'old'}, cart: []});
  const store = createStore(first(), secrets);
  await store.loaded;
  expect(store.getState().user?.accessToken).toBe('old');
  expect(stored().state.user.accessToken).toBe('old');

  vi.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('no keychain'));
  store.setState({language: 'en'});
  await settled();
  expect(stored().state).toMatchObject({language: 'en', user: {accessToken: 'old'}});

  store.setState({language: 'ar'});
  await settled();
  expect(stored().state.user).toEqual({name: 'Asha'});
  expect(store.getState().user?.accessToken).toBe('old');
  expect(await secureStore.get('app.user.accessToken')).toBe('"old"');
});

test('a token that cannot be stored does not leave the one of the customer before', async () => {
  const store = createStore(first(), secrets);
  await store.loaded;
  store.setState({user: {name: 'Asha', accessToken: 'hers'}});
  await allWritten();
  vi.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('no keychain'));
  store.setState({user: {name: 'Ben', accessToken: 'his'}});
  await allWritten();
  const next = createStore(first(), secrets);
  await next.loaded;
  expect(next.getState().user).toEqual({name: 'Ben'});
});

test.each([
  ['was signed in', 'hers'],
  ['a backup has brought along, without the token', undefined],
])(
  'where a full phone goes on to name a customer who %s, the next one gets no token beside that name',
  async (_, accessToken) => {
    keep({user: {id: 'asha'}, cart: []});
    if (accessToken) await secureStore.set('app.user.accessToken', JSON.stringify(accessToken));
    const store = createStore(first(), secrets);
    await store.loaded;
    vi.spyOn(deviceStore, 'set').mockRejectedValue(new Error('full'));
    for (const user of [null, {id: 'ben', accessToken: 'his'}]) {
      store.setState({user});
      await allWritten();
    }
    const next = createStore(first(), secrets);
    await next.loaded;
    expect(next.getState().user).toEqual({id: 'asha'});

    vi.mocked(deviceStore.set).mockRestore();
    store.setState({cart: ['food']});
    await allWritten();
    const last = createStore(first(), secrets);
    await last.loaded;
    expect(last.getState()).toMatchObject({user: {id: 'ben', accessToken: 'his'}, cart: ['food']});
  },
);

test('secrets of an installation that was deleted are cleared', async () => {
  await secureStore.set('app.user.accessToken', '"left"');
  const store = createStore(first(), secrets);
  await store.loaded;
  expect(store.getState().user).toEqual({});
  expect(await secureStore.get('app.user.accessToken')).toBeNull();
});
