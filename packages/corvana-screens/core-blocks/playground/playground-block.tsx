/*
 * Shows a growing list of products in a grid whose layout is chosen with a slider. useProducts
 * makes a paged query from the filter and action parameters in the page state, and its items feed
 * the list. The layout sets the column count, the spans and the attributes of the tile block, but
 * an edge that carries a block of its own is drawn as that block. Reaching the end of the list
 * asks for the next page, and the filter bar below takes its data from the first one.
 */
import {useMemo, useState} from 'react';
import {useInfiniteDataSource} from '#/corvana-core/data-sources/query';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, Block, BlockViewProps} from '#/corvana-core/types';
import {RecyclingList} from '#/platform/lists';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {ThemeText} from '../../primitives/theme-text';
import {type GridLayout, gridLayouts, spanOf} from './layouts';
import {RangeSlider} from './range-slider';

interface Products {
  edges?: ProductEdge[];
  pageInfo?: {hasNextPage?: boolean};
  filters?: unknown;
}

interface ProductEdge {
  cursor?: string;
  node?: AnyRecord;
  /** Stands among the products and is drawn as a block of its own. */
  ___corvanacustomblock?: {block?: Block; blockSpan?: string};
}

const PRODUCT_TILE = 'corvana/product-grid-item';

/**
 * A gap at any level of the answer gives undefined instead of an exception.
 */
const productsOf = (answer: {data?: {data?: {products?: Products}}} | null | undefined) => answer?.data?.data?.products;

function useProducts() {
  const filter = usePageState((state) => state.filter);
  const params = usePageState((state) => state.currentAction?.params);
  // Memoised so that the query gets the same data source object until the parameters change.
  const dataSource = useMemo(
    () => ({source: 'shopify', methodName: 'products', params, mapping: {items: 'data.data.products.edges'}}),
    [params],
  );
  return useInfiniteDataSource<ProductEdge>({
    dataSource,
    filterParams: {filter},
    enabled: true,
    // The page info stands beside the edges, outside the mapped items, so it has to be read from
    // the whole answer.
    pageInfoExtractor: (answer) => productsOf(answer)?.pageInfo,
  });
}

/** Products in a grid whose layout can be changed, for trying layouts out. */
export function PlaygroundBlock({BlockItemRender, BlocksView, onAction}: BlockViewProps) {
  const [layout, setLayout] = useState<GridLayout>(gridLayouts[0]);
  const [query, {list}] = useProducts();
  const {isLoading, isFetching, isError, hasNextPage, fetchNextPage} = query;

  // One block serves all products, as each product reaches it through blockData. It is made anew
  // only when the layout changes, and with it numColumns.
  const tile = useMemo((): Block => {
    const {columns} = layout;
    return {
      name: PRODUCT_TILE,
      attributes: {
        __experimentalDisableListItemParser: true,
        gridViewListing: true,
        numColumns: columns,
        dynamicColumn: true,
      },
    };
  }, [layout]);

  // The slider counts from 1 and the array from 0, so position 5 picks gridLayouts[4]; a position
  // without a layout keeps the current one. The list is keyed by the layout's id, so a new layout
  // mounts a new list instead of changing the columns of the old one. Loading and error notes
  // stand above the list and do not replace it.
  return (
    <View style={styles.page}>
      <View style={styles.centre}>
        <RangeSlider
          minimumValue={1}
          maximumValue={gridLayouts.length}
          step={1}
          activeColor="#C78B9E"
          onSlidingComplete={(position) => setLayout((current) => gridLayouts[position - 1] ?? current)}
        />
      </View>
      {isLoading || isError ? (
        <View style={styles.centre}>
          {isLoading ? <Spinner size="small" color="#000000" /> : null}
          <ThemeText>{isLoading ? 'Loading...' : 'An error occurred while fetching data'}</ThemeText>
        </View>
      ) : null}
      <View style={styles.page}>
        <RecyclingList
          key={layout.id}
          data={list}
          numColumns={layout.columns}
          overrideItemLayout={(size, item, index) => {
            // The span is written into the object that the list passes in; nothing is returned. In
            // 'list-view-1' index 3 gets 2 columns and index 4 gets 1.
            size.span = spanOf(layout, index, item.___corvanacustomblock?.blockSpan);
          }}
          getItemType={(item) => item.___corvanacustomblock?.block?.name ?? PRODUCT_TILE}
          renderItem={({item}) => (
            <BlockItemRender
              block={item.___corvanacustomblock?.block ?? tile}
              blockData={item}
              BlocksView={BlocksView}
              onAction={onAction}
            />
          )}
          onEndReachedThreshold={0.2}
          onEndReached={() => {
            // The end can be reached again while a page is still on its way; the isFetching test
            // keeps that from starting another request.
            if (hasNextPage && !isFetching) fetchNextPage();
          }}
          ListFooterComponent={isFetching ? <Spinner size="small" color="#000000" /> : null}
        />
      </View>
      <BlockItemRender
        block={filterBar}
        blockData={productsOf(query.data?.pages[0] as never)?.filters}
        BlocksView={BlocksView}
        onAction={onAction}
      />
    </View>
  );
}

/**
 * Kept outside the component so that each drawing passes the same object.
 */
const filterBar: Block = {name: 'shopify/collection-filter', attributes: {show_filter: true, show_sort: true}};

const styles = StyleSheet.create({page: {flex: 1}, centre: {alignItems: 'center'}});
