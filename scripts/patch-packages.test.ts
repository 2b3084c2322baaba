import {spawnSync} from 'node:child_process';
import {cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {expect, onTestFinished, test} from 'vitest';

const MODULE = 'node_modules/expo-in-app-updates/android/src/main/java/expo/modules/inappupdates/ExpoInAppUpdatesModule.kt';
const root = path.resolve(import.meta.dirname, '..');

/** A checkout with nothing but this package, as its author might have written it. */
function patch(source: string) {
  const checkout = mkdtempSync(path.join(os.tmpdir(), 'velmora-patch-'));
  onTestFinished(() => rmSync(checkout, {recursive: true}));
  cpSync(path.join(root, 'scripts/patch-packages.mjs'), path.join(checkout, 'scripts/patch-packages.mjs'));
  mkdirSync(path.dirname(path.join(checkout, MODULE)), {recursive: true});
  writeFileSync(path.join(checkout, MODULE), source);
  const {status, stderr} = spawnSync('node', ['scripts/patch-packages.mjs'], {cwd: checkout, encoding: 'utf8'});
  return {status, stderr, source: readFileSync(path.join(checkout, MODULE), 'utf8')};
}

test('no version of the app is installed while it is in use, only at its start', () => {
  const installed = readFileSync(path.join(root, MODULE), 'utf8');
  expect(installed).not.toContain('.registerListener(listener)');
  expect(installed).toMatch(
    /OnCreate \{[^}]+if \(info\.installStatus\(\) == InstallStatus\.DOWNLOADED\) appUpdateManager\.completeUpdate/,
  );
  // A second install finds its own work.
  expect(patch(installed)).toEqual({status: 0, stderr: '', source: installed});
});

test('a package that has changed ends the install with a sentence', () => {
  const {status, stderr, source} = patch('OnCreate { manager.listen() }');
  expect([status, source]).toEqual([1, 'OnCreate { manager.listen() }']);
  expect(stderr).toContain('ExpoInAppUpdatesModule.kt has changed');
});
