import {spawnSync} from 'node:child_process';
import {cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {expect, onTestFinished, test} from 'vitest';

const UPDATES = 'expo-in-app-updates/android/src/main/java/expo/modules/inappupdates/ExpoInAppUpdatesModule.kt';
const CODES = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpVerifyModule.java';
const MESSAGES = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java';
const root = path.resolve(import.meta.dirname, '..');

const installed = Object.fromEntries(
  [UPDATES, CODES, MESSAGES].map((file) => [file, readFileSync(path.join(root, 'node_modules', file), 'utf8')]),
);

/** A checkout with nothing but these packages, as installed or as their author might have written them. */
function patch(changed: Record<string, string> = {}) {
  const checkout = mkdtempSync(path.join(os.tmpdir(), 'velmora-patch-'));
  onTestFinished(() => rmSync(checkout, {recursive: true}));
  cpSync(path.join(root, 'scripts/patch-packages.mjs'), path.join(checkout, 'scripts/patch-packages.mjs'));
  const place = (file: string) => path.join(checkout, 'node_modules', file);
  for (const [file, source] of Object.entries({...installed, ...changed})) {
    mkdirSync(path.dirname(place(file)), {recursive: true});
    writeFileSync(place(file), source);
  }
  const {status, stderr} = spawnSync('node', ['scripts/patch-packages.mjs'], {cwd: checkout, encoding: 'utf8'});
  return {
    status,
    stderr,
    sources: Object.fromEntries(Object.keys(installed).map((file) => [file, readFileSync(place(file), 'utf8')])),
  };
}

test('no version of the app is installed while it is in use, only at its start', () => {
  expect(installed[UPDATES]).not.toContain('.registerListener(listener)');
  expect(installed[UPDATES]).toMatch(
    /OnCreate \{[^}]+if \(info\.installStatus\(\) == InstallStatus\.DOWNLOADED\) appUpdateManager\.completeUpdate/,
  );
});

test("the app starts beside any version of Google's sign-in, and no log holds a one-time code", () => {
  const {sources} = patch();
  expect(sources[CODES]).toMatch(/addActivityEventListener\(this\);\s+\}/);
  expect(sources[CODES]).not.toMatch(/api\.Auth;|GOOGLE_SIGN_IN_API/);
  expect(sources[MESSAGES]).not.toMatch(/Log.*\bmessage\b/);
});

test('a second install finds its own work', () => {
  const {sources} = patch();
  expect(patch(sources)).toEqual({status: 0, stderr: '', sources});
});

test.each([
  [UPDATES, 'OnCreate { manager.listen() }'],
  [CODES, 'reactContext.addActivityEventListener(this);'],
])('%s that has changed ends the install with a sentence', (file, source) => {
  const {status, stderr, sources} = patch({[file]: source});
  expect([status, sources[file]]).toEqual([1, source]);
  expect(stderr).toContain(`${file} has changed`);
});
