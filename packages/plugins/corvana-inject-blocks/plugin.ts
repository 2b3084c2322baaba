/*
 * Activation groups the entries of `block_list` by page and hands `editPage` one edit for each
 * page. When that edit runs, each entry looks up its reusable block in the store, picks the page
 * body or a sticky bar as its target, and gives the target a new block list with copies of the
 * stored blocks added.
 */
import {reusableBlockStoreApi} from '#/corvana-core/pages/stored-pages';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import {isSet, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {Block, InAppPageDefinition, PluginDefinition, PluginEntry} from '#/corvana-core/types';
import {editPage} from '../edit-page';

interface Injection {
  pageId: string;
  reusable_block_id: string;
  enable?: unknown;
  where_to_place_block?: string;
  block_position?: string | number;
}

const RULE = '*------------------------';

/** Leaves out the blocks whose `clientId` the list has already. A negative index counts from the end. */
export function injectBlocksAtIndex({
  currentBlocks = [],
  index,
  blocks,
}: {
  currentBlocks?: Block[];
  index: unknown;
  blocks: Block[];
}): Block[] {
  const list = [...currentBlocks];
  // Compares with the page's blocks only, so two new blocks that share a `clientId` would both go
  // in.
  const missing = blocks.filter((block) => !list.some(({clientId}) => clientId === block.clientId));
  // `splice` clamps the index: with two blocks on the page, position 9 appends and -1 inserts
  // before the last one.
  list.splice(wholeNumber(index, 0), 0, ...missing);
  return list;
}

function placeIn(page: InAppPageDefinition, where: string | undefined): {blocks?: Block[]} {
  const part = where === 'sticky_header' ? 'stickyHeader' : where === 'sticky_footer' ? 'stickyFooter' : undefined;
  if (!part) return page;
  // A missing bar is created on the page itself, so that the caller's assignment to `blocks`
  // reaches the page.
  page[part] ??= {blocks: []};
  return page[part];
}

function inject(page: InAppPageDefinition, {reusable_block_id, enable, where_to_place_block, block_position}: Injection): void {
  const blocks = reusableBlockStoreApi().getState().reusableBlocks[reusable_block_id]?.blocks;
  // Checked before `placeIn`, so an entry that adds nothing doesn't leave an empty sticky bar
  // behind.
  if (!blocks?.length || !isSet(enable)) return;
  const place = placeIn(page, where_to_place_block);
  // Later plugins edit the page in place; the stored blocks serve other pages too.
  place.blocks = injectBlocksAtIndex({currentBlocks: place.blocks, index: block_position, blocks: workingCopy(blocks)});
}

export function activateInjectBlocks({settings}: Pick<PluginEntry, 'settings'>): void {
  const injections = asList<Injection>(settings?.block_list);
  for (const pageId of new Set(injections.map((injection) => injection.pageId))) {
    // Entries keep the order of the settings: of two at position 0, the later one ends up in
    // front.
    const ofPage = injections.filter((injection) => injection.pageId === pageId);
    editPage(pageId, 'bold-sub', (page) => {
      // An entry that throws stops the page's remaining entries; blocks inserted before it stay.
      try {
        for (const injection of ofPage) inject(page, injection);
      } catch (error) {
        for (const line of [RULE, error, RULE]) console.error(line);
      }
    });
  }
}

/** Puts reusable blocks of the page service into other pages, the built-in ones among them. */
export const injectBlocksPlugin: PluginDefinition = {
  id: 'corvana-inject-blocks',
  name: 'Corvana-inject-blocks',
  activate(entry) {
    if (isSet(entry.settings?.enable_inject)) activateInjectBlocks(entry);
  },
};
