// npm test: everything that must hold, from a bare checkout. Ends with a line "N passed, N failed".
import {spawn} from 'node:child_process';
import {cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {findChromium} from './chromium.mjs';
import {prepare, root, stop, unattended} from './setup.mjs';

const [option] = process.argv.slice(2);
if (option) stop(`npm test takes no options, so "${option}" is unknown: npm run check PATH tests a part of the project.`);
await prepare();
const chromium = findChromium();

const cache = path.join(root, '.cache');
mkdirSync(cache, {recursive: true});
const environment = {
  ...unattended,
  CHROMIUM: chromium,
  TOUR_STOPS: '',
  TOUR_LANES: String(Math.min(6, os.availableParallelism())),
};

let passed = 0;
let failed = 0;

function run(name, args, cwd = root) {
  return new Promise((resolve) => {
    const child = spawn(path.join(root, 'node_modules/.bin', name), args, {
      cwd,
      env: environment,
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', (error) => resolve({code: 1, output: String(error)}));
    child.on('close', (code) => resolve({code, output}));
  });
}

/** One step counts as one test, unless it tells its own numbers. */
async function step(name, work) {
  const start = Date.now();
  const {code, output, counts = code === 0 ? [1, 0] : [0, 1]} = await work();
  passed += counts[0];
  failed += counts[1];
  const seconds = ((Date.now() - start) / 1000).toFixed(0);
  if (code !== 0) console.log(`\n${output.trim()}\n`);
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds} s)`);
  return code === 0;
}

/** Both runners leave the same kind of report. */
async function counted(name, runner, argsFor) {
  const report = path.join(cache, `${name}.json`);
  rmSync(report, {force: true});
  const {code, output} = await run(runner, argsFor(report));
  try {
    const {numPassedTests, numFailedTests} = JSON.parse(readFileSync(report, 'utf8'));
    // A file that cannot be loaded fails the run without a failed test.
    return {code, output, counts: [numPassedTests, code === 0 ? 0 : Math.max(1, numFailedTests)]};
  } catch {
    return {code: code || 1, output};
  }
}

const vitest = (name, args) => () =>
  counted(name, 'vitest', (report) => ['run', '--reporter=dot', '--reporter=json', `--outputFile.json=${report}`, ...args]);

const phones = () =>
  counted('phones', 'jest', (report) => [
    '--config',
    'e2e/phones/jest.config.js',
    '--silent',
    '--json',
    `--outputFile=${report}`,
  ]);

const bundle = (platform) => () => run('expo', ['export', '--platform', platform, '--output-dir', path.join(cache, platform)]);

/** The native projects are generated beside the sources, so this happens in a copy. */
async function nativeProjects() {
  const copy = mkdtempSync(path.join(os.tmpdir(), 'velmora-native-'));
  try {
    for (const file of ['app.json', 'package.json', 'tsconfig.json', 'index.ts', 'packages/files']) {
      cpSync(path.join(root, file), path.join(copy, file), {recursive: true});
    }
    symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'));
    return await run('expo', ['prebuild', '--no-install', '--platform', 'all'], copy);
  } finally {
    rmSync(copy, {recursive: true, force: true});
  }
}

await Promise.all([
  step('types', () => run('tsc', ['--noEmit', '--pretty', 'false'])),
  step('types of what phones load', () => run('tsc', ['--project', 'e2e/phones/tsconfig.app.json', '--pretty', 'false'])),
  step('lint', () => run('biome', ['ci', '--colors=off', '--max-diagnostics=50'])),
  step('unit tests', vitest('unit', [])),
]);
if (await step('browser bundle', bundle('web'))) {
  await step('journeys', vitest('journeys', ['--config', 'e2e/vitest.config.mts', '--exclude', 'e2e/tour/**']));
  await step('tour', vitest('tour', ['--config', 'e2e/vitest.config.mts', 'e2e/tour']));
}
await step('walks and tour as Android and iOS', phones);
await step('Android bundle', bundle('android'));
await step('iOS bundle', bundle('ios'));
await step('native projects', nativeProjects);

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed === 0 ? 0 : 1;
