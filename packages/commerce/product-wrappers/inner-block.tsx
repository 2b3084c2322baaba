import {useKept} from '#/corvana-core/data-sources/kept';
import type {Block, BlockViewProps} from '#/corvana-core/types';

type Host = Pick<BlockViewProps, 'BlockItemRender' | 'BlocksView' | 'onAction' | 'currentAction'>;

/** Draws the block that a wrapper has built. As long as it holds the same, nothing in it is evaluated or asked for again. */
export function InnerBlock({of: host, block, blockData}: {of: Host; block: Block; blockData?: unknown}) {
  const {BlockItemRender, BlocksView, onAction, currentAction} = host;
  return (
    <BlockItemRender
      block={useKept(block)}
      blockData={blockData}
      onAction={onAction}
      currentAction={currentAction}
      BlocksView={BlocksView}
    />
  );
}
