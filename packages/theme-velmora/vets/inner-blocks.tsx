import {useMemo} from 'react';
import type {Block} from '#/corvana-core/types';

/** The blocks whose name holds the word, and the others. */
export function useSplitBlocks(blocks: Block[] | undefined, word: string): [named: Block[], others: Block[]] {
  return useMemo(() => {
    const isNamed = ({name}: Block) => Boolean(name?.toLowerCase().includes(word));
    return [(blocks ?? []).filter(isNamed), (blocks ?? []).filter((block) => !isNamed(block))];
  }, [blocks, word]);
}
