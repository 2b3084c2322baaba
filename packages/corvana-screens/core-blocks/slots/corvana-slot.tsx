/*
 * Asks the "corvana-slot-blocks" filter for blocks, giving it the slot's key and the page's data,
 * and draws what comes back, or nothing if that is still undefined.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {InnerBlocks} from '../inner-blocks';

/** Blocks that packages supply for this place of a page. */
export function CorvanaSlot({attributes: {key}, blockData, onAction, handleScroll}: BlockViewProps<{key?: string}>) {
  const blocks = applyFilters<Block[] | undefined>('corvana-slot-blocks', undefined, {key, blockData});
  return blocks ? <InnerBlocks blocks={blocks} onAction={onAction} handleScroll={handleScroll} /> : null;
}
