import {beforeEach, expect, test, vi} from 'vitest';
import {language, setLanguage} from '#/platform/i18n';
import {deviceStore} from '#/platform/storage';
import {rtlCheck, switchLanguage} from './language';

const device = vi.hoisted(() => ({locales: ['en-IN'], isRtl: false, restarts: 0, start: async () => {}}));
vi.mock('#/platform/device', async (original) => ({
  ...(await original<typeof import('#/platform/device')>()),
  locales: () => device.locales,
  setRtl(rtl: boolean) {
    const isChange = rtl !== device.isRtl;
    device.isRtl = rtl;
    return isChange;
  },
}));
vi.mock('#/platform/app', async (original) => ({
  ...(await original<typeof import('#/platform/app')>()),
  restartApp: async () => {
    device.restarts++;
    await device.start();
  },
}));

beforeEach(async () => {
  await setLanguage('fr');
  await deviceStore.remove('awaited-direction');
  device.start = async () => {};
});

const chosen = (code: string | null) => JSON.stringify({state: {language: code}, version: 0});

test.each([
  ['the shopper’s choice comes first', {stored: chosen('ur'), locale: 'en-IN'}, {language: 'ur', isRtl: true, restarts: 1}],
  ['mirrored already', {stored: chosen('ar'), locale: 'en-IN', isRtl: true}, {language: 'ar', isRtl: true, restarts: 0}],
  ['back from a mirrored run', {stored: chosen('en'), locale: 'he-IL', isRtl: true}, {language: 'en', isRtl: false, restarts: 1}],
  ['letters of another language in the code', {stored: chosen('zh-Hant')}, {language: 'zh-Hant', isRtl: false, restarts: 0}],
  ['nothing chosen', {stored: chosen(null), locale: 'he-IL'}, {language: 'he', isRtl: true, restarts: 1}],
  [
    'no language stored',
    {stored: '{"state":{"language":{"code":"ar"}}}', locale: 'de-DE'},
    {language: 'de', isRtl: false, restarts: 0},
  ],
  ['nothing stored', {locale: 'de-DE'}, {language: 'de', isRtl: false, restarts: 0}],
  ['a damaged record', {stored: '{"state"', locale: 'he-IL', isRtl: true}, {language: 'fr', isRtl: false, restarts: 1}],
])('%s', async (_, {stored, locale = 'en-IN', isRtl = false}: {stored?: string; locale?: string; isRtl?: boolean}, outcome) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  Object.assign(device, {locales: [locale], isRtl, restarts: 0});
  if (stored) await deviceStore.set('app-Storage', stored);
  else await deviceStore.remove('app-Storage');
  await switchLanguage('en');
  expect({language: language(), isRtl: device.isRtl, restarts: device.restarts}).toEqual(outcome);
});

test.each([
  ['ar-AE', 'en'],
  ['en-AE', 'ar'],
])('a %s phone that forces its own direction at each start gets one restart for "%s"', async (locale, language) => {
  const isRtl = locale === 'ar-AE';
  Object.assign(device, {locales: [locale], isRtl, restarts: 0});
  device.start = async () => {
    device.isRtl = isRtl;
    if (device.restarts < 5) await switchLanguage('en');
  };
  await deviceStore.set('app-Storage', chosen(language));
  await switchLanguage('en');
  await device.start();
  expect(device.restarts).toBe(1);

  // What the shopper chooses later starts it anew all the same.
  device.start = async () => {};
  device.isRtl = isRtl;
  await rtlCheck(isRtl ? 'ar' : 'en');
  device.isRtl = isRtl;
  await rtlCheck(language);
  expect(device.restarts).toBe(2);
});

test('a device that cannot be read keeps its direction, and the app goes on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(deviceStore, 'get').mockRejectedValueOnce(new Error('shut'));
  Object.assign(device, {isRtl: false, restarts: 0});
  await rtlCheck('ar');
  expect(device).toMatchObject({isRtl: false, restarts: 0});
});
