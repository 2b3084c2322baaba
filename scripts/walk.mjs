// npm run tour [-- words of stop names] and npm run journeys [-- file names]: one part of `npm test` by itself.
// With --phones they run as Android and iOS; with --as-built the browser's bundle of the last run serves again.
import {spawnSync} from 'node:child_process';
import path from 'node:path';
import {findChromium} from './chromium.mjs';
import {prepare, root, stop, unattended} from './setup.mjs';

const [kind, ...given] = process.argv.slice(2);
const [options, words] = [true, false].map((wanted) => given.filter((word) => word.startsWith('--') === wanted));
const unknown = options.find((option) => !['--phones', '--as-built'].includes(option));
if (unknown) stop(`"${unknown}" is unknown: the options are --phones and --as-built.`);
await prepare();

const isTour = kind === 'tour';
const environment = {...unattended, TOUR_STOPS: JSON.stringify(isTour ? words : [])};

function run(name, args, {quiet = false} = {}) {
  const bin = path.join(root, 'node_modules/.bin', name);
  const {status, stdout, stderr} = spawnSync(bin, args, {cwd: root, env: environment, stdio: quiet ? 'pipe' : 'inherit'});
  if (status === 0) return;
  if (quiet) console.error(`${stdout}${stderr}`);
  process.exit(1);
}

if (options.includes('--phones')) {
  const files = isTour ? ['e2e/phones/tour'] : [...words, '--testPathIgnorePatterns', 'e2e/phones/tour'];
  run('jest', ['--config', 'e2e/phones/jest.config.js', '--silent', '--maxWorkers=3', '--passWithNoTests', ...files]);
} else {
  environment.CHROMIUM = findChromium();
  if (!options.includes('--as-built')) run('expo', ['export', '--platform', 'web', '--output-dir', '.cache/web'], {quiet: true});
  run('vitest', [
    'run',
    '--config',
    'e2e/vitest.config.mts',
    ...(isTour ? ['e2e/tour'] : ['--exclude', 'e2e/tour/**', ...words]),
  ]);
  if (isTour) console.log('The pictures are in .cache/pictures');
}
