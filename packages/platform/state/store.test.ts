/*
 * Runs stores against the browser's localStorage and checks what reaches the record, what survives
 * a reload and what several tabs make of each other's writes. A tab is played by a further store
 * on the same key, so stores meet in one record under `KEY`. The browser tells a window nothing of
 * its own writes, so the tests dispatch the `storage` events themselves. Spies on `deviceStore`
 * make the device slow, full or out of date. The last test leaves storage aside and counts
 * renders.
 */
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {allWritten, deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {createStore, sameMembers} from './index';

interface AppState {
  user: {id?: string; name?: string; accessToken?: string} | null;
  cart: string[];
  language: string | null;
  loading?: boolean;
  add?(item: string): void;
}

const KEY = 'app';
const first = (): AppState => ({user: {}, cart: [], language: null});
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? 'null');
/**
 * Lays down a record as an earlier visit would have left it, so it has to run before the store is
 * created.
 */
const keep = (state: object) => localStorage.setItem(KEY, JSON.stringify({state, version: 0}));
/**
 * Gives started work a few milliseconds, but unlike `allWritten` does not wait for a slow write to
 * end.
 */
const settled = () => pause(5);
const secrets = {key: KEY, secret: ['user.accessToken']};

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The spy still calls through; it is there to note the listeners, so that they can be removed
  // after the test.
  vi.spyOn(window, 'addEventListener');
});
afterEach(() => {
  vi.useRealTimers();
  // The stores of this test live on, and would take part in the next one as other tabs do.
  for (const [type, listener] of vi.mocked(window.addEventListener).mock.calls) window.removeEventListener(type, listener);
  // Comes after the loop, which reads the noted calls off the spy that this takes away from
  // `window`.
  vi.restoreAllMocks();
  localStorage.clear();
});

test('changes made before a slow device answers are made again on the stored record, and written once', async () => {
  keep({user: {name: 'Asha'}, cart: ['food'], language: 'ar'});
  // Taken before the spy replaces it, or the mock would call itself.
  const {get} = deviceStore;
  let answer = () => {};
  const device = new Promise<void>((resolve) => {
    answer = resolve;
  });
  vi.spyOn(deviceStore, 'get').mockImplementation((key) => device.then(() => get(key)));
  const write = vi.spyOn(deviceStore, 'set');
  const store = createStore(first(), {key: KEY});
  store.edit(({cart}) => void cart.push('leash'));
  store.setState({language: 'en'});
  store.setState(({cart}) => ({cart: [...cart, 'bed']}));
  // The stored 'food' is not known yet, so both changes show on the empty first cart.
  expect(store.getState().cart).toEqual(['leash', 'bed']);
  await settled();
  expect(write).not.toHaveBeenCalled();

  answer();
  await store.loaded;
  await settled();
  // Made again on the stored cart, the push and the append give food, leash, bed. 'en' replaces
  // the stored 'ar', and the user, which no change touched, comes from the record.
  const expected = {user: {name: 'Asha'}, cart: ['food', 'leash', 'bed'], language: 'en'};
  expect(store.getState()).toEqual(expected);
  expect(stored()).toMatchObject({state: expected, version: 0});
  expect(write).toHaveBeenCalledTimes(1);
});

test('one write for the changes of a tick, the latest state last however slow a write is, and none for nothing', async () => {
  const store = createStore(first(), {key: KEY, keep: ['cart']});
  await store.loaded;
  const written: string[] = [];
  // Notes the cart only when the write ends, 10 ms later, and stores nothing.
  vi.spyOn(deviceStore, 'set').mockImplementation(async (_key, text) => {
    await pause(10);
    written.push(JSON.parse(text).state.cart.join());
  });
  store.setState({cart: ['a']});
  store.setState({cart: ['a', 'b']});
  // Shorter than the write, so the first one is still under way when the next changes come.
  await settled();
  // 'c' and 'd' are overtaken while the first write lasts; only 'a,e' follows 'a,b'.
  for (const last of ['c', 'd', 'e']) store.setState({cart: ['a', last]});
  store.setState({loading: true});
  await allWritten();
  expect(written).toEqual(['a,b', 'a,e']);
  // `loading` is not among the members to keep, so changing it alone must cause no write.
  store.setState({loading: false});
  await allWritten();
  expect(written).toHaveLength(2);
});

test('a device that fails to write gets the next state', async () => {
  const store = createStore(first(), {key: KEY});
  await store.loaded;
  vi.spyOn(deviceStore, 'set').mockRejectedValueOnce(new Error('full'));
  store.setState({language: 'ar'});
  await settled();
  store.setState({cart: []});
  await settled();
  // 'ar' was in the write that failed, so it can only have come here with the later one.
  expect(stored().state).toMatchObject({language: 'ar', cart: []});
});

test('stored text that is no record leaves the first state, and operations are never stored', async () => {
  localStorage.setItem(KEY, 'en');
  const store = createStore<AppState>({...first(), add: (item) => store.edit(({cart}) => void cart.push(item))}, {key: KEY});
  await store.loaded;
  store.getState().add?.('food');
  await settled();
  expect(stored().state).toEqual({...first(), cart: ['food']});
});

test('who signs out on a full device is not back at the next start, nor in another tab', async () => {
  const [store, other] = [await openTab(first()), await openTab(first())];
  store.setState({user: {name: 'Asha', accessToken: 'hers'}, language: 'en'});
  await allWritten();
  const {set} = deviceStore;
  // The device is now exactly full: a record may be replaced by one of the same length or a
  // shorter one.
  const room = localStorage.getItem(KEY)!.length;
  vi.spyOn(deviceStore, 'set').mockImplementation(async (key, text) => {
    if (text.length > room) throw new Error('full');
    await set(key, text);
  });
  // In the state alone this cart adds 49 characters while the sign-out frees 32, so the two do not
  // fit together. The sign-out has to be written without the cart.
  store.setState({cart: ['a sack of food that needs more room than a name']});
  store.setState({user: null});
  await allWritten();
  window.dispatchEvent(new StorageEvent('storage', {key: KEY}));
  const next = await openTab(first());
  for (const tab of [other, next]) expect(tab.getState()).toEqual({...first(), user: null, language: 'en'});
  // What found no room is still there in the tab that holds it.
  expect(store.getState().cart).toHaveLength(1);

  const user = {name: 'Ben', accessToken: 'his'};
  other.setState({user});
  await allWritten();
  window.dispatchEvent(new StorageEvent('storage', {key: KEY}));
  await allWritten();
  // Compares users only, since the long cart may still be waiting for room.
  for (const tab of [store, other, await openTab(first())]) expect(tab.getState().user).toEqual(user);
});

/** Each store stands for one tab of the browser. */
async function openTab(first: AppState) {
  const store = createStore(first, secrets);
  await store.loaded;
  return store;
}

test('what another tab has changed stays when this one changes something else', async () => {
  const [one, other] = [await openTab(first()), await openTab(first())];
  one.setState({user: {name: 'Asha', accessToken: 'hers'}, cart: ['food']});
  await allWritten();
  // No event has told this tab of the user and the cart, so its write must take them from the
  // record rather than from its own state.
  other.setState({language: 'en'});
  await allWritten();
  const next = await openTab(first());
  expect(next.getState()).toEqual({user: {name: 'Asha', accessToken: 'hers'}, cart: ['food'], language: 'en'});

  // At the same moment, before either has written.
  other.setState({user: {name: 'Ben', accessToken: 'his'}});
  // The two changes touch different members, so both must count: Ben from one tab, food and bed
  // from the other.
  one.setState(({cart}) => ({cart: [...cart, 'bed']}));
  await allWritten();
  window.dispatchEvent(new StorageEvent('storage', {key: KEY}));
  for (const tab of [one, other, next])
    expect(tab.getState()).toEqual({user: {name: 'Ben', accessToken: 'his'}, cart: ['food', 'bed'], language: 'en'});
});

/** A busy tab changes something, and has not heard of what others have written since `known`. Then all hear of everything. */
async function changeUnaware(known: string | null, change: () => void): Promise<void> {
  // Read first, because the change is about to write over it.
  const theirs = localStorage.getItem(KEY);
  // While this holds, a look at the record shows the old text, as if the others had written
  // nothing.
  const peek = vi.spyOn(deviceStore, 'peek').mockReturnValue(known);
  change();
  await allWritten();
  peek.mockRestore();
  // The late event carries the text that has been overwritten by now. It is the one trace of the
  // lost write, and has to come before the news of the current record.
  tell(theirs);
  tell();
  await allWritten();
  // Answering the events may have led to further writes, and this passes them on.
  tell();
}

/**
 * The default is read anew at each call, so `tell()` reports the record as it is at that moment.
 */
const tell = (newValue = localStorage.getItem(KEY)) => window.dispatchEvent(new StorageEvent('storage', {key: KEY, newValue}));

const signedIn = {name: 'Asha', accessToken: 'hers'};

test.each<[string, Partial<AppState>, Partial<AppState>]>([
  ['signs in', {user: null}, {user: signedIn, cart: ['food']}],
  ['signs out', {user: signedIn, cart: ['food']}, {user: null}],
])(
  'a tab that %s stays so when a busy one writes before it has heard of that, and never sees it undone',
  async (_, before, change) => {
    const [one, busy] = [await openTab(first()), await openTab(first())];
    one.setState(before);
    await allWritten();
    tell();
    // The record before the sign-in or sign-out, which is all that the busy tab will know.
    const known = localStorage.getItem(KEY);
    one.setState(change);
    await allWritten();
    const seen = new Set<unknown>();
    one.subscribe(({user}) => seen.add(user?.name));

    await changeUnaware(known, () => busy.setState({language: 'en'}));
    // After a sign-out the cart from `before` stays, since `change` names the user alone.
    const expected = {...first(), ...before, ...change, language: 'en'};
    for (const tab of [one, busy, await openTab(first())]) expect(tab.getState()).toEqual(expected);
    // A single name, 'Asha' or undefined: had the old state come back even for a moment, there
    // would be two.
    expect([...seen]).toEqual([change.user?.name]);
  },
);

test.each([
  ['after a sign-out', true],
  ['right over the last one', false],
])(
  'a token that a busy tab has renewed never meets the next customer, who signed in elsewhere meanwhile %s',
  async (_, isOut) => {
    const [asha, ravi] = [
      {id: '1', ...signedIn},
      {id: '2', name: 'Ravi', accessToken: 'his'},
    ];
    const [one, busy] = [await openTab(first()), await openTab(first())];
    one.setState({user: asha});
    await allWritten();
    tell();
    const known = localStorage.getItem(KEY);
    if (isOut) one.setState({user: null});
    await allWritten();
    one.setState({user: ravi});
    await allWritten();
    const seen = new Set<string>();
    for (const tab of [one, busy]) tab.subscribe(({user}) => seen.add(`${user?.name}: ${user?.accessToken}`));
    // The renewed token goes with id '1', while the record already belongs to id '2'.
    await changeUnaware(known, () => busy.setState({user: {...asha, accessToken: 'hers, renewed'}}));
    // Name and token are noted as a pair, so a mixture such as Ravi with Asha's token would show
    // up as a third entry.
    expect([...seen].sort()).toEqual(['Asha: hers, renewed', 'Ravi: his']);
    for (const tab of [one, busy, await openTab(first())]) expect(tab.getState().user).toEqual(ravi);
  },
);

test('what another tab removes goes here too; what it does not keep, and a record that cannot be read, take nothing away', async () => {
  const [one, other] = [await openTab({...first(), loading: true}), await openTab({...first(), loading: true})];
  one.setState({user: {name: 'Asha', accessToken: 'hers'}, cart: ['food'], loading: false});
  await allWritten();
  const {user} = one.getState();
  // JSON has no undefined, so the member is missing from the record that this tab writes.
  other.setState({cart: undefined});
  await allWritten();
  one.setState({language: 'en'});
  // Checked without waiting: the change itself has taken in the removal, and the cart is back at
  // its first value.
  expect(one.getState()).toEqual({...first(), user, loading: false, language: 'en'});
  // The very same object, not an equal copy, so whoever compares by identity sees no change.
  expect(one.getState().user).toBe(user);
  await allWritten();
  localStorage.setItem(KEY, 'damaged');
  one.setState({language: 'ar'});
  await allWritten();
  // The user was in the damaged text no more, so it comes from the tab's own state.
  expect(stored().state).toMatchObject({user: {name: 'Asha'}, language: 'ar'});
});

test('what is edited in place is stored when it is set again', async () => {
  const store = createStore(first(), {key: KEY});
  await store.loaded;
  store.edit(({cart}) => void cart.push('a'));
  await settled();
  const {cart} = store.getState();
  cart.push('b');
  // The same array as before, so a comparison by identity alone would miss 'b'.
  store.setState({cart});
  await settled();
  expect(stored().state.cart).toEqual(['a', 'b']);
});

test('a view draws again only when what it selects changes', () => {
  const store = createStore({cart: ['a'], other: 0});
  const draws = {whole: 0, count: 0, members: 0};
  renderHook(() => {
    draws.whole++;
    store();
  });
  renderHook(() => {
    draws.count++;
    store(({cart}) => cart.length);
  });
  renderHook(() => {
    draws.members++;
    // `map` makes a new array at each call; without `sameMembers` it would count as changed every
    // time.
    store(({cart}) => cart.map((item) => item.toUpperCase()), sameMembers);
  });
  act(() => store.setState({other: 1}));
  expect(draws).toEqual({whole: 2, count: 1, members: 1});
  act(() => store.setState({cart: ['b']}));
  // The cart still has one item, so the view that counts stays at one draw.
  expect(draws).toEqual({whole: 3, count: 1, members: 2});
  act(() => {
    store.edit((state) => void state.other++);
    store.edit((state) => void state.other++);
  });
  // From 1 to 3: the second edit builds on the first, though both fall into one `act`.
  expect(store.getState().other).toBe(3);
});
