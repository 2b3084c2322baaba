// npm run bench: what must stay fast, each beside its reference, measured in the same run. Fails where a ratio does not hold.
import {spawn} from 'node:child_process';
import path from 'node:path';
import {findChromium} from './chromium.mjs';
import {prepare, root, stop, unattended} from './setup.mjs';

const [option] = process.argv.slice(2);
if (option) stop(`npm run bench takes no options, so "${option}" is unknown.`);
await prepare();

const environment = {...unattended, CHROMIUM: findChromium()};

function run(name, args, {stdio = 'pipe', ...more} = {}) {
  return new Promise((resolve) => {
    const child = spawn(path.join(root, 'node_modules/.bin', name), args, {
      cwd: root,
      env: {...environment, ...more},
      stdio: ['ignore', stdio, stdio],
    });
    let output = '';
    child.stdout?.on('data', (text) => (output += text));
    child.stderr?.on('data', (text) => (output += text));
    child.on('close', (code) => resolve({code, output}));
  });
}

/** Each with the file in `bench/` that it starts with; one after the other, since they share what is already translated. */
console.log('Building the bundles …');
for (const entry of ['browser.tsx', 'home.ts', 'one-text.tsx', 'shop.ts']) {
  const folder = path.join('.cache/bench', path.parse(entry).name);
  const {code, output} = await run('expo', ['export', '--platform', 'web', '--output-dir', folder], {
    VELMORA_ENTRY: `bench/${entry}`,
  });
  if (code !== 0) stop(`${output.trim()}\n\nbench/${entry} does not build; the reason stands above.`);
}
const {code} = await run('tsx', ['bench/run.ts'], {stdio: 'inherit'});
process.exitCode = code;
