/*
 * Turns a page's action params into a product grid. `ShopifyProductList` takes the params from its
 * props or the page state, lets `productsOfPage` make a data source of them and hands that, with
 * the tile templates, to one inner block. Unless an extension setting says otherwise, the source
 * is held back until the page data names a collection or a search. A source given by the page
 * itself skips that wait.
 */
import {getExtensionAsBoolean, getExtensionConfigAsFloat} from '#/corvana-core/plugins/settings';
import {getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import {usePageState} from '#/corvana-core/state/page-state';
import {finishedSource, literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';
import {InnerBlock} from '../product-wrappers/inner-block';
import {FOLLOWS_CHOICES, readForList} from './read-for-list';
import {tileTemplatesWith} from './special-price';
import {gridColumnAttributes, gridTileAttributes, PRODUCT_TILE} from './tile-attributes';

const SURFACE = 'collection-page';
/**
 * Page data may carry the search under either key. The parentheses keep the choice whole wherever
 * it is put into a longer expression.
 */
const searched = '(blockData.searchQuery || blockData.search)';

const gridAttributes = {
  ...gridTileAttributes,
  hasPages: true,
  surface: SURFACE,
  referrer: {
    name: `{{${searched} ? "search-page" : "collection-page"}}`,
    type: 'product-list',
    title: `{{${searched} || blockData.collection.title}}`,
  },
  ...gridColumnAttributes(),
};

/** The page reads its collection first, and may find that there is none. Where that fails, the products come without it. */
const afterPageData = ({collectionId, collectionHandle}: AnyRecord = {}): DataSourceDescriptor => ({
  runDefault: false,
  dependencies: {pageState: ['blockData', 'blockDataError']},
  // Page data with a collection or a search lets the products be read, and empty page data without
  // an error keeps them waiting. After an error an id or handle in the params is enough; without
  // either, nothing would say which products to read.
  canRunFn({blockData, pageState}) {
    const {collection, searchQuery, search} = (blockData ?? {}) as AnyRecord;
    const hasFailed = Boolean((pageState as AnyRecord).blockDataError);
    return Boolean(collection || searchQuery || search || (hasFailed && (collectionId || collectionHandle)));
  },
});

function productsOfPage(params: AnyRecord | undefined): DataSourceDescriptor {
  // `surface` follows the spread, so a param of that name cannot replace it.
  const source = readForList('products', {...params, surface: SURFACE}, 'data.data.products.edges', FOLLOWS_CHOICES);
  const startsAtOnce = getExtensionAsBoolean('shopify', 'disable__experimental_load_product_list_after_block_data');
  // The waiting rules are spread last, so they replace any `dependencies` that the source brings
  // along.
  return startsAtOnce ? source : {...source, ...afterPageData(params)};
}

type Attributes = {customDataSource?: DataSourceDescriptor; customProductGridItemName?: string};

/** The products of the collection or search that the page was opened with, page after page. */
export function ShopifyProductList(props: BlockViewProps<Attributes>) {
  const {attributes: given, innerBlocks} = props;
  const params = usePageState((state) => (props.currentAction ?? state.currentAction)?.params);
  // The order decides who wins: the page's attributes may replace the threshold, but not
  // `groceryMode` or `dataSource`, which follow them. A page that sends `groceryMode: true` to a
  // shop without that mode still gets false.
  const attributes = tileTemplatesWith(gridAttributes, {
    onEndReachedThreshold: getExtensionConfigAsFloat('shopify', 'shopify-flatlist-scroll-end-reached-threshold', 4),
    ...given,
    groceryMode: getOptionAsBoolean('grocery_mode'),
    dataSource: given.customDataSource ? finishedSource(given.customDataSource) : productsOfPage(params),
  });
  // `||` and not `??`, so that an empty name also falls back to the usual tile.
  const name = given.customProductGridItemName || PRODUCT_TILE;
  return <InnerBlock of={props} block={{name, clientId: 'product-list', innerBlocks, attributes}} />;
}

/** Stands for the grid where a package draws reusable blocks. */
export function ShopifyProductListSlot(props: BlockViewProps) {
  const block = literalBlock(
    'corvana/reusable-block',
    {blockId: 'shopify-product-list-item', blockAttributes: props.attributes},
    {clientId: '48501bf5-1eba-4716-a5c0-c1e7e1e700db', innerBlocks: []},
  );
  return <InnerBlock of={props} block={block} />;
}
