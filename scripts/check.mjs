// npm run check [path]: types, lint and unit tests under a path, in seconds.
import {spawn} from 'node:child_process';
import path from 'node:path';
import {prepare, root} from './setup.mjs';

const paths = process.argv.slice(2).map((given) => path.relative(root, path.resolve(given)) || '.');
await prepare();

const inside = (file) =>
  paths.length === 0 || paths.some((wanted) => wanted === '.' || file === wanted || file.startsWith(`${wanted}/`));

function run(name, args) {
  return new Promise((resolve) => {
    const child = spawn(path.join(root, 'node_modules/.bin', name), args, {
      cwd: root,
      env: {...process.env, FORCE_COLOR: undefined, NO_COLOR: '1'},
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('close', (code) => resolve({code, output}));
  });
}

/** The whole project is read, since a change can break others; only what lies under the path is reported. */
async function types() {
  const {code, output} = await run('tsc', ['--noEmit', '--pretty', 'false']);
  const messages = [];
  for (const line of output.split('\n')) {
    if (/^\s/.test(line)) messages.at(-1)?.push(line);
    else if (line.trim()) messages.push([line]);
  }
  const told = messages.filter(([first]) => inside(first.split('(')[0]));
  const elsewhere = messages.length - told.length;
  return {
    name: 'types',
    ok: told.length === 0 && (code === 0 || elsewhere > 0),
    output: told.flat().join('\n'),
    note: elsewhere ? `(${elsewhere} elsewhere)` : '',
  };
}

async function lint() {
  const {code, output} = await run('biome', [
    'check',
    '--colors=off',
    '--max-diagnostics=30',
    '--no-errors-on-unmatched',
    ...paths,
  ]);
  return {name: 'lint', ok: code === 0, output: code === 0 ? '' : output};
}

async function tests() {
  const {code, output} = await run('vitest', [
    'run',
    '--passWithNoTests',
    '--reporter=dot',
    ...paths.filter((wanted) => wanted !== '.'),
  ]);
  return {name: 'tests', ok: code === 0, output};
}

const results = await Promise.all([types(), lint(), tests()]);
for (const {name, ok, output, note = ''} of results) {
  if (output.trim()) console.log(`${output.trim()}\n`);
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} ${note}`);
}
process.exitCode = results.every(({ok}) => ok) ? 0 : 1;
