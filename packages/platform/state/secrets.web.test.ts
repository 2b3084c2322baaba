/** Browsers have no secure store: there a secret lies in the record. */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {allWritten} from '#/platform/storage';
import {createStore} from './index';

/**
 * `expiresAt` lies beside the secret but is none itself, so a test can make `user` longer without
 * changing whose token it is.
 */
interface AppState {
  user: {id?: string; accessToken?: string; expiresAt?: string} | null;
  cart: string[];
}

const KEY = 'app';
const APART = 'secure:app.user.accessToken';
const asha = {id: 'asha', accessToken: 'hers'};
/**
 * The saved state without `version` and `changedAt`, or undefined where no record is stored.
 */
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null')?.state;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // This spy still calls through, so stores do listen. It only records the listeners for the
  // clean-up below.
  vi.spyOn(window, 'addEventListener');
});
afterEach(() => {
  // Comes before the mocks are restored, as the recorded calls go with the spy. A store left
  // listening would answer the events of later tests and write into their storage.
  for (const [type, listener] of vi.mocked(window.addEventListener).mock.calls) window.removeEventListener(type, listener);
  vi.restoreAllMocks();
  localStorage.clear();
});

/**
 * Each call makes another store over the same `localStorage`, which is how one page plays several
 * tabs.
 */
async function openTab() {
  const store = createStore<AppState>({user: {}, cart: []}, {key: KEY, secret: ['user.accessToken']});
  await store.loaded;
  return store;
}

/**
 * A browser sends this event only to the other tabs, so it is sent by hand here, and the store
 * that wrote hears it as well. `newValue` is null once the record is gone, which `hear` can take
 * for a sign-out.
 */
const tell = () => window.dispatchEvent(new StorageEvent('storage', {key: KEY, newValue: localStorage.getItem(KEY)}));

/** As a tab of an earlier version does, which may still run. */
function writeAsBefore({accessToken, ...user}: {id: string; accessToken: string}, cart: string[]): void {
  // Later than what this test has just done.
  const now = Date.now() + 9;
  // The token goes here alone: `user` below has been taken apart and no longer holds it.
  localStorage.setItem(APART, JSON.stringify(accessToken));
  localStorage.setItem(KEY, JSON.stringify({state: {user, cart}, version: 0, changedAt: {user: now, cart: now}}));
  tell();
}

/** Takes no text that would need more room than there is. */
function fill(room = Object.entries({...localStorage}).join().length): void {
  // Taken before the spy replaces it, so that texts which fit can still be stored.
  const {setItem} = Storage.prototype;
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, text) {
    // Keys and texts count together, with the new text in place of the old. With `app` holding
    // `abcd`, the room is the 8 characters of `app,abcd`: a text of 3 fits, one of 5 throws. A
    // room of 0 refuses every text, while removing still works.
    if (Object.entries({...localStorage, [key]: text}).join().length > room) throw new Error('full');
    setItem.call(this, key, text);
  });
}

test('who is signed in stays so when the app is updated, also beside a tab of the earlier version, and leaves nothing behind', async () => {
  writeAsBefore(asha, ['food']);
  const store = await openTab();
  expect(store.getState()).toMatchObject({user: asha, cart: ['food']});
  store.setState({cart: ['bed']});
  await allWritten();
  expect(stored()).toEqual({user: asha, cart: ['bed']});

  const renewed = {...asha, accessToken: 'hers, renewed'};
  writeAsBefore(renewed, ['bed', 'bowl']);
  for (const tab of [store, await openTab()]) expect(tab.getState()).toMatchObject({user: renewed, cart: ['bed', 'bowl']});

  store.setState({user: null});
  await allWritten();
  // Looks through all keys, not just the record. The renewed token contains `hers` too, so one
  // check finds either.
  expect(JSON.stringify({...localStorage})).not.toContain('hers');
});

test.each([
  ['', async () => (await openTab()).setState({user: asha})],
  [', where an earlier version has kept the old one apart', async () => writeAsBefore(asha, [])],
])('a renewed token is kept on a full device%s', async (_, signIn) => {
  await signIn();
  await allWritten();
  const [store, other] = [await openTab(), await openTab()];
  fill();
  store.setState({cart: ['a sack of food that needs more room than there is']});
  // As long as `hers`, so swapping the token alone needs no more room, unlike the fuller cart and
  // `expiresAt`.
  const renewed = {...asha, accessToken: 'new!'};
  store.setState({user: {...renewed, expiresAt: '2027-01-30'}});
  await allWritten();
  tell();
  for (const tab of [other, await openTab()]) expect(tab.getState()).toMatchObject({user: renewed, cart: []});
});

test('who signs out stays so in a tab that had more to say of them than a full device took', async () => {
  const [store, other] = [await openTab(), await openTab()];
  store.setState({user: asha});
  await allWritten();
  tell();
  fill();
  store.setState({user: {...asha, expiresAt: '2027-01-30'}});
  await allWritten();
  other.setState({user: null});
  await allWritten();
  tell();
  // `null` takes 4 characters where Asha's `user` took 34, which leaves room for the food.
  store.setState({cart: ['food']});
  await allWritten();
  for (const tab of [store, await openTab()]) expect(tab.getState()).toEqual({user: null, cart: ['food']});
});

test('who signs in on a full device, over somebody else, does not leave them signed in', async () => {
  const store = await openTab();
  store.setState({user: asha});
  await allWritten();
  fill();
  store.setState({user: {id: 'a longer name than hers', accessToken: 'his'}});
  await allWritten();
  // Null must come from a record, as a store without one starts with `{}`.
  expect((await openTab()).getState().user).toBeNull();
});

test('on a full device no token joins the record of another customer, who has signed in elsewhere', async () => {
  const [store, other] = [await openTab(), await openTab()];
  store.setState({user: asha, cart: ['a sack of food']});
  await allWritten();
  tell();
  fill();
  store.setState({user: {id: 'a longer name than hers', accessToken: 'not kept'}});
  await allWritten();
  tell();
  other.setState({user: {id: 'ravi', accessToken: 'his'}});
  await allWritten();
  tell();
  // Too long again, so `writeLess` builds on the record this tab last knew, by now that of `ravi`.
  // The token from the failed sign-in must not end up there.
  store.setState({cart: ['a sack that needs more room than there is']});
  await allWritten();
  tell();
  for (const tab of [store, other, await openTab()]) expect(tab.getState().user).toEqual({id: 'ravi', accessToken: 'his'});
});

test('where the browser refuses every text, who signs out stays so: in other tabs, and at the next start', async () => {
  const [store, other] = [await openTab(), await openTab()];
  store.setState({user: asha, cart: ['food']});
  await allWritten();
  tell();
  fill(0);
  store.setState({user: null});
  await allWritten();
  tell();
  // On hearing that the record is gone, `hear` saves once more. That write is refused too, and has
  // to end before the checks.
  await allWritten();
  for (const tab of [store, other]) expect(tab.getState()).toEqual({user: null, cart: ['food']});
  // With the record removed, a new tab finds nothing and starts from its initial state.
  expect((await openTab()).getState().user).toEqual({});

  vi.mocked(Storage.prototype.setItem).mockRestore();
  other.setState({cart: ['bed']});
  await allWritten();
  tell();
  for (const tab of [store, other, await openTab()]) expect(tab.getState()).toEqual({user: null, cart: ['bed']});
  const ravi = {id: 'ravi', accessToken: 'his'};
  other.setState({user: ravi});
  await allWritten();
  tell();
  for (const tab of [store, other, await openTab()]) expect(tab.getState()).toEqual({user: ravi, cart: ['bed']});
});

test('who signs out while the browser forbids all storage stays so when it allows that again, and can sign in', async () => {
  const store = await openTab();
  store.setState({user: asha});
  await allWritten();
  // Even reaching for `localStorage` throws now, so the record can be neither replaced nor
  // removed.
  const storage = vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(() => {
    throw new Error('forbidden');
  });
  store.setState({user: null});
  await allWritten();
  storage.mockRestore();
  // Brings Asha's record, which the sign-out could not replace. The store must not take it for a
  // new sign-in.
  tell();
  expect(store.getState().user).toBeNull();
  const ravi = {id: 'ravi', accessToken: 'his'};
  store.setState({user: ravi});
  await allWritten();
  expect((await openTab()).getState().user).toEqual(ravi);
});

test('who clears what the browser keeps is signed out in open tabs, too, and not brought back by what these write', async () => {
  const store = await openTab();
  store.setState({user: asha});
  await allWritten();
  localStorage.clear();
  // Clearing sends an event without a key or a new value, unlike `tell`.
  window.dispatchEvent(new StorageEvent('storage'));
  store.setState({cart: ['food']});
  await allWritten();
  for (const tab of [store, await openTab()]) expect(tab.getState()).toEqual({user: null, cart: ['food']});
});
