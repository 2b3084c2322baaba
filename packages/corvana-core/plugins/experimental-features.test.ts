/*
 * Checks how settings tied to a version of the app are laid over those of a plugin. The table runs
 * Android rules against a version code and looks at the resulting `x`; the later tests cover the
 * iOS fields and a rule that cannot be read. Where nothing applies, the list that was passed in
 * must come back itself.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {setBrowserOs} from '#/platform/device';
import {adoptBuildConfig} from '../settings/build-config';
import type {PluginEntry} from '../types';
import {overrideExperimentalFeatures} from './experimental-features';

/**
 * `y` is named by no rule and shows that settings are merged, not replaced.
 */
const shop: PluginEntry = {id: 'shopify', settings: {x: 0, y: 2}};
/**
 * No plugin has the id `nobody`; its settings must add no entry to the list.
 */
const setting = (x: unknown) => [
  {id: 'shopify', settings: {x}},
  {id: 'nobody', settings: {x}},
];

// The operating system is set for the whole module, so the iOS test would otherwise change what
// runs after it.
afterEach(() => {
  setBrowserOs('web');
  vi.restoreAllMocks();
});

// A rule reads version, comparison, value of `x`; the last member is the expected `x`, with 0 for
// untouched. In the first case 120 is at least 100, so 1 wins although the second rule names 120
// exactly. An `lt` is compared as equal: 99 fails against 100 and holds against 99.
test.each([
  [
    'the first rule that holds',
    '120',
    [
      ['100', 'gte', 1],
      ['120', 'eq', 2],
    ],
    1,
  ],
  [
    'an older version',
    '99',
    [
      ['100', 'gte', 1],
      ['100', 'lte', 2],
    ],
    2,
  ],
  [
    'an unknown comparison means equal',
    '99',
    [
      ['100', 'lt', 1],
      ['99', 'lt', 2],
    ],
    2,
  ],
  [
    'rules without a readable version are passed over',
    '99',
    [
      ['', 'eq', 1],
      ['new', 'eq', 2],
      ['99', 'eq', 3],
    ],
    3,
  ],
  ['no rule holds', '99', [['100', 'eq', 1]], 0],
  ['the app has no version code', 'beta', [['100', 'lte', 1]], 0],
])('%s', (_, version, rules, x) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  adoptBuildConfig({app_version_code: version});
  const extension_settings = rules.map(([android_app_version, android_comparison_type, value]) => ({
    android_app_version,
    android_comparison_type,
    experimental_feature: setting(value),
  }));
  const entries = [shop, {id: 'experimental-features', settings: {extension_settings}}];
  const result = overrideExperimentalFeatures(entries);
  expect(result).toEqual([{id: 'shopify', settings: {x, y: 2}}, entries[1]]);
  // `shop` is shared by the cases, so a change in place would spoil the following ones.
  expect(shop.settings).toEqual({x: 0, y: 2});
});

test('on iOS only the iOS fields count', () => {
  setBrowserOs('ios');
  adoptBuildConfig({app_version_code: '120'});
  // The Android field alone would match 120; the empty iOS version makes the rule count for
  // nothing here.
  const rule = {android_app_version: '120', ios_app_version: '', experimental_feature: setting(1)};
  const entries = [shop, {id: 'experimental-features', settings: {extension_settings: [rule]}}];
  expect(overrideExperimentalFeatures(entries)).toBe(entries);
});

test('broken rules never stop the activation', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  adoptBuildConfig({app_version_code: '120'});
  // Reading a version from `null` throws, and that must end in a log and the unchanged list.
  const entries = [shop, {id: 'experimental-features', settings: {extension_settings: [null]}}];
  expect(overrideExperimentalFeatures(entries)).toBe(entries);
  expect(log).toHaveBeenCalledWith('Error in checkExperimentalFeaturePluginVersion:', expect.any(Error));
});
