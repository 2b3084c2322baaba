/*
 * Draws the items of a list block in two columns, where a rule decides which items span both. The
 * items come from the list state and are drawn by BlockItem under stable keys, below a header with
 * the picture of the collection and above a ListEnd. Near the end the view reports through
 * dispatch that a page is wanted and then asks for it with refetch.
 */
import {useCallback, useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {AnyRecord} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {RecyclingList} from '#/platform/lists';
import type {SpanRule} from './attributes';
import {itemKeys} from './item-keys';
import type {ItemsProps} from './items-props';
import {ListEnd} from './list-end';
import {actions} from './list-state';
import {canLoadNextPage, endThreshold} from './paging';

/**
 * Positions 0, 5 and 10 take both columns; the four between them fill two rows of two.
 */
const everyFifth: SpanRule = {condition: (position) => position % 5 === 0, trueSpan: 2, falseSpan: 1};

/** The picture of the collection that the page shows. */
export function HeaderBanner() {
  const select = ({blockData}: {blockData?: unknown}) => (blockData as {collection?: AnyRecord} | null | undefined)?.collection;
  const collection = usePageValue(select);
  const picture = (collection?.image as {url?: string} | null | undefined)?.url;
  // The filters run even when the collection has no picture, so an extension can supply an
  // address.
  const address = applyFilters('shopify-flashlist-header-image', picture, collection);
  return address ? <Image source={{uri: address}} fit="cover" style={{width: '100%', height: 200}} /> : null;
}

/** Two columns in which some items take the whole width. */
export function BlocksFlashListView({
  block,
  BlocksView,
  onAction,
  Block,
  BlockItem,
  BlockItemRender,
  currentAction,
  ...props
}: ItemsProps) {
  const {state, dispatch, refetch, layoutControlProp: rule = everyFifth} = props;
  const attributes = block.attributes ?? {};
  const items = Array.isArray(state.items) ? state.items : [];
  // Keys stand in the order of the items, so one index serves both.
  const keys = useMemo(() => itemKeys(items, block.clientId), [items, block.clientId]);
  // Filtered once per mount, because another component type on a later drawing would mount the
  // header anew.
  const Header = useMemo(() => applyFilters('shopify-flashlist-dynamic-column-header', HeaderBanner), []);

  const drawItem = useCallback(
    ({item, index}: {item: unknown; index: number}) => (
      // The key keeps what a shopper chose on a tile from showing on the product that takes its place.
      <BlockItem
        key={keys[index]}
        block={block}
        BlocksView={BlocksView}
        BlockItemRender={BlockItemRender}
        onAction={onAction}
        Block={Block}
        blockListItem
        blockData={item}
        clientId={`${block.clientId}-item-${index}`}
      />
    ),
    [BlockItem, BlockItemRender, block, BlocksView, onAction, Block, keys],
  );

  // The end can be reported while a page is loading or after a failure; the check turns such
  // reports away.
  const loadNextPage = () => {
    if (!canLoadNextPage(state, attributes, currentAction)) return;
    dispatch({type: actions.LOAD_NEXT_PAGE});
    refetch({nextPage: true});
  };

  return (
    <RecyclingList
      data={items}
      renderItem={drawItem}
      keyExtractor={(_, index) => keys[index]!}
      numColumns={2}
      overrideItemLayout={(layout, _, position) => {
        // The span is written into the layout object that the list hands in; nothing is returned.
        layout.span = rule.condition(position) ? rule.trueSpan : rule.falseSpan;
      }}
      maintainVisibleContentPosition={{disabled: true}}
      ListHeaderComponent={Header}
      ListFooterComponent={<ListEnd state={state} dispatch={dispatch} refetch={refetch} onAction={onAction} />}
      onEndReachedThreshold={endThreshold(attributes)}
      onEndReached={loadNextPage}
    />
  );
}
