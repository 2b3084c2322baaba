import {type ComponentType, type ReactNode, useCallback, useMemo} from 'react';
import {useKept} from '#/corvana-core/data-sources/kept';
import {literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord, Block, BlockItemProps, OnAction} from '#/corvana-core/types';
import {BlockItemRender as PlainBlockItemRender} from '#/corvana-screens/blocks/block-item';
import {useTopAfterChoice} from '#/corvana-screens/blocks/viewable-blocks';
import {Layout as FailureLayout} from '#/corvana-screens/layout/layout';
import {itemKeys} from '#/corvana-screens/lists/item-keys';
import {useRoomAtEnd} from '#/corvana-screens/page/room-at-end';
import {Layout, type LayoutProps} from '#/corvana-ui/atoms/layout';
import {List, RecyclingList} from '#/platform/lists';
import {LONG_GRID} from '#/platform/lists/long-grid';
import {StyleSheet, View} from '#/platform/views';
import type {SelectedFilters} from '../types';
import {loadNextPage, PageEnd} from './next-page';
import {NO_ITEMS, PRODUCT_TILE} from './tile-attributes';
import {type ProductEdge, type ProductQuery, useProducts} from './use-products';

export interface ProductListProps {
  collectionQuery?: {id?: string; handle?: string};
  search?: {query?: string};
  productIds?: string[];
  productRecommendationId?: string;
  appliedFilters?: SelectedFilters | null;
  appliedSort?: unknown;
  /** Products a request; of recommendations, the most that are shown. */
  limit?: number;
  surface?: string;
  referrer?: AnyRecord;
  /** Laid over all that `useProducts` is given. */
  additionalQueryParams?: AnyRecord;
  horizontal?: boolean;
  disablePagination?: boolean;
  /** The plain list instead of the recycling one. */
  useFlatlist?: boolean;
  flashListProps?: AnyRecord;
  /** Only told to the tiles: a grid always has two columns. */
  numColumns?: number;
  /** Laid over the attributes of every tile. They are finished values, never templates. */
  blockAttributes?: AnyRecord;
  customProductGridBlock?: string;
  itemsDisabled?: boolean;
  beforeProductRender?(products: ProductEdge[] | undefined): ProductEdge[] | undefined;
  loadingComponent?(): ReactNode;
  loadingLayout?: string;
  layoutProps?: Partial<LayoutProps>;
  BlockItemRender?: ComponentType<BlockItemProps>;
  onAction?: OnAction;
}

function queryOf({collectionQuery, search, productIds, productRecommendationId}: ProductListProps): ProductQuery {
  const all = {
    collectionId: collectionQuery?.id,
    collectionHandle: collectionQuery?.handle,
    searchQuery: search?.query,
    productRecommendationId,
    productIds,
  };
  return Object.fromEntries(Object.entries(all).filter(([, value]) => value));
}

/** Another list begins at its start, and so does the same one after a filter or another order. */
function identityOf({appliedFilters, appliedSort}: ProductListProps, query: ProductQuery): string {
  const {collectionId, collectionHandle, searchQuery, productRecommendationId, productIds} = query;
  const subject = collectionId ?? collectionHandle ?? searchQuery ?? productRecommendationId ?? productIds?.[0];
  return JSON.stringify([subject, appliedFilters, appliedSort]);
}

function tileOf(props: ProductListProps): Block {
  const {blockAttributes: own = {}, horizontal = false, surface, referrer, productRecommendationId, productIds, limit} = props;
  return literalBlock(String(own.customProductGridItemName || props.customProductGridBlock || PRODUCT_TILE), {
    gridViewListing: !horizontal,
    horizontal,
    surface,
    referrer,
    hasPages: !props.disablePagination,
    flashListComponent: true,
    productRecommendationId,
    productIds,
    limit,
    itemDisabled: props.itemsDisabled,
    ...own,
    numColumns: own.numColumns ?? props.numColumns ?? (own.layout === 'grid' && 2),
  });
}

const NONE: ProductEdge[] = [];

/** Products in a grid of two columns or in one row, each drawn by the theme's tile. */
export function ProductList(props: ProductListProps) {
  const {BlockItemRender = PlainBlockItemRender, onAction, beforeProductRender, limit, surface} = props;
  const query = queryOf(props);
  const {productList, ...state} = useProducts({
    query,
    filters: props.appliedFilters,
    sort: props.appliedSort,
    limit,
    surface,
    ...props.additionalQueryParams,
  });
  useTopAfterChoice(useKept([props.appliedFilters, props.appliedSort]));
  const products = typeof beforeProductRender === 'function' ? beforeProductRender(productList) : productList;
  const keys = useMemo(() => itemKeys(products ?? NONE), [products]);
  const tile = useKept(tileOf(props));
  // The recycling list makes a cell for each tile; the plain one leaves that to its items.
  const needsCell = props.useFlatlist && !props.horizontal;
  const drawTile = useCallback(
    ({item, index}: {item: ProductEdge; index: number}) => {
      // The key keeps what a shopper chose on a tile from showing on the product that takes its place.
      const drawn = (
        <BlockItemRender key={item.node?.id} block={tile} blockData={item} blocksViewItemIndex={index} onAction={onAction} />
      );
      return needsCell ? <View style={styles.cell}>{drawn}</View> : drawn;
    },
    [BlockItemRender, tile, onAction, needsCell],
  );

  // A grid that loads further pages is what its page scrolls.
  const room = useRoomAtEnd();
  const paddingBottom = props.horizontal || props.disablePagination ? 0 : room;
  const content = useMemo(() => ({...styles.content, ...(paddingBottom > 0 && {paddingBottom})}), [paddingBottom]);

  if (products?.length === 0) return <BlockItemRender block={NO_ITEMS} onAction={onAction} />;

  if (state.isError && !products) {
    return <FailureLayout error={state.error} onErrorRetry={() => state.refetch()} onAction={onAction} />;
  }

  const Products = (props.useFlatlist ? List : RecyclingList) as typeof List<ProductEdge>;
  const paging = !props.disablePagination && {
    onEndReachedThreshold: 0.5,
    onEndReached: () => loadNextPage(state),
    ListFooterComponent: <PageEnd query={state} onAction={onAction} />,
  };
  return (
    <Layout
      loading={state.isPending}
      loadingLayout={props.loadingLayout ?? 'product-grid'}
      loadingComponent={props.loadingComponent}
      style={styles.fill}
      {...props.layoutProps}
    >
      <Products
        key={identityOf(props, query)}
        data={products ?? NONE}
        renderItem={drawTile}
        keyExtractor={(_, index) => keys[index]!}
        bounces={false}
        contentContainerStyle={content}
        {...(needsCell && LONG_GRID)}
        {...props.flashListProps}
        {...(props.horizontal ? {horizontal: true} : {numColumns: 2})}
        {...paging}
      />
    </Layout>
  );
}

const styles = StyleSheet.create({fill: {flexGrow: 1, flexShrink: 1}, cell: {width: '50%'}, content: {paddingHorizontal: 5}});
