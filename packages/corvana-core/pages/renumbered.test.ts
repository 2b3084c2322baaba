/*
 * Checks `withShownIds` with a list of blocks that is shown and one that is read later under other
 * ids. Small builders make the blocks, and `anew` gives a whole tree new ids while its content
 * stays. `outline` then reduces a result to its ids, so that a case can state which blocks were
 * recognised as old and which count as new.
 */
import {expect, test} from 'vitest';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {withShownIds} from './renumbered';

/** "banner1" has the text "banner"; a number tells equal blocks apart. */
const block = (clientId: string, innerBlocks: Block[] = [], text = clientId.replace(/\d/, '')): Block => ({
  name: 'test/text',
  clientId,
  attributes: {text},
  innerBlocks,
});
/**
 * Gaps share the text "gap", so only their place can tell which of them is the new one.
 */
const gap = (number: number) => block(`gap${number}`);
const [sale, food, toys] = ['sale', 'food', 'toys'].map((id) => block(id)) as [Block, Block, Block];
const row = (...blocks: Block[]) => block('row', blocks);

/** As the service sends it when it has numbered all blocks anew. */
const anew = (blocks: Block[], number = (id: string) => `new-${id}`): Block[] =>
  blocks.map((one) => ({...one, clientId: number(one.clientId!), innerBlocks: anew(one.innerBlocks!, number)}));

/**
 * A block that holds others becomes a list headed by its own id: a row with food and toys gives
 * ['row', 'food', 'toys'].
 */
const outline = (blocks: Block[] = []): unknown[] =>
  blocks.map(({clientId, innerBlocks}) => (innerBlocks?.length ? [clientId, ...outline(innerBlocks)] : clientId));

// The second numbering hands the page's own ids round in a circle: `gap1` becomes `sale`, `sale`
// becomes `gap2`. Pairing by id alone would join blocks that have nothing in common.
test.each([
  ['by new ids', (id: string) => `new-${id}`],
  ['by ids that others had', (id: string) => ({gap1: 'sale', sale: 'gap2', gap2: 'row', row: 'food', food: 'gap1'})[id]!],
])('a page that is only numbered anew, %s, is the very same', (_, number) => {
  const page = (blocks: Block[], footer: Block[], clientId: string): InAppPageDefinition => ({
    clientId,
    blocks,
    stickyFooter: {blocks: footer},
  });
  const blocks = [gap(1), sale, gap(2), row(food, row(gap(1), gap(2)))];
  const shown = page(blocks, [food], 'page');
  // `toBe` asks for the shown object itself, not an equal copy, since identity is what spares a
  // redraw.
  expect(withShownIds(shown, page(anew(blocks, number), anew([food], number), 'new-page'))).toBe(shown);
});

// In the first case two gaps are shown and three are read. Pairing runs from the end, so `gap2`
// and `gap1` are recognised and the topmost gap is left over as `new-gap0`. In the case with news
// inside, the row is first found unequal and is then paired with its inner blocks left out of the
// comparison.
test.each<[string, shown: Block[], read: Block[], ids: unknown[]]>([
  [
    'one more above',
    [gap(1), food, gap(2)],
    [gap(0), sale, gap(1), food, gap(2)],
    ['new-gap0', 'new-sale', 'gap1', 'food', 'gap2'],
  ],
  ['one that is gone', [gap(1), sale, food, toys], [gap(1), food, toys], ['gap1', 'food', 'toys']],
  ['another text', [sale, food, toys], [sale, block('food', [], 'Fish'), toys], ['sale', 'new-food', 'toys']],
  [
    'news inside a block',
    [gap(1), row(food, toys)],
    [gap(1), row(sale, food, toys)],
    ['gap1', ['row', 'new-sale', 'food', 'toys']],
  ],
  ['another order', [sale, food, toys], [toys, sale, food], ['toys', 'sale', 'food']],
])('where a page numbered anew has %s, the other blocks stay those that they were', (_, shown, read, ids) => {
  const {blocks} = withShownIds<InAppPageDefinition>({blocks: shown}, {blocks: anew(read)});
  expect(outline(blocks)).toEqual(ids);
  // With the ids blanked on both sides, the result must equal what was read: old ids may be kept,
  // old content may not.
  expect(anew(blocks!, () => '')).toEqual(anew(read, () => ''));
});

// The read `sale` has the text that `food` shows, yet the pairing by id comes first and is not
// undone by equal content.
test('a block keeps the id that the service has left to it, whatever stands in there by now', () => {
  const read = [block('sale', [], 'food'), block('food', [], 'toys'), gap(2)];
  expect(withShownIds([sale, food, gap(1), gap(2)], read)).toEqual(read);
});

test('an id among the attributes names something, and is news', () => {
  const opener = (clientId: string, tab: string): Block => ({
    name: 'test/opener',
    clientId,
    attributes: {opens: {clientId: tab}},
  });
  // The blocks themselves share the id `a`; the tab's `clientId` lies under `attributes`, where
  // ids are compared like other values.
  expect(withShownIds([opener('a', 'dogs')], [opener('a', 'cats')])).toEqual([opener('a', 'cats')]);
});
