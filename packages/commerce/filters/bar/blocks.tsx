import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {usePageState} from '#/corvana-core/state/page-state';
import {templatesWith} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';
import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {StyleSheet, View} from '#/platform/views';
import {InnerBlock} from '../../product-wrappers/inner-block';
import {FilterModal} from '../modal/filter-modal';
import {SortModal} from '../modal/sort-modal';
import {ShopifyFilterProviderWrapper} from '../provider';
import {shopStyles} from '../shop-styles';
import {BUTTON_HEIGHT, type ButtonStyles, FilterButton, SortButton} from './buttons';

type BarAttributes = {
  filterButtonStyle?: ButtonStyles;
  sortButtonStyle?: ButtonStyles;
  /** Other blocks can still open the modals. */
  hideButtons?: boolean;
  disableFilterAndSort?: unknown;
  isSearch?: unknown;
  /** What the list was asked with, where the page's own action does not say it. */
  productParams?: AnyRecord;
};

/** The bar to filter and sort the page's list, with its two modals. Its block data are the filters. */
export function Filter({attributes, blockData}: BlockViewProps<BarAttributes>) {
  if (attributes.disableFilterAndSort === true) return null;
  const shop = shopStyles('sortFilterButtonGroup');
  return (
    <ShopifyFilterProviderWrapper attributes={attributes} blockData={blockData}>
      {attributes.hideButtons ? null : (
        <View style={[styles.bar, shop.sortFilterButtonsContainer]}>
          <FilterButton attributes={{customStyles: attributes.filterButtonStyle}} />
          <View style={[styles.separator, shop.separatorStyle]} />
          <SortButton attributes={{customStyles: attributes.sortButtonStyle}} />
        </View>
      )}
      {/* Their ground is the screen's, whatever the page under them has. */}
      <HasOwnGround value={false}>
        <SortModal />
        <FilterModal productParams={attributes.productParams} />
      </HasOwnGround>
    </ShopifyFilterProviderWrapper>
  );
}

type LoaderAttributes = BarAttributes & {
  shouldRunDataSourceByDefault?: boolean;
  collectionHandle?: string;
  collectionId?: string;
};

/** The products come first: the filters wait for the list's first answer, unless the page says otherwise. */
function filtersOfPage({collectionHandle, collectionId, shouldRunDataSourceByDefault}: LoaderAttributes): DataSourceDescriptor {
  const named = {...(collectionHandle && {collectionHandle}), ...(collectionId && {collectionId})};
  const read = {
    methodName: 'productFilters',
    params: '{{blockData.sub_collection || currentAction.params}}',
    mapping: {items: 'data.data.collection.products.filters'},
    runWhen: 'pageState.dataSourceResponse.productList',
  };
  return {
    source: 'shopify',
    attributes: templatesWith(read, {
      ...((collectionHandle || collectionId) && {params: named}),
      runDefault: Boolean(shouldRunDataSourceByDefault),
    }),
    responseType: 'replace',
    repeatable: 'Yes',
    repeatItem: 'DataSource',
    dependencies: {pageState: ['searchQuery', 'dataSourceResponse', 'blockData']},
  };
}

/** Only `viewSingle` is for the bar above; the others are read by bars that a theme registers in its place. */
const forTheBar = {
  viewSingle: true,
  show_filter: true,
  show_sort: true,
  filter_data: '{{blockItem}}',
  sort_default: '{{pageState.sort}}',
  filter_default: '{{pageState.filter}}',
  defaultFilterItem: {app_filter: {}},
};

/** Reads the filters of the page's list and draws the bar with them. Its room is there before: other bars stand on it. */
export function ShopifySortFilter(props: BlockViewProps<LoaderAttributes>) {
  const {attributes: given, innerBlocks} = props;
  const currentAction = usePageState((state) => props.currentAction ?? state.currentAction);
  if (getExtensionAsBoolean('shopify', 'hide_sort_filter')) return null;
  const attributes = templatesWith(forTheBar, {dataSource: filtersOfPage(given), ...given});
  const block = {name: 'shopify/collection-filter', clientId: 'product-list', isValid: true, innerBlocks, attributes};
  return (
    <View style={given.hideButtons || given.disableFilterAndSort === true ? undefined : styles.room}>
      <InnerBlock of={{...props, currentAction}} block={block} />
    </View>
  );
}

const styles = StyleSheet.create({
  room: {minHeight: BUTTON_HEIGHT},
  bar: {flexDirection: 'row', alignItems: 'center', backgroundColor: '#212121'},
  separator: {width: 1, alignSelf: 'stretch', backgroundColor: '#FFFFFF66'},
});
