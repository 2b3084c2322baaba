import type {ComponentType} from 'react';
import {addFilter, applyFilters} from '../hooks/hooks';
import {REGISTRY_HOOKS} from '../registry/registry';
import type {AnyRecord, Block, BlockType, NamedBlockType} from '../types';

type BlockTable = Record<string, BlockType>;

/** Reads the view only when the block is drawn, since reading it loads its module. */
function viewOf(block: BlockType): BlockType {
  return {
    askAhead: block.askAhead,
    pageInside: block.pageInside,
    isStill: block.isStill,
    get View() {
      return block.View;
    },
  };
}

/** An entry of a table of blocks. The module of the view runs when `view` is first called, which is when it is first drawn. */
// biome-ignore lint/suspicious/noExplicitAny: each view declares the attributes that it reads
export const blockType = (name: string, view: () => ComponentType<any>, more?: Omit<BlockType, 'View'>): NamedBlockType => ({
  ...more,
  name,
  get View() {
    return view();
  },
});

/** Of a view that scrolls nothing itself. */
export const STILL = {isStill: true};

/** Of one that can also be told to fill its page: what lies in it may then scroll there. */
export const STILL_UNLESS_FILLING = {
  isStill({attributes}: Block): boolean {
    const {flex, flexGrow, height, minHeight, position} = {...attributes, ...(attributes?.style as AnyRecord | undefined)};
    return !(flex || flexGrow || position === 'absolute' || minHeight === '100%' || String(height).includes('%'));
  },
};

export function registerBlockTypes(list: NamedBlockType[] = []): void {
  const entries = list.map((block) => [block.name, viewOf(block)] as const);
  addFilter(REGISTRY_HOOKS.BLOCKS, 'blocks', (table: BlockTable) => {
    for (const [name, entry] of entries) table[name] = entry;
    return table;
  });
}

export function registerBlockType(block: NamedBlockType): void {
  registerBlockTypes([block]);
}

/** The blocks that the renderer draws: those registered when this snapshot was last taken. */
export let blockStore: Readonly<BlockTable> = {};

export function syncBlockStore(): void {
  blockStore = applyFilters<BlockTable>(REGISTRY_HOOKS.BLOCKS, {});
}

export const blocks = {registerBlockType, registerBlockTypes};
