import type {Block, InAppPageDefinition} from '#/corvana-core/types';

/** Next to the block with this `clientId`, or at an index; one past the end appends. */
type Place = {before: string} | {after: string} | {at: number};

export function findBlockIndex(blocks: Block[], clientId: string): number {
  return blocks.findIndex((block) => block.clientId === clientId);
}

function indexOf(blocks: Block[], place: Place): number | undefined {
  if ('at' in place) return place.at;
  const anchor = findBlockIndex(blocks, 'before' in place ? place.before : place.after);
  if (anchor < 0) return undefined;
  return 'before' in place ? anchor : anchor + 1;
}

/**
 * Puts a block into a list once: a list that holds its `clientId` already stays as it is, and so does one without the
 * anchor. A block without `clientId` is known by its name. Tells whether the block was put in.
 */
export function insertBlock(blocks: Block[], place: Place, block: Block): boolean {
  const isThere = blocks.some(({clientId, name}) => (block.clientId ? clientId === block.clientId : name === block.name));
  const index = isThere ? undefined : indexOf(blocks, place);
  if (index === undefined) return false;
  blocks.splice(index, 0, block);
  return true;
}

/** Puts a block in the place of the first one with this `clientId` or name. */
export function replaceBlock(blocks: Block[], old: {clientId: string} | {name: string}, block: Block): boolean {
  const index = 'name' in old ? blocks.findIndex(({name}) => name === old.name) : findBlockIndex(blocks, old.clientId);
  if (index < 0) return false;
  blocks[index] = block;
  return true;
}

/** Hands over the blocks below the scrolling part; a page that has none yet gets an empty list. */
export function editStickyFooter(page: InAppPageDefinition, edit: (blocks: Block[]) => void): void {
  page.stickyFooter ??= {};
  page.stickyFooter.blocks ??= [];
  edit(page.stickyFooter.blocks);
}
