// @vitest-environment node
import {existsSync} from 'node:fs';
import path from 'node:path';
import {expect, test} from 'vitest';
import {seedWorld} from '../world';
import {drawPicture} from './pictures';

/**
 * Seeded once for the whole file with a fixed time, so that what depends on the clock is the same
 * in each run.
 */
const {products, collections, blogs, reviews} = seedWorld(new Date('2026-03-01T10:00:00Z'));

test('the shelves are as full as the screens need them', () => {
  const sizes = Object.fromEntries(collections.map(({handle, productIds}) => [handle, productIds.length]));
  // Shelves that are not named here may have any size. An unlisted product raises the count of
  // gifts but not the 94 of all.
  expect(sizes).toMatchObject({all: 94, 'dog-food': 26, pharmacy: 6, deals: 12, recommended: 8, gifts: 6, 'coming-soon': 0});
  // Searches the whole product as text, so a word in a tag or description counts as much as one in
  // the title.
  const said = products.filter(({unlisted}) => !unlisted).map((product) => JSON.stringify(product).toLowerCase());
  expect(said.filter((words) => words.includes('kibble'))).toHaveLength(23);
  expect(said.filter((words) => words.includes('collar'))).toHaveLength(0);
});

test('products differ in what identifies them, and their prices are sound', () => {
  const variants = products.flatMap((product) => product.variants);
  expect(new Set(products.map(({handle}) => handle)).size).toBe(products.length);
  expect(new Set(variants.map(({id}) => id)).size).toBe(variants.length);
  expect(new Set(variants.map(({sku}) => sku)).size).toBe(variants.length);
  // Written as a negated range so that NaN is caught too; asking for below 49 or above 4999 would
  // let it pass. Unlisted products are exempt.
  const wrong = products.filter(
    ({unlisted, variants}) => !unlisted && variants.some(({price}) => !(price >= 49 && price <= 4999)),
  );
  expect(wrong).toEqual([]);
});

test('every picture and video that the shop names is there, but for the one that is missed on purpose', () => {
  const files = [
    ...products.flatMap(({pictures, media, variants}) => [
      ...pictures,
      ...media.map(({picture}) => picture),
      ...variants.flatMap(({picture}) => picture ?? []),
    ]),
    ...collections.flatMap(({picture}) => picture ?? []),
    ...blogs.flatMap(({articles}) => articles.flatMap(({picture}) => picture ?? [])),
  ].map(({file}) => file);
  // Takes the bare file name off the end of a longer address, since the pattern stops at a slash.
  // Values that do not end in .svg add nothing.
  const named = products.flatMap(({metafields}) => metafields.flatMap(({value}) => /[\w-]+\.svg$/.exec(value)?.[0] ?? []));
  const shown = reviews.flatMap(({pictures}) => pictures);
  // Fails both when another picture cannot be drawn and when missing.svg is no longer named or can
  // suddenly be drawn.
  expect([...new Set([...files, ...named, ...shown])].filter((file) => !drawPicture(file))).toEqual(['missing.svg']);
  const videos = products.flatMap(({media}) => media.flatMap(({file = ''}) => (file.endsWith('.mp4') ? file : [])));
  expect(videos.filter((file) => !existsSync(path.join(__dirname, 'videos', file)))).toEqual([]);
});

// The banner is twice as wide as high and keeps that shape: a height of 270 gives a width of 540,
// and a box of 300 by 300 is filled only to 150. A wanted width works without a suffix in the
// name.
test.each([
  ['tug-rope-1.svg', {}, 'width="800" height="800"'],
  ['tug-rope-1_400x.svg', {}, 'width="400" height="400"'],
  ['banner-toys_x270.svg', {}, 'width="540" height="270"'],
  ['banner-toys_300x300.svg', {}, 'width="300" height="150"'],
  ['banner-toys.svg', {width: 540}, 'width="540" height="270"'],
])('%s with %j is drawn at %s', (file, wanted, size) => {
  expect(drawPicture(file, wanted)).toContain(size);
});
