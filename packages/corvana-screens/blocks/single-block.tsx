/*
 * Draws one block: its attributes are evaluated first, then its type is looked up, and the type's
 * view receives both through useAtRest. Attributes come before the decision to show anything,
 * because __display is itself one of them. An unknown type is reported; a known one without a view
 * shows the block's name as text.
 */
import type {ComponentType} from 'react';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {tellUnknownBlock} from '#/corvana-core/templates/faults';
import type {BlockItemProps, BlockViewProps, OnAction} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {useAtRest} from './at-rest';
import {blockOfItem, blockTypeOf} from './block-type';
import {useAttributes} from './use-attributes';

/**
 * Being async, it gives callers a promise like a real action does, and one that resolves to
 * undefined.
 */
const noAction: OnAction = async () => console.log('Action cannot be performed');

/**
 * Evaluated templates can yield text, hence the strings. Only these three values hide a block:
 * undefined, null, an empty string and the number 0 leave it shown.
 */
const isHidden = (display: unknown) => display === false || display === 'false' || display === '0';

interface DrawnBlock extends BlockItemProps {
  BlockItem: ComponentType<BlockItemProps>;
  BlockItemRender: ComponentType<BlockItemProps>;
}

/** Evaluates a block's attributes and draws its view with them. */
export function SingleBlock(props: DrawnBlock) {
  const {block, blockData, BlockItem, BlockItemRender, onAction = noAction} = props;
  const dispatch = useCoreDispatch();
  const page = useNearestPageState();
  const attributes = useAttributes(props);

  const Block = blockTypeOf(props);
  if (!Block) tellUnknownBlock(page?.getState().pageId, (blockOfItem(blockData) ?? block).name);
  const View: ComponentType<BlockViewProps> | undefined = Block?.View;
  const isShown = Block && !isHidden(attributes.__display);
  // Called for hidden and unknown blocks too, with undefined in place of the view, so that the
  // order of hooks stays the same.
  const view = useAtRest(block, isShown ? View : undefined, {
    attributes,
    innerBlocks: block.innerBlocks,
    blockData,
    clientId: props.clientId ?? block.clientId,
    onAction,
    currentAction: props.currentAction,
    coreDispatch: dispatch,
    pageDispatch: dispatch,
    BlockItem,
    BlockItemRender,
    BlocksView: props.BlocksView,
    Block,
    handleScroll: props.handleScroll,
    blocksViewItemIndex: props.blocksViewItemIndex,
  });
  return isShown && !View ? <Text>{block.name}</Text> : view;
}
