/*
 * Draws the loaded items of a list block in a scrolling list and asks for the next page at its
 * end. The items come from the paging state, are cut to the permitted number, get their keys and
 * are then drawn one by one through `BlockItem`. The column count is worked out first, because the
 * item views, the list's key and its layout all depend on it.
 */
import {memo, useCallback, useMemo} from 'react';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {AnyRecord} from '#/corvana-core/types';
import {List} from '#/platform/lists';
import {LONG_GRID} from '#/platform/lists/long-grid';
import {useRoomAtEnd} from '../page/room-at-end';
import type {BlockListAttributes} from './attributes';
import {itemKeys} from './item-keys';
import type {ItemsProps} from './items-props';
import {ListEnd} from './list-end';
import {endThreshold, useNextPage} from './paging';

/**
 * One shared array, so that a state without a list of items does not renew the memos below on each
 * drawing.
 */
const NO_ITEMS: unknown[] = [];
const INDICATOR_INSETS = {right: 1};

/** For long lists on slow phones. */
const SMALL_STEPS = {maxToRenderPerBatch: 10, windowSize: 5, initialNumToRender: 6, removeClippedSubviews: true};

/** Shoppers can choose the columns of a vertical list; the page state keeps their choice. */
function useColumns({horizontal, numColumns, numColumnsPageStateKey: key, numColumnsDefault}: BlockListAttributes): number {
  const select = (state: AnyRecord) => (key && !horizontal ? state[key] : undefined);
  const chosen = usePageValue(select);
  // The shopper's choice comes first, then the default, then `numColumns`: without a choice, a
  // default of 2 beats a `numColumns` of 4. The result is at least 1. A sideways list ignores the
  // choice.
  return Math.max(1, wholeNumber(horizontal ? numColumns : chosen || numColumnsDefault || numColumns, 1));
}

/** The items one below the other, in columns, or in one row that scrolls sideways. */
export const ColumnList = memo(function ColumnList({
  block,
  BlocksView,
  onAction,
  Block,
  BlockItem,
  BlockItemRender,
  currentAction,
  ...paging
}: ItemsProps) {
  const attributes: BlockListAttributes = block.attributes ?? {};
  const {horizontal, __corvanaFlatListProps: own = {}} = attributes;
  const columns = useColumns(attributes);
  const loadNextPage = useNextPage(paging, attributes, currentAction);
  const loaded = Array.isArray(paging.state.items) ? paging.state.items : NO_ITEMS;
  // Without `mostItems` the slice keeps everything.
  const items = useMemo(() => loaded.slice(0, attributes.mostItems), [loaded, attributes.mostItems]);
  // Made for the whole list at once, since a repeated id is noticed only by knowing the keys
  // before it.
  const keys = useMemo(() => itemKeys(items, block.clientId), [items, block.clientId]);

  // The views of the items read the columns in effect; the page definition stays as it is.
  const itemBlock = useMemo(() => ({...block, attributes: {...block.attributes, numColumns: columns}}), [block, columns]);
  const drawItem = useCallback(
    ({item, index}: {item: unknown; index: number}) => (
      <BlockItem
        block={itemBlock}
        BlocksView={BlocksView}
        BlockItemRender={BlockItemRender}
        onAction={onAction}
        Block={Block}
        blockListItem
        blockData={item}
        blocksViewItemIndex={index}
        clientId={`${block.clientId}-item-${index}`}
      />
    ),
    [BlockItem, BlockItemRender, itemBlock, BlocksView, onAction, Block, block.clientId],
  );

  // A list that loads page after page is what its screen scrolls.
  const isLong = Boolean(attributes.hasPages) && !horizontal;
  // Hooks must run on every drawing, so the room is read even where it is not used.
  const room = useRoomAtEnd();
  const paddingBottom = isLong ? room : 0;
  const ownContent = own.contentContainerStyle;
  const content = useMemo(() => (paddingBottom > 0 ? [ownContent, {paddingBottom}] : ownContent), [ownContent, paddingBottom]);

  // The key holds the column count: going from 2 to 3 mounts a new list, which loses its scroll
  // position, instead of changing the standing one. The two spreads come last so that their
  // settings win over the props above; a false condition adds nothing.
  return (
    <List
      key={`${block.clientId}-list-${columns}`}
      data={items}
      renderItem={drawItem}
      keyExtractor={(_, index) => keys[index]!}
      horizontal={Boolean(horizontal)}
      numColumns={horizontal ? 1 : columns}
      columnWrapperStyle={!horizontal && columns > 1 ? attributes.columnWrapperStyle : undefined}
      style={own.flatListStyle}
      contentContainerStyle={content}
      showsHorizontalScrollIndicator={Boolean(own.showsHorizontalScrollIndicator)}
      showsVerticalScrollIndicator={own.showsVerticalScrollIndicator ?? true}
      scrollIndicatorInsets={INDICATOR_INSETS}
      onEndReachedThreshold={endThreshold(attributes)}
      onEndReached={loadNextPage}
      ListFooterComponent={<ListEnd {...paging} bottom={attributes.loadBottomButton ? 80 : 0} onAction={onAction} />}
      {...(isLong && columns > 1 && LONG_GRID)}
      {...(getExtensionAsBoolean('corvana-performance', 'enable_block_list_flatlist_perf_props') && SMALL_STEPS)}
    />
  );
});
