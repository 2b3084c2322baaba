import {type ComponentType, type ReactElement, useRef} from 'react';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import type {AnyRecord, Block, BlockItemProps, BlockViewProps, OnAction} from '#/corvana-core/types';
import {sameMembers} from '#/platform/state';
import {Text} from '#/platform/views';
import {blockTypeOf} from './block-type';
import {useAttributes} from './use-attributes';

const noAction: OnAction = async () => console.log('Action cannot be performed');

const isHidden = (display: unknown) => display === false || display === 'false' || display === '0';

export interface DrawnBlock extends BlockItemProps {
  BlockItem: ComponentType<BlockItemProps>;
  BlockItemRender: ComponentType<BlockItemProps>;
}

/**
 * A new evaluation that leaves all as it was draws nothing: the tiles of a row stay at rest while the page's cart changes.
 * Whoever names dependencies wants to be drawn with them, whatever the templates make of them.
 */
function useAtRest(block: Block, view: ReactElement | null): ReactElement | null {
  const drawn = useRef<ReactElement>(null);
  const isSame =
    !block.dependencies &&
    view?.type === drawn.current?.type &&
    sameMembers(view?.props as AnyRecord, drawn.current?.props as AnyRecord);
  if (!isSame) drawn.current = view;
  return drawn.current;
}

/** Evaluates a block's attributes and draws its view with them. */
export function SingleBlock(props: DrawnBlock) {
  const {block, blockData, BlockItem, BlockItemRender, onAction = noAction} = props;
  const dispatch = useCoreDispatch();
  const attributes = useAttributes(props);

  const Block = blockTypeOf(props);
  const View: ComponentType<BlockViewProps> | undefined = Block?.View;
  const isShown = Block && !isHidden(attributes.__display);
  const view = isShown && View && (
    <View
      attributes={attributes}
      innerBlocks={block.innerBlocks}
      blockData={blockData}
      clientId={props.clientId ?? block.clientId}
      onAction={onAction}
      currentAction={props.currentAction}
      coreDispatch={dispatch}
      pageDispatch={dispatch}
      BlockItem={BlockItem}
      BlockItemRender={BlockItemRender}
      BlocksView={props.BlocksView}
      Block={Block}
      handleScroll={props.handleScroll}
      blocksViewItemIndex={props.blocksViewItemIndex}
    />
  );
  const atRest = useAtRest(block, view || null);
  return isShown && !View ? <Text>{block.name}</Text> : atRest;
}
