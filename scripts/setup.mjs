// Brings a bare checkout to the point where the project's own packages can be used. Only Node's own modules here.
import {spawnSync} from 'node:child_process';
import {createHash} from 'node:crypto';
import {existsSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';

export const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');

/** The environment in which the tools ask nobody and nothing. */
export const unattended = {
  ...process.env,
  CI: '1',
  // A shop's own settings in `.env` are for its live build alone.
  EXPO_NO_DOTENV: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  FORCE_COLOR: undefined,
  NO_COLOR: '1',
};

/** Ends the program with one sentence that says what to do. */
export function stop(sentence) {
  console.error(sentence);
  process.exit(1);
}

/** Installs the packages when there are none yet or the lock file has changed since. */
export async function prepare() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) stop(`Node ${process.versions.node} is too old: install Node 20.19 or later.`);
  const stamp = path.join(root, 'node_modules/.installed');
  const wanted = createHash('sha256')
    .update(readFileSync(path.join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) {
    // Its patches may be younger than the packages.
    await import('./patch-packages.mjs');
    return;
  }
  console.log('Installing packages (about a minute the first time) …');
  const {status, error, stderr} = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    encoding: 'utf8',
  });
  if (error || status !== 0) {
    const reason = `${stderr ?? error}`.split('\n').find((line) => line.trim()) ?? 'unknown reason';
    if (reason.includes('patch-packages')) stop(reason);
    stop(`The packages could not be installed (${reason.trim()}): check the network and the npm registry, then run this again.`);
  }
  writeFileSync(stamp, wanted);
}
