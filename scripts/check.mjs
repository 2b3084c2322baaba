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

/** Phones load other files than the browser, which an import must fit as well. */
const projects = {browser: 'tsconfig.json', phones: 'e2e/phones/tsconfig.app.json'};

/** What the last reading has found: only what has changed since is read again. */
const kept = (name) => ['--incremental', '--tsBuildInfoFile', `.cache/types/${name}.tsbuildinfo`];

const fileOf = (message) => message.split('(')[0];

/** A change of a type can break half the project. */
const MOST_NAMED = 5;

function noteOf(elsewhere) {
  const files = [...new Set(elsewhere.map(fileOf))];
  const named = files.length > MOST_NAMED ? [...files.slice(0, MOST_NAMED), '…'] : files;
  return files.length ? `(${elsewhere.length} elsewhere: ${named.join(', ')})` : '';
}

/** The whole project is read, since a change can break others; only what lies under the path is reported. */
async function types() {
  const readings = await Promise.all(
    Object.entries(projects).map(([name, file]) =>
      run('tsc', ['--noEmit', '--pretty', 'false', '--project', file, ...kept(name)]),
    ),
  );
  // Further lines of a message begin with a space. Most faults are found in both readings.
  const messages = [...new Set(readings.flatMap(({output}) => output.trim().split(/\n(?=\S)/)))].filter(Boolean);
  const told = messages.filter((message) => inside(fileOf(message)));
  const elsewhere = messages.filter((message) => !told.includes(message));
  return {
    name: 'types',
    ok: told.length === 0 && (readings.every(({code}) => code === 0) || elsewhere.length > 0),
    output: told.join('\n'),
    note: noteOf(elsewhere),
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
  if (code === 0) return {name: 'lint', ok: true, output: ''};
  return {name: 'lint', ok: false, output, note: '("npx biome check --write" mends what is only layout)'};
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
