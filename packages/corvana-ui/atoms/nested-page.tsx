import type {Block, OnAction} from '#/corvana-core/types';
import {InnerBlocks} from '#/corvana-screens/core-blocks/inner-blocks';

const ONE_BELOW_THE_OTHER = {renderType: 'normal', padding: 0};

/** The blocks inside an accordion or a tab. Without `blockData` they read the page's. */
export function NestedPage({blocks, blockData, onAction}: {blocks?: Block[]; blockData?: unknown; onAction: OnAction}) {
  return <InnerBlocks blocks={blocks} attributes={ONE_BELOW_THE_OTHER} customBlockData={blockData} onAction={onAction} />;
}
