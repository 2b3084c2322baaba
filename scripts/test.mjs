// npm test: everything that must hold, from a bare checkout. Ends with a line "N passed, N failed".
import {spawn} from 'node:child_process';
import {mkdirSync, readFileSync, rmSync} from 'node:fs';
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
/** How many stops the tours make at a time. Each is a whole app. */
const lanes = Math.min(6, os.availableParallelism());
const environment = {
  ...unattended,
  CHROMIUM: chromium,
  TOUR_STOPS: '',
  TOUR_LANES: String(lanes),
};

let passed = 0;
let failed = 0;

function run(name, args) {
  return new Promise((resolve) => {
    const child = spawn(path.join(root, 'node_modules/.bin', name), args, {
      cwd: root,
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

/** Both runners leave the same kind of report. A test gets a second try, and is then named: it wants mending. */
async function counted(name, runner, argsFor) {
  const report = path.join(cache, `${name}.json`);
  rmSync(report, {force: true});
  const {code, output} = await run(runner, argsFor(report));
  try {
    const {numPassedTests, numFailedTests, testResults} = JSON.parse(readFileSync(report, 'utf8'));
    for (const {status, title, failureMessages, retryReasons} of testResults.flatMap((file) => file.assertionResults)) {
      const [reason] = [...(failureMessages ?? []), ...(retryReasons ?? [])];
      if (status === 'passed' && reason) console.log(`SHAKY  passed only at its second try: ${title}\n${reason}`);
    }
    // A file that cannot be loaded fails the run without a failed test.
    return {code, output, counts: [numPassedTests, code === 0 ? 0 : Math.max(1, numFailedTests)]};
  } catch {
    return {code: code || 1, output};
  }
}

const vitest = (name, args) => () =>
  counted(name, 'vitest', (report) => [
    'run',
    '--retry=1',
    '--reporter=dot',
    '--reporter=json',
    `--outputFile.json=${report}`,
    ...args,
  ]);

/** `files` is a pattern of Jest. */
const phones = (name, files) => () =>
  counted(name, 'jest', (report) => [
    '--config',
    'e2e/phones/jest.config.js',
    '--silent',
    `--maxWorkers=${lanes}`,
    '--json',
    `--outputFile=${report}`,
    files,
  ]);

const browserBundle = () => run('expo', ['export', '--platform', 'web', '--output-dir', path.join(cache, 'web')]);
const inBrowser = ['--config', 'e2e/vitest.config.mts'];

// The unit tests look at moments and come first, beside what only compiles.
const bundle = step('browser bundle', browserBundle);
// It compiles the app for all phones that follow; side by side, each of them would do it for itself.
const modules = step('every module on phones', phones('modules', 'phones/load'));

async function code() {
  await Promise.all([
    step('types', () => run('tsc', ['--noEmit', '--pretty', 'false'])),
    step('types of what phones load', () => run('tsc', ['--project', 'e2e/phones/tsconfig.app.json', '--pretty', 'false'])),
    step('types of the live build', () => run('tsc', ['--project', 'e2e/phones/tsconfig.live.json', '--pretty', 'false'])),
    step('lint', () => run('biome', ['ci', '--colors=off', '--max-diagnostics=50'])),
  ]);
  await step('unit tests', vitest('unit', []));
}

const [isBuilt] = await Promise.all([bundle, code()]);

// Then three roads side by side, the longest first.
async function asPhones() {
  await modules;
  await step('walks and tour as Android and iOS', phones('phones', 'phones/(?!load)'));
}

async function journeysAndStore() {
  if (isBuilt) await step('journeys', vitest('journeys', [...inBrowser, '--exclude', 'e2e/tour/**']));
  await step('store bundles and native projects', vitest('store', ['--config', 'e2e/store/vitest.config.mts']));
}

await Promise.all([asPhones(), isBuilt && step('tour', vitest('tour', [...inBrowser, 'e2e/tour'])), journeysAndStore()]);

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed === 0 ? 0 : 1;
