/*
 * Runs the plugin store together with the registries of plugins, themes, pages and blocks, and
 * checks what activation leaves in them. The first test covers a whole activation; the later ones
 * take single rules such as new settings, a failing filter, remote plugins and the reading of
 * stored values. Registrations and store contents carry over from one test to the next, so the
 * tests use ids of their own or set the settings that they read.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {pause} from '#/platform/time';
import {onEvent} from '../hooks/events';
import {addFilter} from '../hooks/hooks';
import {corvana} from '../registry/corvana';
import type {PluginDefinition} from '../types';
import {blockStore, syncBlockStore} from './blocks';
import {registerPlugin, registerRemotePlugin} from './plugins';
import {getExtensionAsBoolean, getExtensionConfig, getExtensionConfigAsFloat, getExtensionConfigAsInt} from './settings';
import {appPluginStoreApi} from './store';
import {registerTheme, themeSettings} from './themes';

const {activatePlugins, updatePlugins, getState} = appPluginStoreApi();
const View = () => null;

/**
 * The listeners are added once and push to whatever list this variable holds, so each test can
 * start with an empty one.
 */
let events: string[] = [];
for (const name of ['all-plugins-activated', 'theme-activated', 'theme-default-activated']) {
  onEvent(name, () => events.push(name));
}

beforeEach(() => {
  events = [];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

test('plugins are activated one after another in the order of the list, and the theme comes last', async () => {
  const steps: string[] = [];
  // The plugins all bring a page named `shared` and one under their own id, which shows both who
  // wins and who was registered.
  const plugin = (id: string, more: Partial<PluginDefinition> = {}): PluginDefinition => ({
    id,
    async activate({settings}) {
      steps.push(`${id} starts`);
      // Without this pause a store that did not wait for a plugin would pass unnoticed; with it,
      // "b starts" would come before "a ends".
      await pause(5);
      // Notes the settings handed to the plugin beside those read from the store. The latter are
      // not there yet during activation, hence "S, unknown".
      steps.push(`${id} ends, ${settings?.size}, ${getExtensionConfig(id, 'size', 'unknown')}`);
    },
    pages: {shared: {title: id}, [id]: {title: id}},
    ...more,
  });
  registerPlugin(plugin('a'));
  registerPlugin(
    plugin('broken', {
      // Fails at once instead of rejecting a promise. The plugins after it must still be
      // activated, and its pages must not be registered.
      activate() {
        throw new Error('no');
      },
    }),
  );
  registerPlugin(plugin('b', {blocks: [{name: 'b/block', View}]}));
  registerTheme({
    id: 'paws',
    activate: ({settings}) => steps.push(`theme ${settings?.color}`),
    pages: {shared: {title: 'theme'}},
  });

  // The list mixes in an id that nobody has registered, ahead of plugins that still have to run.
  await activatePlugins(
    [
      {id: 'a', settings: {size: 'S'}},
      {id: 'unknown', settings: {size: 'M'}},
      {id: 'broken', settings: {}},
      {id: 'b', settings: {size: 'L'}},
    ],
    {id: '1', tag: 'paws', settings: {color: 'orange'}},
  );

  expect(steps).toEqual(['a starts', 'a ends, S, unknown', 'b starts', 'b ends, L, unknown', 'theme orange']);
  expect(events).toEqual(['all-plugins-activated', 'theme-activated']);
  expect(console.log).toHaveBeenCalledWith('Plugin Not found - unknown');
  const pages = corvana.pages.getAllPages();
  // `a`, `b` and the theme all bring this page, and the theme is the last to register it.
  expect(pages.shared?.title).toBe('theme');
  expect(pages).toHaveProperty('b');
  expect(pages).not.toHaveProperty('broken');
  // `blockStore` is replaced by a new table at each snapshot; the import is a live binding, so it
  // shows the one taken during activation.
  expect(blockStore['b/block']?.View).toBe(View);
  expect(themeSettings()).toEqual({color: 'orange'});
  // The count is 1 although both `a` and `b` were activated, so it does not stand for a number of
  // plugins.
  expect(getState()).toMatchObject({allPluginsActivated: true, pluginAcitvatedCount: 1, theme: {tag: 'paws'}});
  // Settings are kept for an entry even if no plugin has its id.
  expect(getExtensionConfig('unknown', 'size')).toBe('M');
});

test('a theme that is not there is told as activated, none at all as the default theme', async () => {
  // The theme event tells that a theme was configured, not that one was found.
  await activatePlugins([], {id: '1', tag: 'nowhere'});
  await activatePlugins([]);
  expect(events).toEqual(['all-plugins-activated', 'theme-activated', 'all-plugins-activated', 'theme-default-activated']);
});

test('new settings activate nothing', () => {
  const activate = vi.fn();
  registerPlugin({id: 'quiet', activate});
  updatePlugins([{id: 'quiet', settings: {size: 'XL'}}]);
  expect(getExtensionConfig('quiet', 'size')).toBe('XL');
  expect(activate).not.toHaveBeenCalled();
});

test('a package that fails to change the configuration leaves it as it came', () => {
  let isBroken = true;
  // The filter stays registered after this test, so the flag makes it harmless for the following
  // ones.
  addFilter('extension-with-config', 'broken', (entries) => {
    if (isBroken) throw new Error('no');
    return entries;
  });
  updatePlugins([{id: 'a', settings: {size: 'S'}}]);
  isBroken = false;
  // "S" proves that the entries went into the store unfiltered instead of being dropped.
  expect(getExtensionConfig('a', 'size')).toBe('S');
});

test('a plugin from a bundle replaces the built-in one', () => {
  const remote = {id: 'twice', activate() {}};
  registerRemotePlugin(remote);
  // Registered second on purpose: the remote plugin must win by its kind, not by coming last.
  registerPlugin({id: 'twice', activate() {}});
  expect(corvana.listAllPlugins().twice).toBe(remote);
});

test('a block is drawn from the next snapshot on, and its module is loaded by the first look at the view', () => {
  const load = vi.fn(() => View);
  corvana.blocks.registerBlockType({
    name: 'late/block',
    // A getter, so that an early look at the view would show up as a call of `load`.
    get View() {
      return load();
    },
  });
  // Registering adds a filter and does not touch the table already taken.
  expect(blockStore['late/block']).toBeUndefined();
  syncBlockStore();
  // The snapshot copies the block without reading `View`; reading it here would load the modules
  // of blocks that may not be drawn.
  expect(load).not.toHaveBeenCalled();
  expect(blockStore['late/block']?.View).toBe(View);
});

// The columns are the stored value, then its plain, boolean, whole and decimal reading; "default",
// false and -1 are the fallbacks. The number 5 counts as absent in all four, and the text "true"
// is a text but no boolean.
test.each([
  [false, false, false, -1, -1],
  [true, true, true, -1, -1],
  ['', 'default', false, -1, -1],
  [5, 'default', false, -1, -1],
  [{}, 'default', false, -1, -1],
  ['true', 'true', false, -1, -1],
  ['12px', '12px', false, 12, 12],
  ['3.9', '3.9', false, 3, 3.9],
  [undefined, 'default', false, -1, -1],
])('the stored %j is read as %j, boolean %j, whole number %j, number %j', (stored, plain, boolean, whole, number) => {
  // Writes the settings straight into the store, without an activation.
  appPluginStoreApi().setPlugins({p: {id: 'p', settings: {key: stored}}});
  expect(getExtensionConfig<unknown>('p', 'key', 'default')).toEqual(plain);
  expect(getExtensionAsBoolean('p', 'key')).toBe(boolean);
  expect(getExtensionConfigAsInt('p', 'key', -1)).toBe(whole);
  expect(getExtensionConfigAsFloat('p', 'key', -1)).toBe(number);
});
