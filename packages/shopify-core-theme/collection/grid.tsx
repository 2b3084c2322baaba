/*
 * Lays out products and plugins' blocks in columns, in a recycling list or, with isPlain, in a
 * plain one. Both lists share their data, keys and drawItem, but only the recycling one is told
 * how many columns an item spans. A block brings its own definition and learns whether it is in
 * view; a product is drawn with one of two tiles prepared beforehand.
 */
import {type ReactElement, useCallback, useMemo, useState} from 'react';
import type {LayoutConfig} from '#/commerce/product-lists/page-list';
import {PRODUCT_TILE} from '#/commerce/product-lists/tile-attributes';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {itemKeys} from '#/corvana-screens/lists/item-keys';
import {List, RecyclingList} from '#/platform/lists';
import {sameMembers} from '#/platform/state';
import {View} from '#/platform/views';
import {columnsOf, type GridItem, getSpanFromLayoutConfig} from './layout';

interface GridProps extends Pick<BlockViewProps, 'BlockItemRender' | 'onAction'> {
  items: GridItem[];
  layoutConfig: LayoutConfig | undefined;
  /** The plain list, in which every item takes one cell. */
  isPlain: boolean;
  header: ReactElement;
  footer: ReactElement;
  onEndReached(): void;
}

/** Only the blocks of plugins ask whether they are seen, so a grid of products alone is not drawn again while it scrolls. */
function useBlocksInView() {
  const [inView, setInView] = useState<(number | null)[]>([]);
  // The empty dependency list keeps this the same function for as long as the grid lives; React
  // Native's FlatList, for one, does not accept a new one on the fly.
  const onViewableItemsChanged = useCallback(({viewableItems}: {viewableItems: {item: GridItem; index: number | null}[]}) => {
    const seen = viewableItems.filter(({item}) => item?.___corvanacustomblock).map(({index}) => index);
    // Returning the old array tells React that nothing has changed. While only products pass by,
    // seen is a new empty array each time, and storing it would cause a new drawing.
    setInView((before) => (sameMembers(before, seen) ? before : seen));
  }, []);
  return {inView, onViewableItemsChanged};
}

export function Grid({items, layoutConfig, isPlain, header, footer, onEndReached, BlockItemRender, onAction}: GridProps) {
  const numColumns = columnsOf(layoutConfig);
  const keys = useMemo(() => itemKeys(items), [items]);
  const {inView, onViewableItemsChanged} = useBlocksInView();
  // The products share these two blocks, which are rebuilt only when the layout changes. With
  // three columns they span 1 and 3; with one column both span 1.
  const tiles = useMemo(() => {
    const tile = (span: number) =>
      literalBlock(PRODUCT_TILE, {gridViewListing: true, numColumns: 2, dynamicColumn: true, layoutConfig, span});
    return {narrow: tile(1), wide: tile(numColumns)};
  }, [layoutConfig, numColumns]);

  function drawItem({item, index}: {item: GridItem; index: number}) {
    const own = item.___corvanacustomblock?.block;
    if (own) {
      // isInView and bypassContext come after the block's own attributes and therefore win over
      // any of the same name.
      const attributes = {...own.attributes, isInView: inView.includes(index), bypassContext: true};
      return <BlockItemRender block={{...own, attributes}} onAction={onAction} />;
    }
    // With two columns and spanEvery 3, the products at index 0 and 3 get the wide tile.
    const tile = getSpanFromLayoutConfig({item, index, layoutConfig}) > 1 ? tiles.wide : tiles.narrow;
    // The key keeps what a shopper chose on a tile from showing on the product that takes its place.
    return <BlockItemRender key={keys[index]} block={tile} blockData={item} blocksViewItemIndex={index} onAction={onAction} />;
  }

  // extraData tells the list about inView: data stays the same array when a block scrolls into
  // view, so without it the items would not be drawn again.
  const list = {
    data: items,
    extraData: inView,
    numColumns,
    // keys is made from the same items as data, so there is an entry at each index.
    keyExtractor: (_: GridItem, index: number) => keys[index]!,
    ListHeaderComponent: header,
    ListFooterComponent: footer,
    onEndReachedThreshold: 2,
    onEndReached,
    onViewableItemsChanged,
  };
  // The plain list knows no spans, so each cell gets an equal share of the width, such as 50% with
  // two columns.
  if (isPlain) {
    return <List {...list} renderItem={(entry) => <View style={{width: `${100 / numColumns}%`}}>{drawItem(entry)}</View>} />;
  }
  // Item types separate product tiles from blocks by the block's name, so a cell is reused for
  // content of its own kind.
  return (
    <RecyclingList
      {...list}
      renderItem={drawItem}
      getItemType={(item) => item.___corvanacustomblock?.block.name ?? PRODUCT_TILE}
      maintainVisibleContentPosition={{disabled: true}}
      overrideItemLayout={(layout, item, index) => {
        // The list looks for the span on the layout object that it passes in, so it is written
        // there and not returned.
        layout.span = getSpanFromLayoutConfig({item, index, layoutConfig});
      }}
    />
  );
}
