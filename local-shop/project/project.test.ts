// @vitest-environment node
import {readdirSync} from 'node:fs';
import {expect, test} from 'vitest';
import {drawPicture} from '../catalogue/pictures';
import {seedWorld} from '../world';
import basicShop from './basic-shop.json';
import configuration from './configuration.json';
import {menuIn} from './menu';
import basicHome from './pages/basic/home.json';
import {pageFiles} from './routes';

/**
 * Seeded once for all cases; the handles in the definitions are checked against these two lists.
 */
const {collections, products} = seedWorld(new Date());
const videos = readdirSync(new URL('../catalogue/videos', import.meta.url));
const has = (entries: {handle: string}[], wanted: string) => entries.some(({handle}) => handle === wanted);

/** Every member of a definition, however deep, with its name. */
function members(value: unknown, name = ''): [string, unknown][] {
  // Arrays are walked too, with the index as the name: {a: [{b: 1}]} yields '', 'a', '0' and 'b'.
  // The first test keeps null out, since its typeof is also 'object'.
  const inner = value && typeof value === 'object' ? Object.entries(value).flatMap(([key, entry]) => members(entry, key)) : [];
  return [[name, value], ...inner];
}

// Each page is a case of its own under its id, so a clientId may recur on another page but not
// within one. The basic shop and its home page form one case and share that rule.
test.each([
  ...pageFiles.map((page) => [page.inAppPageId, page] as const),
  ['the menu', menuIn('en', '{shop}')] as const,
  ['the configuration', configuration] as const,
  ['the basic shop', [basicShop, basicHome]] as const,
])('%s names only what exists', (_, definition) => {
  const all = members(definition);
  const texts = (wanted: string[]) =>
    all.flatMap(([name, value]) => (wanted.includes(name) && typeof value === 'string' ? value : []));
  // Values with double braces are templates without a fixed handle, so there is nothing to look
  // up.
  const fixed = (value: string) => !value.includes('{{');

  // Comparing the leftovers with an empty list makes a failure print the unknown handles.
  expect(texts(['collectionHandle']).filter((handle) => fixed(handle) && !has(collections, handle))).toEqual([]);
  expect(texts(['productHandle']).filter((handle) => fixed(handle) && !has(products, handle))).toEqual([]);
  // Takes what follows the files path up to the end of the string:
  // '{shop}/cdn/shop/files/face-max.svg' gives 'face-max.svg'. Names ending in .mp4 do not match
  // and are left out.
  const files = all.flatMap(([, value]) =>
    typeof value === 'string' ? (/\/cdn\/shop\/files\/(.+(?<!\.mp4))$/.exec(value)?.[1] ?? []) : [],
  );
  expect(files.filter((file) => !drawPicture(file) && !videos.includes(file))).toEqual([]);
  const ids = all.flatMap(([name, value]) => (name === 'clientId' ? [value] : []));
  // A repeated id shrinks the set: two equal ids among three give a size of 2 against a length of
  // 3.
  expect(new Set(ids).size).toBe(ids.length);
});
