/*
 * Exercises the block helpers on small hand-made lists. Dependencies come from searching
 * attributes for template paths; the edit helpers change the array they are given, so the tests
 * look at that same array after the call. Each block here has a one-letter `clientId`, which makes
 * the order of a list readable as a word.
 */
import {expect, test} from 'vitest';
import {getDependenciesForBlock} from './dependencies';
import {editStickyFooter, insertBlock, replaceBlock} from './edit-blocks';

test('a block follows the state members that its templates name', () => {
  const attributes = {
    title: '{{pageState.searchKey}} for {{appStorageState.user.firstName}}',
    style: {color: '{{pageState.theme.colour}}', list: [null, '{{pageState.items[0].name}} {{blockItem.node.title}}']},
    picture: `${'A'.repeat(1_000_000)}=`,
    view: {$$typeof: Symbol('element'), text: '{{pageState.hidden}}'},
  };
  // A path is cut after its second part: `pageState.theme.colour` counts as `theme`, and
  // `items[0].name` as `items[0]`. `blockItem` is neither of the two stores that are followed.
  expect(getDependenciesForBlock(attributes)).toEqual({
    pageState: ['searchKey', 'theme', 'items[0]'],
    appStorageState: ['user'],
  });
  expect(getDependenciesForBlock(attributes)).toBe(getDependenciesForBlock(attributes));
});

const block = (clientId: string) => ({name: 'corvana/banner', clientId});

test.each([
  [{before: 'b'}, 'anbc'],
  [{after: 'b'}, 'abnc'],
  [{at: 0}, 'nabc'],
  [{at: 9}, 'abcn'],
  [{after: 'missing'}, 'abc'],
])('a block put in %j is there once', (place, expected) => {
  const blocks = [...'abc'].map(block);
  insertBlock(blocks, place, block('n'));
  // The second call finds `n` in the list and leaves it alone. With the anchor `missing` neither
  // call puts anything in, and an index of 9 ends up behind `c`, as `splice` stops at the end.
  expect(insertBlock(blocks, place, block('n'))).toBe(false);
  expect(blocks.map(({clientId}) => clientId).join('')).toBe(expected);
});

test('a block is replaced in its place, and a page without a sticky footer gets one', () => {
  const blocks = [block('a'), {name: 'corvana/CartCoupon', clientId: 'x'}, block('c')];
  expect(replaceBlock(blocks, {name: 'corvana/CartCoupon'}, block('b'))).toBe(true);
  expect(replaceBlock(blocks, {clientId: 'x'}, block('y'))).toBe(false);
  expect(blocks).toEqual([block('a'), block('b'), block('c')]);

  const page = {};
  for (let load = 0; load < 2; load++) editStickyFooter(page, (footer) => insertBlock(footer, {at: 0}, block('cart')));
  expect(page).toEqual({stickyFooter: {blocks: [block('cart')]}});
});
