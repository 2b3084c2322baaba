/*
 * Turns a block's attributes and the page's state into one product query and shows what comes of
 * it. getSourceParams settles where the products come from, and useCollectionProducts reads them
 * along with their filters; the items go to the grid and the filters to the bar. Filter and sort
 * are read from the page's state, so a change there draws this screen anew.
 */
import {useMemo} from 'react';
import {loadNextPage, PageEnd} from '#/commerce/product-lists/next-page';
import {type LayoutConfig, useCollectionListV2} from '#/commerce/product-lists/page-list';
import {NO_ITEMS} from '#/commerce/product-lists/tile-attributes';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {filterBar} from './filter-bar';
import {Grid} from './grid';
import {type HeaderAttributes, HeaderBlock} from './header';
import {columnsOf, getSourceParams} from './layout';
import {useCollectionProducts} from './use-collection-products';

type Attributes = HeaderAttributes & {
  productParams?: AnyRecord;
  defaultLayoutConfig?: LayoutConfig;
  useFlatList?: boolean;
  disableFilterAndSort?: boolean;
  hideFilterSortButtons?: boolean;
};

/** A collection or search result as a whole screen: header, grid, and the bar to filter and sort it. */
export function Collection(props: BlockViewProps<Attributes>) {
  const {attributes, BlockItemRender, onAction, clientId} = props;
  const {theme} = useStyles();
  const currentAction = usePageState((state) => state.currentAction);
  const filter = usePageState((state) => state.filter);
  const sort = usePageState((state) => state.sort);
  const {currentCollection, layoutConfig: chosenLayout} = useCollectionListV2();
  // The collection in the page's state and the page's action go in beside the attributes, so the
  // same block can serve a fixed collection, one that is chosen later, or a search.
  const {sourceParams, surface} = getSourceParams({attributes, currentCollectionState: currentCollection, currentAction});
  const {query, items, filters, collection} = useCollectionProducts({...sourceParams, surface});

  // A layout chosen on the page goes before the block's own; with neither it stays undefined,
  // which columnsOf and the grid accept.
  const layoutConfig = chosenLayout ?? attributes.defaultLayoutConfig;
  const isPlain = attributes.useFlatList === true;
  // After a filter or another order the list begins at its top.
  const identity = JSON.stringify([clientId, columnsOf(layoutConfig), filter, sort]);
  // applyFilters lets a plugin put its own component in the place of HeaderBlock. The element is
  // kept until props or collection change, so other updates of the page do not hand the grid a new
  // header.
  const header = useMemo(() => {
    const Header = applyFilters('shopify-flashlist-dynamic-column-header', HeaderBlock);
    return <Header {...props} collection={collection} />;
  }, [props, collection]);

  // The bar gets the resolved sourceParams and not the attributes' productParams, so it follows
  // the collection that is on show, for example after the page has switched from deals to toys.
  const {disableFilterAndSort, hideFilterSortButtons: hideButtons} = attributes;
  // An error takes the screen only while there is no data; if a later page fails, the products
  // stay and PageEnd has the query at their foot. The bar stands outside these cases, so it is
  // still there when a filter has left no items. A changed identity gives Grid a new key, and
  // React then mounts it afresh instead of keeping its scroll position.
  return (
    <View style={styles.fill}>
      <View style={[styles.fill, query.isPending && styles.centred]}>
        {query.isPending ? (
          <Spinner color={theme.colors.text || '#000000'} />
        ) : query.isError && !query.data ? (
          <Layout error={query.error} onErrorRetry={() => query.refetch()} onAction={onAction} />
        ) : items.length ? (
          <Grid
            key={identity}
            items={items}
            layoutConfig={layoutConfig}
            isPlain={isPlain}
            header={header}
            footer={<PageEnd query={query} onAction={onAction} />}
            onEndReached={() => loadNextPage(query)}
            BlockItemRender={BlockItemRender}
            onAction={onAction}
          />
        ) : (
          <BlockItemRender block={NO_ITEMS} onAction={onAction} />
        )}
      </View>
      <InnerBlock
        of={props}
        block={filterBar({disableFilterAndSort, hideButtons, productParams: sourceParams})}
        blockData={filters}
      />
    </View>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}, centred: {justifyContent: 'center'}});
