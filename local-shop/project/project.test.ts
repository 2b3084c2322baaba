// @vitest-environment node
import {expect, test} from 'vitest';
import {drawPicture} from '../catalogue/pictures';
import {seedWorld} from '../world';
import configuration from './configuration.json';
import {menuIn} from './menu';
import {pageFiles} from './routes';

/** What the app draws, in its own words; a page with another name would have a hole. */
const knownBlocks = [
  ...['slider', 'banner', 'heading', 'grid', 'grid-item', 'row', 'repeat-item', 'imagescroller', 'imagescroller-item'],
  ...['product-grid-item', 'page-break', 'toolbar-icon', 'nav-tabs', 'nav-tab-item'],
  ...['checkout-button', 'order-notes'],
].map((name) => `corvana/${name}`);
const cartBlocks = [
  'cart-message',
  'cart-not-loaded',
  'cart-line-items',
  'cart-summary-table',
  'apply-coupon',
  'apply-coupon-modal',
];
knownBlocks.push(...cartBlocks.map((name) => `shopify/${name}`));

const {collections, products} = seedWorld(new Date());
const has = (entries: {handle: string}[], wanted: string) => entries.some(({handle}) => handle === wanted);

/** Every member of a definition, however deep, with its name. */
function members(value: unknown, name = ''): [string, unknown][] {
  const inner = value && typeof value === 'object' ? Object.entries(value).flatMap(([key, entry]) => members(entry, key)) : [];
  return [[name, value], ...inner];
}

test.each([
  ...pageFiles.map((page) => [page.inAppPageId, page] as const),
  ['the menu', menuIn('en', '{shop}')] as const,
  ['the configuration', configuration] as const,
])('%s names only what exists', (_, definition) => {
  const all = members(definition);
  const texts = (wanted: string[]) =>
    all.flatMap(([name, value]) => (wanted.includes(name) && typeof value === 'string' ? value : []));
  const fixed = (value: string) => !value.includes('{{');

  const blocks = all.flatMap(([, value]) =>
    value && typeof value === 'object' && 'innerBlocks' in value ? [value as {name?: string}] : [],
  );
  expect(blocks.map(({name = ''}) => name).filter((name) => !knownBlocks.includes(name))).toEqual([]);
  expect(texts(['collectionHandle']).filter((handle) => fixed(handle) && !has(collections, handle))).toEqual([]);
  expect(texts(['productHandle']).filter((handle) => fixed(handle) && !has(products, handle))).toEqual([]);
  const files = all.flatMap(([, value]) =>
    typeof value === 'string' ? (/\/cdn\/shop\/files\/(.+)$/.exec(value)?.[1] ?? []) : [],
  );
  expect(files.filter((file) => !drawPicture(file))).toEqual([]);
  const ids = all.flatMap(([name, value]) => (name === 'clientId' ? [value] : []));
  expect(new Set(ids).size).toBe(ids.length);
});
