/*
 * Checks the plugin tables as a whole, with every plugin registered once for all tests. One test
 * follows event names into the crash log, one compares the tables with the folders on disk, and
 * one starts everything without settings.
 */
import {existsSync, readdirSync} from 'node:fs';
import {expect, test, vi} from 'vitest';
import {quietMoment} from '#/commerce/cart-changes/testing';
import {analytics} from '#/corvana-core/analytics/analytics';
import {listAllPlugins} from '#/corvana-core/plugins/plugins';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {sdkCalls} from '#/platform/sdk';
import {registerInstalledPackages, registerPlugins} from './registry';

// Same order as the tables require: the app's own plugins first, then the installed packages.
registerPlugins();
registerInstalledPackages();
vi.spyOn(console, 'log').mockImplementation(() => {});

// The plugin is already started by registerPlugins and is started again here. 'first' precedes
// that second start and must still arrive, 'second' must arrive only once, and the email must not
// appear.
test('the crash log learns the names of events from the start, once, and nothing else of them', async () => {
  analytics.track('first', {email: 'asha@velmora.example'});
  await appPluginStoreApi().activatePlugins([{id: 'firebase-crashlytics'}]);
  analytics.track('second');
  await quietMoment();
  expect(sdkCalls('firebase.crash').map(({args}) => args)).toEqual([['first'], ['second']]);
});

test("each plugin and extension of this repository is registered under its folder's name, but for SearchTap", () => {
  // Only folders that hold a plugin.ts count; plugins defined in shared modules go unchecked here.
  const folders = [
    ...readdirSync('packages/plugins').filter((name) => existsSync(`packages/plugins/${name}/plugin.ts`)),
    ...readdirSync('packages/extensions').filter((name) => existsSync(`packages/extensions/${name}/plugin.ts`)),
  ];
  const known = listAllPlugins();
  // The prefixed form is accepted for ids such as 'plugin-unboxd', whose folder is 'unboxd'.
  expect(folders.filter((id) => !known[id] && !known[`plugin-${id}`])).toEqual(['searchtap']);
});

// Each plugin must cope with absent settings: a single console.error during the start fails the
// test.
test('every plugin starts without any settings', async () => {
  const failure = vi.spyOn(console, 'error');
  await appPluginStoreApi().activatePlugins(Object.keys(listAllPlugins()).map((id) => ({id})));
  expect(failure.mock.calls).toEqual([]);
});
