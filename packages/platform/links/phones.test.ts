/*
 * Runs the phones' versions of the link code, which are imported by full file name so that the
 * browser's versions are not taken instead. Each start is played by loading the module anew, while
 * the note about a restart outlasts it in `deviceStore`. The later tests replace the native
 * libraries and look at what these are given.
 */
import {expect, test, vi} from 'vitest';
import {deviceStore} from '#/platform/storage';

const HOUR = 3_600_000;

/** Each start loads the phones' files anew. */
async function startApp(): Promise<typeof import('./opening')> {
  // Forgets the loaded modules, so that `wasAsked` is false again as in a new run.
  vi.resetModules();
  const file = './opening.ts';
  return import(/* @vite-ignore */ file);
}

test('a restart is no new opening, unless its link was never followed; the next tap is one', async () => {
  // Only the clock is replaced; promises and timers run as usual.
  vi.useFakeTimers({toFake: ['Date']});
  const first = await startApp();
  // This run has not asked yet, so it leaves no note, and the second start counts as new.
  await first.noteRestart();
  const second = await startApp();
  expect(await second.isNewOpening()).toBe(true);
  await second.noteRestart();
  expect(await (await startApp()).isNewOpening()).toBe(false);
  // The start before has removed the note. Without one, `Number(null)` is 0, and the time since
  // then is far above the limit of 60,000 ms.
  expect(await (await startApp()).isNewOpening()).toBe(true);

  // The restart has failed, and nobody has read its note.
  await second.noteRestart();
  vi.setSystemTime(Date.now() + HOUR);
  expect(await (await startApp()).isNewOpening()).toBe(true);
  expect(await deviceStore.get('links.restarted')).toBeNull();
});

test('Android is told which browser opens an address that would lead back into the app', async () => {
  const opened = vi.fn(async (..._given: unknown[]) => ({type: 'opened'}));
  const browsers = {browserPackages: ['org.browser.one', 'org.browser.two'], preferredBrowserPackage: 'org.browser.two'};
  const system = {openBrowserAsync: opened, openAuthSessionAsync: opened};
  vi.doMock('expo-web-browser', () => ({...system, getCustomTabsSupportingBrowsersAsync: async () => browsers}));
  vi.doMock('react-native', () => ({Platform: {OS: 'android'}, Linking: {}}));
  const file = './index.ts';
  const {openAuthPage, openUrl, setPublicAddress}: typeof import('./index') = await import(/* @vite-ignore */ file);
  setPublicAddress('https://shop.example');
  await openUrl('https://www.shop.example/cart/41:2');
  await openAuthPage('velmora://cart/41:2', '');
  // The options come last in both calls, whatever number of arguments goes before them.
  expect(opened.mock.calls.map((given) => given.at(-1))).toEqual(Array(2).fill({browserPackage: 'org.browser.two'}));
});

test.each([
  ['tel:+91 98765 43210', 'tel:+91%2098765%2043210'],
  [
    'whatsapp://send?text=50% off%20für 🐶 & 🐱#1',
    'whatsapp://send?text=50%25%20off%20f%C3%BCr%20%F0%9F%90%B6%20&%20%F0%9F%90%B1#1',
  ],
])('an iPhone gets %s encoded as a whole, and only once', async (address, url) => {
  const openURL = vi.fn(async (_url: string) => {});
  // The test before has loaded `index.ts` for Android; without this the import would answer that
  // module again.
  vi.resetModules();
  vi.doMock('react-native', () => ({Platform: {OS: 'ios'}, Linking: {openURL}}));
  const file = './index.ts';
  const {openUrl}: typeof import('./index') = await import(/* @vite-ignore */ file);
  await openUrl(address);
  expect(openURL).toHaveBeenCalledExactlyOnceWith(url);
});
