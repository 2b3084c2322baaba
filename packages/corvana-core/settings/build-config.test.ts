/*
 * Checks how options are read from the built-in settings and from what is laid over them at run
 * time. The tests share one module-wide record, so a fresh adoption before each of them undoes
 * what the previous one wrote.
 */
import {beforeEach, expect, test} from 'vitest';
import {
  adoptBuildConfig,
  appSettings,
  darkOrLight,
  getAppSettingsBuildConfig,
  getExtensionBuildConfig,
  getThemeBuildConfig,
  statusBarColor,
} from './build-config';

// Adopting empties the built-in record, fills it again and makes it the current one, which also
// drops any layer left by `setSettings`.
beforeEach(() =>
  adoptBuildConfig({
    toolbar_color: '#FFFFFF',
    zero: '0',
    empty: '',
    extensions: {shop: {on: true, textOn: 'true', one: '1', nothing: null, size: '12px', color: '0x1f'}},
    theme: {settings: {fee: '49'}},
  }),
);

test('an option that is absent or empty gives the default, "0" does not', () => {
  expect(['zero', 'empty', 'absent'].map((key) => appSettings.getOption(key, 'default'))).toEqual(['0', 'default', 'default']);
});

test.each([
  ['1', true],
  ['true', true],
  [true, true],
  [1, true],
  ['0', false],
  ['', false],
  ['yes', false],
  [undefined, false],
])('the switch %j is %j, and always on when that is the default', (value, on) => {
  appSettings.setOption('switch', value);
  expect(appSettings.getOptionAsBoolean('switch')).toBe(on);
  // The default is the last operand of an "or", so even "0" cannot switch it off.
  expect(appSettings.getOptionAsBoolean('switch', true)).toBe(true);
});

test('settings of extensions', () => {
  const {getExtensionOption, getExtensionOptionAsInt, getExtensionOptionAsBoolean} = appSettings;
  // Only undefined gives way to the default in an extension's record; null counts as an answer.
  expect(getExtensionOption('shop', 'nothing', 'default')).toBeNull();
  expect(getExtensionOption('nobody', 'on', 'default')).toBe('default');
  // Parsing stops at the first character that does not fit, so "12px" gives 12; the prefix makes
  // "0x1f" hexadecimal, 16 + 15 = 31.
  expect(['size', 'color'].map((key) => getExtensionOptionAsInt('shop', key))).toEqual([12, 31]);
  expect(getExtensionOptionAsInt('shop', 'absent', 5)).toBe(5);
  // "1" is neither true nor "true" for extensions, so `one` falls to the default false.
  expect(['on', 'textOn', 'one', 'absent'].map((key) => getExtensionOptionAsBoolean('shop', key))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('what is laid over the settings does not reach the readers of the built-in ones', () => {
  // This builds a new merged record and leaves the built-in one as it was, which is why the direct
  // readers below still find "0" and the shop's settings.
  appSettings.setSettings({zero: '7', extensions: {}});
  expect(appSettings.getOption('zero')).toBe('7');
  expect(appSettings.getOption('toolbar_color')).toBe('#FFFFFF');
  expect(getAppSettingsBuildConfig('zero')).toBe('0');
  expect(getExtensionBuildConfig('shop', 'on')).toBe(true);
  expect([getThemeBuildConfig('fee'), getThemeBuildConfig('absent', 'default')]).toEqual(['49', 'default']);
  appSettings.setSettings({only: '1'}, true);
  expect(appSettings.getSettings()).toEqual({only: '1'});
});

test('the colours of the status bar follow the toolbar', () => {
  // Each channel of #FFFFFF is 255; nine tenths of it is 229.5, cut to 229, which is e5.
  expect(appSettings._appSettingsConfig).toMatchObject({status_bar_color: '#e5e5e5', is_status_bar_light: true});
  // 0A is 10 and becomes 9, 01 becomes 0.9 and is cut to 0, and "zz" is no number and so gives ff.
  expect(['#0A0101', '#zz0000'].map(statusBarColor)).toEqual(['#090000', '#ff0000']);
  expect(['#ffffff', '#000000'].map(darkOrLight)).toEqual(['light', 'dark']);
});
