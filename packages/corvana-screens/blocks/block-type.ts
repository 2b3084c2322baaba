import {isRepeatable} from '#/corvana-core/data-sources/run';
import {blockStore} from '#/corvana-core/plugins/blocks';
import type {Block, BlockItemProps, BlockType} from '#/corvana-core/types';

/** An item of a data source can bring the block that it wants to be drawn with. */
export function blockOfItem(item: unknown): Block | undefined {
  const custom = (item as {___corvanacustomblock?: {enabled?: unknown; block?: Block}} | null | undefined)?.___corvanacustomblock;
  return custom?.enabled === true ? (custom.block ?? {name: ''}) : undefined;
}

function registered(name: string): BlockType | undefined {
  return Object.hasOwn(blockStore, name) ? blockStore[name] : undefined;
}

export function blockTypeOf({block, blockData, Block}: BlockItemProps): BlockType | undefined {
  const own = blockOfItem(blockData);
  return own ? registered(own.name) : (Block ?? registered(block.name));
}

/** Whether a page that holds it alone has to scroll. What is drawn for each item of a list stands in one that scrolls by itself. */
export function needsScroll(block: Block | null | undefined): boolean {
  if (!block || isRepeatable(block.attributes?.dataSource)) return false;
  const isStill = blockTypeOf({block})?.isStill;
  return Boolean(typeof isStill === 'function' ? isStill(block) : isStill);
}
