import {useMemo} from 'react';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {BlocksView} from '../blocks/blocks-view';
import {recordOf} from './attributes';
import type {BlockLabels} from './press';

const NO_BLOCKS: Block[] = [];

/** What a page lists inside a block, without the gaps that its author left. */
export const listedBlocks = (blocks: unknown): Block[] => (Array.isArray(blocks) ? blocks.filter(Boolean) : NO_BLOCKS);

interface InnerBlocksProps {
  /** Keep these two the same between two drawings: their blocks are drawn again when they change. */
  blocks?: Block[];
  attributes?: AnyRecord;
  onAction: BlockViewProps['onAction'];
  currentAction?: BlockViewProps['currentAction'];
  customBlockData?: unknown;
  handleScroll?: BlockViewProps['handleScroll'];
}

/** Draws the blocks that stand inside a block. */
export function InnerBlocks({blocks = NO_BLOCKS, attributes, ...props}: InnerBlocksProps) {
  const page = useMemo(() => ({blocks, attributes}), [blocks, attributes]);
  return <BlocksView {...props} inAppPage={page} />;
}

const parentFields = ['__corvana_analytics_parent_id', '__corvana_analytics_parent_name'];

/**
 * Copies of the inner blocks that know which block holds them, for the reports of their presses. An inner block's own
 * attributes win over `defaults`, and `fixed` wins over both.
 */
export function blocksOfParent(
  blocks: Block[] | undefined,
  {clientId, labels, defaults, fixed}: {clientId?: string; labels?: BlockLabels; defaults?: AnyRecord; fixed?: AnyRecord},
): Block[] {
  const parent = {__corvana_analytics_parent_id: clientId, __corvana_analytics_parent_name: labels?.blockLabel};
  return listedBlocks(blocks).map((block) => {
    const own = recordOf(block.attributes) ?? {};
    // The parent's label is a finished text: it must not run as a template of the inner block.
    const finished = parentFields.filter((name) => !(name in own));
    const excluded = Object.values(recordOf(own.___excludeParsing) ?? {}) as string[];
    const attributes = {...defaults, ...parent, ...own, ...fixed, ___excludeParsing: [...excluded, ...finished]};
    return {...block, attributes};
  });
}
