import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {firebase} from '#/platform/firebase';
import {connectPush, push} from '#/platform/push';
import {createPort, resetSdks, sdkCalls} from './index';

beforeEach(() => {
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
  await port.track('+911234567890');
  await expect(port.load('9')).rejects.toThrow('offline');
  connect({
    identify() {
      throw new Error('not ready');
    },
  });
  expect(port.identify('token')).toBeUndefined();
  expect(vi.mocked(console.error).mock.calls).toEqual([
    ['shop-sdk.track failed: no account'],
    ['shop-sdk.load failed: offline'],
    ['shop-sdk.identify failed: not ready'],
  ]);
  expect(sdkCalls('shop-sdk').map(({method, args}) => [method, ...args])).toEqual([
    ['identify', '7'],
    ['identify', '8'],
    ['track', '+911234567890'],
    ['load', '9'],
    ['identify', 'token'],
  ]);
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
  deliver({data: {url: '/arrived'}}, 'background');
  deliver({data: {url: '/arrived'}}, 'foreground');
  const heard: string[] = [];
  push.onForeground(({data}) => void heard.push(`in front ${data?.url}`));
  push.setBackgroundHandler(async ({data}) => void heard.push(`behind ${data?.url}`));
  const end = push.onOpened(({data}) => void heard.push(`1${data?.url}`));
  push.onOpened(() => {
    throw new Error('deaf');
  });
  push.onOpened(({data}) => void heard.push(`3${data?.url}`));
  connectPush((give) => {
    deliver = give;
    return {};
  });
  deliver({data: {url: '/b'}}, 'opened');
  end();
  deliver({data: {url: '/c'}}, 'opened');
  expect(heard).toEqual(['1/a', '1/b', '3/b', '3/c']);
});

test('an installation keeps its ids, and remote values start as the defaults', async () => {
  expect(await firebase.installationId()).toBe(await firebase.installationId());
  expect(await firebase.installationId()).not.toBe(await firebase.appInstanceId());
  await firebase.remoteValues.load({free_delivery: 600});
  expect(firebase.remoteValues.text('free_delivery')).toBe('600');
  expect(firebase.remoteValues.text('unknown')).toBe('');
});
