/*
 * Tries the ports with adapters made up on the spot: first the port itself, then push,
 * installation ids and remote values, and last the SDKs that follow the first screen. Adapters,
 * remembered calls and the queue in `./late` belong to modules and outlast a test. `resetSdks`
 * clears the first two after each one but leaves the queue alone, so every test that expects late
 * SDKs also has to bring them, by `connectLateSdks` or by a call that does not wait.
 */
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {firebase} from '#/platform/firebase';
import {appsFlyer, cleverTap, connectAppsFlyer, connectCleverTap} from '#/platform/marketing';
import {connectPush, push} from '#/platform/push';
import {connectSocialLogin, googleLogin} from '#/platform/social-login';
import {createPort, resetSdks, sdkCalls} from './index';
import {connectLateSdks, expectLateSdks} from './late';

beforeEach(() => {
  // Calls fail here on purpose. The spy keeps them out of the output and lets a test read what was
  // logged.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  resetSdks();
  vi.restoreAllMocks();
});

test('an adapter takes over what it has; its failures are logged without arguments and never throw', async () => {
  const {port, connect} = createPort(
    'shop-sdk',
    {
      track(_name: string): void | Promise<void> {},
      identify: (id: string): string => `local ${id}`,
      load: async (_id: string): Promise<string> => 'local',
    },
    {quiet: ['track']},
  );
  expect(port.identify('7')).toBe('local 7');
  connect({
    track: () => Promise.reject(new Error('no account')),
    load: () => Promise.reject(new Error('offline')),
  });
  expect(port.identify('8')).toBe('local 8');
  // Resolves although the adapter rejects, since `track` is quiet. `load` is not: its failure is
  // logged and still reaches the caller.
  await port.track('+911234567890');
  await expect(port.load('9')).rejects.toThrow('offline');
  // Takes the place of the whole first adapter; the two are not merged.
  connect({
    identify() {
      throw new Error('not ready');
    },
  });
  expect(port.identify('token')).toBeUndefined();
  // The text given to `track` is in none of these lines: a log names port, method and reason only.
  expect(vi.mocked(console.error).mock.calls).toEqual([
    ['shop-sdk.track failed: no account'],
    ['shop-sdk.load failed: offline'],
    ['shop-sdk.identify failed: not ready'],
  ]);
  // Outside a live build the arguments are kept, also of calls that failed, and in the order of
  // the calls.
  expect(sdkCalls('shop-sdk').map(({method, args}) => [method, ...args])).toEqual([
    ['identify', '7'],
    ['identify', '8'],
    ['track', '+911234567890'],
    ['load', '9'],
    ['identify', 'token'],
  ]);
  // Had the adapter stayed, `identify` would throw again and answer undefined.
  resetSdks();
  expect(port.identify('1')).toBe('local 1');
});

test('only a tapped push message waits for the first listener, and listeners outlive a late SDK', () => {
  let deliver: (message: {data: Record<string, string>}, how: 'opened' | 'foreground' | 'background') => void = () => {};
  connectPush((give) => {
    deliver = give;
    return {};
  });
  deliver({data: {url: '/a'}}, 'opened');
  // Nobody listens yet, and neither of these two is kept: `/arrived` turns up nowhere in `heard`.
  deliver({data: {url: '/arrived'}}, 'background');
  deliver({data: {url: '/arrived'}}, 'foreground');
  const heard: string[] = [];
  push.onForeground(({data}) => void heard.push(`in front ${data?.url}`));
  push.setBackgroundHandler(async ({data}) => void heard.push(`behind ${data?.url}`));
  const end = push.onOpened(({data}) => void heard.push(`1${data?.url}`));
  // Stands between two others to show that a listener that throws does not keep the next from
  // hearing.
  push.onOpened(() => {
    throw new Error('deaf');
  });
  push.onOpened(({data}) => void heard.push(`3${data?.url}`));
  // Connects a second time without adding listeners again; `/b` has to reach those from before.
  connectPush((give) => {
    deliver = give;
    return {};
  });
  deliver({data: {url: '/b'}}, 'opened');
  end();
  deliver({data: {url: '/c'}}, 'opened');
  // `/a` went to the first listener alone, and after `end()` only the third is left to hear `/c`.
  expect(heard).toEqual(['1/a', '1/b', '3/b', '3/c']);
});

test('an installation keeps its ids, and remote values start as the defaults', async () => {
  expect(await firebase.installationId()).toBe(await firebase.installationId());
  expect(await firebase.installationId()).not.toBe(await firebase.appInstanceId());
  // The default goes in as a number and comes out as text; a name without a default gives an empty
  // one.
  await firebase.remoteValues.load({free_delivery: 600});
  expect(firebase.remoteValues.text('free_delivery')).toBe('600');
  expect(firebase.remoteValues.text('unknown')).toBe('');
});

describe('an SDK that follows the first screen', () => {
  const heard: [what: string, value: unknown][] = [];
  // Makes a listener that records its first argument under a name, so one list shows the order
  // across several SDKs.
  const hear = (name: string) => (value: unknown) => void heard.push([name, value]);
  beforeEach(() => {
    heard.length = 0;
    // From here on the SDKs are awaited: patient calls queue up, and this function runs once, when
    // something brings them.
    expectLateSdks(() => {
      connectAppsFlyer({setUserId: hear('user'), logEvent: (name, values) => hear(name)(values)});
      const signIn = async () => ({idToken: 'token'});
      connectSocialLogin({google: {configure: hear('client'), signIn, signOut: async () => {}, isSignedIn: async () => false}});
    }, structuredClone);
  });

  test('hears what it was told before, once, in order and as it was then', async () => {
    const food = {price: 5};
    const told = appsFlyer.setUserId('7');
    googleLogin.configure('shop');
    appsFlyer.logEvent('seen', food);
    // `tellLater` cloned the arguments when the event was told, so the queued one keeps the price
    // 5.
    food.price = 6;
    expect(heard).toEqual([]);
    connectLateSdks();
    // Does nothing, as the first call has already cleared `awaited`; otherwise all would be
    // connected twice.
    connectLateSdks();
    // The queued reports are told in one go, so once this has settled the next event goes straight
    // to the adapter, with 6.
    await told;
    appsFlyer.logEvent('seen', food);
    expect(heard).toEqual([
      ['client', 'shop'],
      ['user', '7'],
      ['seen', {price: 5}],
      ['seen', {price: 6}],
    ]);
  });

  test('learns who the shopper is before it hears what they have done, also where another SDK has to say that first', async () => {
    connectCleverTap({attributionId: async () => 'install-7'});
    appsFlyer.logEvent('opened');
    // By the time the id is there nothing is awaited and no other `setUserId` is queued, so this
    // one goes through at once, ahead of the two events.
    const named = cleverTap.attributionId().then((id) => appsFlyer.setUserId(id));
    appsFlyer.logEvent('seen');
    connectLateSdks();
    await named;
    await vi.waitFor(() => expect(heard).toHaveLength(3));
    expect(heard.map(([what]) => what)).toEqual(['user', 'opened', 'seen']);
  });

  test('hears of the next customer after the one before, also while another one has not answered yet', async () => {
    let answer = (_: string) => {};
    connectCleverTap({attributionId: () => new Promise<string>((resolve) => (answer = resolve))});
    cleverTap.attributionId();
    appsFlyer.setUserId('first');
    connectLateSdks();
    // The SDKs are connected by now, but `first` is still in the queue. `mustWait` finds a call of
    // the same kind there and puts this one behind it.
    appsFlyer.setUserId('second');
    answer('install-7');
    await vi.waitFor(() => expect(heard).toHaveLength(2));
    expect(heard.map(([, value]) => value)).toEqual(['first', 'second']);
  });

  test('hears the rest where another one does not answer', async () => {
    // Before the SDKs are brought, so that the pause which limits the wait runs on the fake clock.
    vi.useFakeTimers();
    connectCleverTap({attributionId: () => new Promise(() => {})});
    cleverTap.attributionId();
    appsFlyer.logEvent('seen');
    connectLateSdks();
    // Beyond the 1000 ms of `LONGEST_ANSWER`, after which the reports go out without the answer.
    await vi.advanceTimersByTimeAsync(2000);
    vi.useRealTimers();
    expect(heard).toEqual([['seen', undefined]]);
  });

  test('comes at once for a shopper who signs in', async () => {
    googleLogin.configure('shop');
    // `signIn` is not patient, so it brings the SDKs itself. The queued `configure` is told before
    // the sign-in goes to the adapter, which gives the token in place of the test chooser.
    expect(await googleLogin.signIn()).toEqual({idToken: 'token'});
    expect(heard).toEqual([['client', 'shop']]);
  });
});
