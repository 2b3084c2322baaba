import {existsSync, readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';
import {expect, test} from 'vitest';

const packages = path.resolve(import.meta.dirname, '../packages');

/** Each may import from those before it; themes, plugins and extensions from all. */
const layers = ['platform', 'corvana-core', 'corvana-screens', 'corvana-ui', 'commerce', 'uikit'];
const layerOf = (file: string) => layers.indexOf(file.split('/')[0]!) + 1 || layers.length + 1;

/** The app's own folder joins all packages, an index only hands their public names to outsiders, and pictures have no layer. */
const isExempt = (file: string) =>
  /^(corvana-screens\/app|files)\/|^[^/]+\/index\.ts$|\.test\.tsx?$|(^|\/)test(ing|-[^/]*)\.tsx?$/.test(file);

test('no package imports from one above it', () => {
  const files = readdirSync(packages, {recursive: true, encoding: 'utf8'}).filter((file) => /\.tsx?$/.test(file));
  const found = files
    .filter((file) => !isExempt(file))
    .flatMap((file) =>
      [...readFileSync(path.join(packages, file), 'utf8').matchAll(/(?:from |import\(|import )'#\/(\w[^']*)'/g)]
        .map(([, target]) => target!)
        .filter((target) => !isExempt(target) && layerOf(target) > layerOf(file))
        .map((target) => `${file} → ${target}`),
    );
  expect(found).toEqual([]);
});

test('ARCHITECTURE.md names only what is there, from the root or from packages/', () => {
  const root = path.dirname(packages);
  const text = readFileSync(path.join(root, 'ARCHITECTURE.md'), 'utf8');
  const named = [...text.matchAll(/`(?:#\/)?([\w.-]+(?:\/[\w.-]+)+)\/?`/g)].map(([, name]) => name!);
  const isThere = (name: string) => [root, packages].some((from) => existsSync(path.join(from, name)));
  expect(named.length).toBeGreaterThan(40);
  expect(named.filter((name) => !isThere(name) && !isThere(`${name}.ts`))).toEqual([]);
});
