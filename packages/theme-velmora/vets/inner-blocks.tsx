import {useMemo} from 'react';
import type {Block} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';

/** The blocks whose name holds the word, and the others. */
export function useSplitBlocks(blocks: Block[] | undefined, word: string): [named: Block[], others: Block[]] {
  return useMemo(() => {
    const isNamed = ({name}: Block) => Boolean(name?.toLowerCase().includes(word));
    return [(blocks ?? []).filter(isNamed), (blocks ?? []).filter((block) => !isNamed(block))];
  }, [blocks, word]);
}

export function PlainBlocks({blocks}: {blocks?: Block[]}) {
  const inAppPage = useMemo(() => ({blocks, attributes: {renderType: 'normal'}}), [blocks]);
  return <BlocksView inAppPage={inAppPage} />;
}
