import {memo, useEffect, useRef} from 'react';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useScreenFocus} from '#/platform/navigation';
import {RowCover} from '#/platform/overlays/cover';
import {testProps} from '#/platform/views';
import {Layout} from '../layout/layout';
import type {BlockListAttributes} from './attributes';
import {ColumnList} from './column-list';
import type {ItemsProps, ListBlockProps} from './items-props';
import {actions, hasItems} from './list-state';
import {loadAgain} from './paging';
import {BlocksFlashListView} from './span-list-view';
import {useBlockListState} from './use-block-list-state';

function useReloadOnFocus(isWanted: boolean, refetch: () => void) {
  /** The first load is on its way when the list appears on a screen that has the focus. */
  const isNew = useRef(true);
  useScreenFocus(() => {
    if (isWanted && !isNew.current) refetch();
  });
  useEffect(() => {
    isNew.current = false;
  }, []);
}

/** Loads the items of a list block and draws the block's view for each of them. */
export function BlocksListView(props: ListBlockProps) {
  const {block, blockData, currentAction} = props;
  const [state, {dispatch, refetch}] = useBlockListState({block, currentAction, blockData});
  useReloadOnFocus(Boolean(block.attributes?.dataSource?.attributes?.reloadOnFocus), () => {
    // Its first items can be on their way: until then it must not say that it has none.
    if (!hasItems(state)) dispatch({type: actions.LOAD_AGAIN});
    refetch();
  });
  return <LoadedList {...props} state={state} dispatch={dispatch} refetch={refetch} />;
}

/** An answer arrives a moment before it is in the list's state, and only the state is drawn. */
const LoadedList = memo(function LoadedList({state, dispatch, refetch, ...props}: ItemsProps) {
  const {block, BlockItem, BlockItemRender, BlocksView, Block, onAction} = props;
  const attributes: BlockListAttributes = block.attributes ?? {};
  if (attributes.viewSingle) {
    return (
      <BlockItem
        block={block}
        clientId={block.clientId}
        BlocksView={BlocksView}
        BlockItemRender={BlockItemRender}
        onAction={onAction}
        Block={Block}
        blockListItem
        blockData={state.items}
      />
    );
  }

  const {errorViewAttribute, emptyViewAttribute} = attributes.__corvanaAttributes ?? {};
  const isEmpty = !hasItems(state);
  // What is loaded stays: below it the list itself says what failed.
  const error = state.loading || !isEmpty ? undefined : state.error;
  const empty = !state.loading && isEmpty && !state.error;
  const icon = error ? errorViewAttribute?.icon : empty ? emptyViewAttribute?.icon : '';
  const isSpanned = isLooselyTrue(attributes.dynamicColumn) || attributes.dynamicColumn === 'true';
  const Items = isSpanned ? BlocksFlashListView : ColumnList;
  return (
    <Layout
      {...testProps(block.clientId ?? '')}
      loadingLayout={attributes.loadingLayout}
      style={[attributes.containerStyle, {flexGrow: 1, flexShrink: 1}]}
      loading={state.loading && isEmpty}
      error={error}
      errorText={errorViewAttribute?.message}
      onErrorRetry={() => loadAgain({dispatch, refetch})}
      empty={empty}
      emptyText={emptyViewAttribute?.message}
      showEmptyView={emptyViewAttribute?.showEmptyView}
      iconName={icon ?? ''}
      onAction={onAction}
    >
      <Items {...props} state={state} dispatch={dispatch} refetch={refetch} layoutControlProp={attributes.layoutControlProp} />
      {state.moves ? <RowCover place={state.moves} /> : null}
    </Layout>
  );
});
