/*
 * Checks how shop settings decide whether pictures are kept on the device. The cases share the
 * settings remembered by the image module, so their order matters.
 */
import {expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord} from '#/corvana-core/types';
import {imageChoice} from './corvana-image';

const isCached = (settings: AnyRecord, blockName?: string) => {
  appPluginStoreApi().setPlugins({'app-settings': {id: 'app-settings', settings}});
  return imageChoice(blockName).isCached;
};

test('the shop chooses for each kind of block whether its pictures are kept, and one switch for all wins and stays', () => {
  // The null stands for a broken entry, which must not stop the others from being read.
  const some = {block_specific_fast_image: [{block: 'corvana/banner', enable: false}, null]};
  expect([isCached(some, 'corvana/banner'), isCached(some, 'corvana/slider'), isCached(some)]).toEqual([false, true, true]);
  expect(isCached({}, 'corvana/banner')).toBe(true);
  expect(isCached({...some, global_disable_fast_image: true}, 'corvana/slider')).toBe(false);
  // Still false with empty settings, because the line above gave the switch for all a value and so
  // froze the settings.
  expect(isCached({}, 'corvana/slider')).toBe(false);
});
