import {expect, test, vi} from 'vitest';
import {push} from '#/platform/push';
import {sdkCalls} from './index';

// Vitest lifts this above the imports, so ports that are made while modules load already find the
// flag.
vi.mock('./live', () => ({isLiveBuild: true}));

test('in a live build a stand-in has no controls, keeps no arguments and invents no token', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  await expect(push.token()).rejects.toThrow('not connected');
  await push.subscribe('general');
  expect([(globalThis as {velmora?: object}).velmora, sdkCalls()]).toEqual([undefined, []]);
});
