/*
 * Runs the patch script in throwaway checkouts and checks what it leaves in the sources of the
 * installed packages. The sources are read once from node_modules; `patch` writes them, or changed
 * ones, into a temporary folder beside a copy of the script, runs it there and hands back the exit
 * status, the errors and the sources as they then stand. The tests match patterns in that text,
 * and one executes it. The project's own node_modules is only read, and the first test looks at it
 * directly, without a run of the script.
 */
import {spawnSync} from 'node:child_process';
import {cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {expect, onTestFinished, test, vi} from 'vitest';

const UPDATES = 'expo-in-app-updates/android/src/main/java/expo/modules/inappupdates/ExpoInAppUpdatesModule.kt';
const CODES = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpVerifyModule.java';
const MESSAGES = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java';
const WEB_VIEW = 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java';
const BROWSER_LIST = 'react-native-web/dist/vendor/react-native/VirtualizedList/index.js';
const BROWSER_SCROLL = 'react-native-web/dist/exports/ScrollView/ScrollViewBase.js';
const PHONE_SCROLL = 'react-native/Libraries/Components/ScrollView/ScrollView.js';
const RECYCLING_LIST = '@shopify/flash-list/dist/recyclerview/RecyclerView.js';
const SCHEDULER = 'scheduler/cjs/scheduler.production.js';
const root = path.resolve(import.meta.dirname, '..');

/**
 * Read while the file loads, so a package that is not installed fails the whole file before any
 * test runs.
 */
const installed = Object.fromEntries(
  [UPDATES, CODES, MESSAGES, WEB_VIEW, BROWSER_LIST, BROWSER_SCROLL, PHONE_SCROLL, RECYCLING_LIST, SCHEDULER].map((file) => [
    file,
    readFileSync(path.join(root, 'node_modules', file), 'utf8'),
  ]),
);

/** A checkout with nothing but these packages, as installed or as their author might have written them. */
function patch(changed: Record<string, string> = {}) {
  const checkout = mkdtempSync(path.join(os.tmpdir(), 'velmora-patch-'));
  // Registered before anything is copied, so the folder also goes when the test fails. It needs a
  // running test, so `patch` cannot be called at the top level.
  onTestFinished(() => rmSync(checkout, {recursive: true}));
  for (const file of ['scripts/patch-packages.mjs', 'scripts/patch-packages'])
    cpSync(path.join(root, file), path.join(checkout, file), {recursive: true});
  const place = (file: string) => path.join(checkout, 'node_modules', file);
  // `changed` is spread last and so replaces the installed source under the same path. The result
  // lists the installed paths alone.
  for (const [file, source] of Object.entries({...installed, ...changed})) {
    mkdirSync(path.dirname(place(file)), {recursive: true});
    writeFileSync(place(file), source);
  }
  // A process of its own lets the script end with status 1 without ending the test run.
  const {status, stderr} = spawnSync('node', ['scripts/patch-packages.mjs'], {cwd: checkout, encoding: 'utf8'});
  return {
    status,
    stderr,
    sources: Object.fromEntries(Object.keys(installed).map((file) => [file, readFileSync(place(file), 'utf8')])),
  };
}

test('no version of the app is installed while it is in use, only at its start', () => {
  expect(installed[UPDATES]).not.toContain('.registerListener(listener)');
  // `[^}]+` cannot pass a closing brace, so the check for a downloaded update must stand before
  // the first one that follows `OnCreate {`.
  expect(installed[UPDATES]).toMatch(
    /OnCreate \{[^}]+if \(info\.installStatus\(\) == InstallStatus\.DOWNLOADED\) appUpdateManager\.completeUpdate/,
  );
});

test("the app starts beside any version of Google's sign-in, and no log holds a one-time code", () => {
  const {sources} = patch();
  // The brace right after the call means that registering the listener is the last statement of
  // its block.
  expect(sources[CODES]).toMatch(/addActivityEventListener\(this\);\s+\}/);
  expect(sources[CODES]).not.toMatch(/api\.Auth;|GOOGLE_SIGN_IN_API/);
  expect(sources[MESSAGES]).not.toMatch(/Log.*\bmessage\b/);
});

test('no site in a web view gets the camera, the microphone or the place before the shopper is asked about it', () => {
  const {status, sources} = patch();
  expect(status).toBe(0);
  // The second group is optional: a handler whose first statement does not ask `siteQuestions` is
  // still found, with undefined as its answer, and so fails the comparison.
  const heard = sources[WEB_VIEW]!.matchAll(/@Override\s+public void (on\w*Permission\w+)\(.*\{\s+(siteQuestions\.\w+)?/g);
  expect([...heard].map(([, name, answer]) => [name, answer])).toEqual([
    ['onPermissionRequest', 'siteQuestions.askForMedia'],
    ['onPermissionRequestCanceled', 'siteQuestions.endMedia'],
    ['onGeolocationPermissionsShowPrompt', 'siteQuestions.askForPlace'],
    ['onGeolocationPermissionsHidePrompt', 'siteQuestions.endPlace'],
  ]);
});

test('React goes on with its work when its page is shown again, also where a message to itself was lost meanwhile', () => {
  const scheduler: {unstable_scheduleCallback?(priority: number, work: () => void): unknown} = {};
  const port1: {onmessage?(): void} = {};
  let isLeft = true;
  // While `isLeft` holds, a message is dropped; afterwards it reaches the scheduler's handler at
  // once, within the same call.
  const port2 = {postMessage: () => isLeft || port1.onmessage?.()};
  const listeners: Record<string, () => void> = {};
  // These keys become parameters that hide Node's globals of the same name. Without the undefined
  // `setImmediate` the scheduler would choose that over the channel.
  const page = {
    exports: scheduler,
    setImmediate: undefined,
    // A plain function, since an arrow function cannot be called with `new`. The object it returns
    // takes the place of the new instance.
    MessageChannel: function Channel() {
      return {port1, port2};
    },
    addEventListener: (event: string, listener: () => void) => (listeners[event] = listener),
  };
  new Function(...Object.keys(page), patch().sources[SCHEDULER]!)(...Object.values(page));

  const work = vi.fn();
  // The message for this work is lost, so it can only run if `pageshow` makes the scheduler post
  // another.
  scheduler.unstable_scheduleCallback!(3, work);
  isLeft = false;
  listeners.pageshow!();
  expect(work).toHaveBeenCalledTimes(1);
});

test('a second install finds its own work', () => {
  const {sources} = patch();
  // The sources that the first run wrote go into the second, which must succeed silently and
  // change nothing.
  expect(patch(sources)).toEqual({status: 0, stderr: '', sources});
});

test.each([
  [UPDATES, 'OnCreate { manager.listen() }'],
  [CODES, 'reactContext.addActivityEventListener(this);'],
])('%s that has changed ends the install with a sentence', (file, source) => {
  const {status, stderr, sources} = patch({[file]: source});
  // The unfamiliar source must stay exactly as it was, beside the failing status.
  expect([status, sources[file]]).toEqual([1, source]);
  expect(stderr).toContain(`${file} has changed`);
});
