/** Several tabs of one browser, each of which hears late of what the others have written. */
import {afterEach, expect, test, vi} from 'vitest';
import {allWritten} from '#/platform/storage';
import {createStore, type Store} from './index';

interface AppState {
  user: {id: string; accessToken: string; renewedAt?: number} | null;
  cart: number | null;
  language: number;
}
/**
 * As in a browser's storage event, `newValue` is null for a removed key; `by` is added so that a
 * tab can tell its own writes.
 */
type Write = {by: Tab; key: string; newValue: string | null};

const KEY = 'app';

/**
 * What every browser does: a tab works on a copy of what is stored, which the others' writes reach in their order, and hears of
 * each at some time after that.
 */
class Tab {
  copy: Map<string, string>;
  /**
   * Writes of all tabs, this one's included, in the order in which they were made. Own ones are
   * needed by `see`, and `hear` skips them.
   */
  news: Write[] = [];
  /** So many of the news have reached the copy. */
  seen = 0;
  listeners: ((write: Write) => void)[] = [];
  store!: Store<AppState>;

  constructor(private readonly browser: {tabs: Tab[]; stored: Map<string, string>}) {
    this.copy = new Map(browser.stored);
    browser.tabs.push(this);
  }
  getItem = (key: string) => this.copy.get(key) ?? null;
  setItem = (key: string, text: string) => this.write(key, text);
  removeItem = (key: string) => this.write(key, null);

  /**
   * Own copy and common storage change at once; the others only get news, which `see` and `hear`
   * bring to them later.
   */
  private write(key: string, newValue: string | null) {
    put(this.copy, key, newValue);
    put(this.browser.stored, key, newValue);
    for (const tab of this.browser.tabs) tab.news.push({by: this, key, newValue});
  }
  /**
   * All tabs share one global object, so `localStorage` has to be this tab's while it works and
   * until its writes are done.
   */
  async run(work: () => void) {
    vi.stubGlobal('localStorage', this);
    work();
    await allWritten();
  }
  /** Browsers tell a tab that sleeps nothing. */
  async wake() {
    // What was still to come is already in the stored texts, so the news are dropped with the
    // count of those seen.
    this.copy = new Map(this.browser.stored);
    this.news = [];
    this.seen = 0;
    await this.run(() => this.listeners.forEach((listener) => void listener({by: this, key: '', newValue: null})));
  }
  /** Of an own write that is still under way, what others have written before changes nothing. */
  see() {
    const write = this.news[this.seen];
    if (!write) return;
    this.seen++;
    // With another's A and then an own B in the news, seeing A leaves B in the copy. The search
    // starts at the write itself, so an own one is not put a second time either.
    const isOver = this.news.slice(this.seen - 1).some(({by, key}) => by === this && key === write.key);
    if (!isOver) put(this.copy, write.key, write.newValue);
  }
  async hear() {
    // A tab never hears of a write that its copy does not have yet.
    if (this.seen === 0) this.see();
    const write = this.news.shift();
    if (!write) return;
    // The news that has just gone was among those seen, so the count goes down with it.
    this.seen--;
    if (write.by === this) return;
    await this.run(() => this.listeners.forEach((listener) => void listener(write)));
  }
}

function put(texts: Map<string, string>, key: string, text: string | null) {
  if (text === null) texts.delete(key);
  else texts.set(key, text);
}

/**
 * Opens a tab with a store of its own, which starts from what is stored at that moment.
 */
async function openTab(browser: Tab['browser']): Promise<Tab> {
  const tab = new Tab(browser);
  // Catches what the store registers on the window, of whatever type, so that each tab's listeners
  // can be called apart from the others'.
  const listen = vi
    .spyOn(window, 'addEventListener')
    .mockImplementation((_type, listener) => void tab.listeners.push(listener as never));
  await tab.run(() => {
    tab.store = createStore<AppState>({user: null, cart: 0, language: 0}, {key: KEY, secret: ['user.accessToken']});
  });
  listen.mockRestore();
  await tab.store.loaded;
  return tab;
}

/**
 * Goes round until nobody has news left, since hearing may make a tab write and so give news to
 * all.
 */
async function hearAll({tabs}: Tab['browser']): Promise<void> {
  while (tabs.some(({news}) => news.length > 0)) for (const tab of tabs) await tab.hear();
}

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * `TAB_SEEDS=5-9` runs the five seeds 5 to 9, and `7` alone runs just that one: first and last are
 * then the same.
 */
const seeds = process.env.TAB_SEEDS?.split('-').map(Number) ?? [1, 200];
const allSeeds = Array.from({length: seeds.at(-1)! - seeds[0]! + 1}, (_, index) => seeds[0]! + index);

test('whatever the tabs do, all end with the same state, and what was done last counts', async () => {
  for (const seed of allSeeds) {
    let random = seed;
    // A fixed sequence, so a seed that fails can be run again with the same steps. The products
    // stay below 2^53 and are exact. Seed 1 gives 48271 first, and upTo(60) makes 31 of it; a seed
    // of 0 would give nothing but zeros.
    const upTo = (count: number) => {
      random = (random * 48271) % 2147483647;
      return random % count;
    };
    let now = 1_800_000_000_000;
    vi.spyOn(Date, 'now').mockImplementation(() => now);
    const browser = {tabs: [] as Tab[], stored: new Map<string, string>()};
    const tabs = [await openTab(browser), await openTab(browser), await openTab(browser)];
    // What the tabs have to agree on in the end, kept apart from the stores: the last step that
    // wrote each member, and who is signed in.
    const last = {cart: 0, language: 0, customer: undefined as string | undefined};
    const isQuiet = () => tabs.every(({news}) => news.length === 0);
    const hearAllByChance = async () => {
      for (let count = 0; !isQuiet(); count++) {
        // Two tabs that keep correcting each other would never fall quiet; the limit turns that
        // into a failure that names its seed.
        if (count > 2000) throw new Error(`With the seed ${seed}, the tabs write back and forth`);
        await tabs[upTo(tabs.length)]!.hear();
      }
    };
    const signIn = (tab: Tab, id: string) => tab.run(() => tab.store.setState({user: {id, accessToken: `${id}-0`}}));
    // Between 0 and 59, while the steps count from 1: with 0 no tab closes.
    const closing = upTo(60);
    /** A renewal ends the token that it is asked with. */
    let token: string | undefined;
    for (let step = 1; step <= 60; step++) {
      // At most 20 ms a step, so 60 steps take 1200 ms at most and stay well within the 10 000 of
      // `NEWS_TAKE`.
      now += 1 + upTo(20);
      const tab = tabs[upTo(tabs.length)]!;
      const {store} = tab;
      const {user} = store.getState();
      // 0 hears everything, 1 to 6 one piece of news, 7 writes the cart, 8 and 9 the language, 10
      // renews the token, 11 signs out and 12 signs in.
      const what = upTo(13);
      // Up to three writes of others reach the copy before the tab hears of them, so the store may
      // find a record it was not told about.
      for (let count = upTo(4); count > 0; count--) tab.see();
      if (what === 0) await hearAllByChance();
      else if (what < 7) await tab.hear();
      else if (what < 10) {
        const member = what === 7 ? 'cart' : 'language';
        last[member] = step;
        await tab.run(() => store.setState({[member]: step}));
      } else if (what === 10 && user && user.accessToken === token) {
        const renewed = `${user.id}-${step}`;
        // Checked again inside the change: `setState` first takes over what others have written,
        // and the customer may be gone by then. Only a renewal that went through becomes the valid
        // token.
        const isStill = (now: AppState['user']) => now?.accessToken === user.accessToken;
        await tab.run(() => store.setState(({user: now}) => (isStill(now) ? {user: {...user, accessToken: renewed}} : {})));
        if (store.getState().user?.accessToken === renewed) token = renewed;
      } else if (what === 11 && user && user.id === last.customer) {
        // `token` stays as it is, so a tab that has not heard of the sign-out may still renew it.
        // That must not bring the customer back.
        last.customer = undefined;
        await tab.run(() => store.setState({user: null}));
      } else if (what === 12 && isQuiet()) {
        // Whoever was signed in has gone; of two who sign in at one moment, one stays.
        const both = [`a${step}`, `b${step}`];
        await signIn(tab, both[0]!);
        // In one case of three a second customer signs in before anyone has heard of the first,
        // perhaps in the same tab.
        if (upTo(3) === 0) {
          await signIn(tabs[upTo(tabs.length)]!, both[1]!);
          await hearAllByChance();
        }
        // Either of the two may win, so the expected customer is read from the store and only
        // checked to be one of them.
        last.customer = store.getState().user?.id;
        expect(both, `seed ${seed}`).toContain(last.customer);
        token = `${last.customer}-0`;
      }
      // Its own last words are on the way to the others.
      if (step === closing) tabs.splice(tabs.indexOf(tab), 1);
    }
    await hearAllByChance();

    const told = `seed ${seed}`;
    const [{store}] = tabs as [Tab];
    const {user, cart, language} = store.getState();
    // The seed stands on both sides, so that a failure shows which run it was.
    expect({told, cart, language, customer: user?.id}).toEqual({told, ...last});
    if (user) expect(user.accessToken, told).toBe(token);
    // A tab opened now reads only the stored record, which therefore has to say the same as the
    // open tabs.
    for (const {store: other} of [...tabs, await openTab(browser)]) expect(other.getState(), told).toEqual(store.getState());
  }
});

/**
 * A record without times, as `isUnheard` would meet it from an older tab.
 */
const signedOut = JSON.stringify({state: {user: null, cart: 2, language: 1}, version: 0});

test.each([
  ['all was cleared', undefined, {user: null, cart: 0, language: 3}],
  ['a tab of an older version, which tells no times, signed out', signedOut, {user: null, cart: 2, language: 3}],
])('a tab that wakes brings nothing back: %s', async (_, record, expected) => {
  const now = vi.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  const browser = {tabs: [] as Tab[], stored: new Map<string, string>()};
  const sleeping = await openTab(browser);
  await sleeping.run(() => sleeping.store.setState({user: {id: 'asha', accessToken: 'hers'}, cart: 2, language: 1}));
  // A minute later. Even a change noted as an end, 10 001 ms ahead, is then 49 999 ms old, beyond
  // the 10 000 within which it could count as unheard.
  now.mockReturnValue(1_800_000_060_000);
  // Changes the stored texts directly, so no tab gets news of it.
  browser.stored.clear();
  if (record) browser.stored.set(KEY, record);
  const next = await openTab(browser);
  await next.run(() => next.store.setState({language: 3}));
  await sleeping.wake();
  await next.hear();
  for (const tab of [sleeping, next, await openTab(browser)]) expect(tab.store.getState()).toEqual(expected);
  expect([...browser.stored.keys()]).toEqual([KEY]);
});

test('who signs in within seconds of a sign-out elsewhere stays signed in, also in a tab that slept through all before', async () => {
  const browser = {tabs: [] as Tab[], stored: new Map<string, string>()};
  const [one, sleeping] = [await openTab(browser), await openTab(browser)];
  await one.run(() => one.store.setState({language: 1}));
  await sleeping.wake();
  await one.run(() => one.store.setState({user: {id: 'asha', accessToken: 'hers'}}));
  await one.run(() => one.store.setState({user: null}));
  // An end is noted ahead of the clock. Only a tab that knows this time can note a later one: with
  // t + 10 001 known, `note` gives at least t + 10 002, however early the next sign-in comes.
  await sleeping.wake();
  const user = {id: 'ravi', accessToken: 'his'};
  await sleeping.run(() => sleeping.store.setState({user}));
  await hearAll(browser);
  for (const tab of [one, sleeping, await openTab(browser)]) expect(tab.store.getState().user).toEqual(user);
});

test('a cart that was bought in one tab does not come back with what a busy one adds to it', async () => {
  const now = vi.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  const browser = {tabs: [] as Tab[], stored: new Map<string, string>()};
  const [one, busy] = [await openTab(browser), await openTab(browser)];
  await one.run(() => one.store.setState({cart: 1}));
  await busy.wake();
  await one.run(() => one.store.setState({cart: null}));
  now.mockReturnValue(1_800_000_000_100);
  // Neither `see` nor `hear` has run, so this tab's copy still holds the cart of 1. It writes 100
  // ms after the purchase, while an end is noted some 10 000 ms ahead and so stays the newer of
  // the two.
  await busy.run(() => busy.store.setState({cart: 2}));
  await hearAll(browser);
  for (const tab of [one, busy, await openTab(browser)]) expect(tab.store.getState().cart).toBeNull();
});
