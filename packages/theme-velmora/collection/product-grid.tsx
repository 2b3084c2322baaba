import {useState} from 'react';
import {ShopifyProductList} from '#/commerce/product-lists/collection-grid';
import {ProductList} from '#/commerce/product-lists/product-list';
import {FOLLOWS_CHOICES, readForList} from '#/commerce/product-lists/read-for-list';
import type {SelectedFilters} from '#/commerce/types';
import {isEmpty, isLooselyTrue, textOr} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';
import {RowCover} from '#/platform/overlays/cover';
import {StyleSheet, View} from '#/platform/views';
import {getSettings} from '../settings/settings';
import {CategoryFilter} from './category-filter';
import {useOpeningAction} from './opening-action';
import type {CategoryFilterEntry} from './use-category-chips';

type Props = BlockViewProps<{customDataSource?: DataSourceDescriptor}>;

const SURFACE = 'collection-page';

/** A banner or link can name more than a collection. The chips' collections know nothing of that. */
const isNarrowed = ({filters, appliedFilters}: AnyRecord = {}) => !isEmpty(filters) || !isEmpty(appliedFilters);

/** The products of the page's collection or search; under category chips where the shop has switched them on. */
export function CustomCollection(props: Props) {
  const opening = useOpeningAction(props.currentAction);
  const collectionId = textOr(opening?.params?.collectionId || opening?.collectionId, undefined);
  if (!isLooselyTrue(getSettings().isCategoryFiltersEnabled)) return <PlainGrid {...props} currentAction={opening} />;
  return (
    <View style={styles.fill}>
      {collectionId && !isNarrowed(opening?.params) ? (
        <GridWithChips key={collectionId} {...props} currentAction={opening} collectionId={collectionId} />
      ) : (
        <PlainGrid {...props} currentAction={opening} />
      )}
    </View>
  );
}

/** The page reads nothing itself, so the grid does not wait for it. */
function PlainGrid(props: Props) {
  const params = {...props.currentAction?.params, surface: SURFACE};
  const customDataSource =
    props.attributes.customDataSource ?? readForList('products', params, 'data.data.products.edges', FOLLOWS_CHOICES);
  const attributes = {numColumnsDefault: '2', ...props.attributes, customDataSource};
  return <ShopifyProductList {...props} attributes={attributes} />;
}

function GridWithChips({collectionId, currentAction, BlockItemRender, onAction}: Props & {collectionId: string}) {
  const [selectedItem, select] = useState<CategoryFilterEntry | null>();
  const filter = usePageState((state) => state.filter as SelectedFilters | null | undefined);
  const sort = usePageState((state) => state.sort);
  const title = textOr(currentAction?.params?.title || currentAction?.title, '');
  return (
    <>
      <CategoryFilter title={title} currentAction={currentAction} selectedItem={selectedItem} handleSelect={select} />
      <ProductList
        collectionQuery={selectedItem ? {handle: selectedItem.fetchedCollectionName} : {id: collectionId}}
        appliedFilters={filter}
        appliedSort={sort}
        surface={SURFACE}
        useFlatlist
        BlockItemRender={BlockItemRender}
        onAction={onAction}
      />
      {/* The chips push the list down, and mostly bring the first one's in place of the whole collection. */}
      <RowCover place={selectedItem === undefined ? 0 : 1} />
    </>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
