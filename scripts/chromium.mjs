// Finds a browser for the journeys: the setting CHROMIUM, then PATH, then the system's package manager.
import {spawnSync} from 'node:child_process';
import {accessSync, constants} from 'node:fs';
import path from 'node:path';
import {stop} from './setup.mjs';

// The one without windows needs half the time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome'];

/**
 * accessSync throws for a file that is missing as well as for one that may not be run; both become
 * false here.
 */
function runnable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function onPath() {
  const folders = (process.env.PATH ?? '').split(path.delimiter).filter(Boolean);
  // Goes by name first and by folder second: a chromium-headless-shell in the last folder of PATH
  // wins over a google-chrome in the first.
  return names.flatMap((name) => folders.map((folder) => path.join(folder, name))).find(runnable);
}

export function findChromium() {
  const chosen = process.env.CHROMIUM;
  // A setting that cannot be run stops the script with a message, and no other browser is quietly
  // taken instead.
  if (chosen) {
    if (!runnable(chosen)) stop(`CHROMIUM is "${chosen}", which cannot be run: give the full path of a Chromium or Chrome.`);
    return chosen;
  }
  const found = onPath();
  if (found) return found;
  // Installing needs root and apt-get. Windows has no getuid, so the optional call gives undefined
  // there and the step is skipped.
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium …');
    const quiet = {stdio: 'ignore', env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'}};
    spawnSync('apt-get', ['update'], quiet);
    const install = (name) => spawnSync('apt-get', ['install', '-y', '--no-install-recommends', name, 'fonts-noto-core'], quiet);
    // The full browser is tried only if the smaller one fails. Its own result is not read, since
    // PATH is searched again below.
    if (install('chromium-headless-shell').status !== 0) install('chromium');
  }
  return (
    onPath() ??
    stop('There is no Chromium for the journeys: install it, or set CHROMIUM to the full path of a Chromium or Chrome.')
  );
}
