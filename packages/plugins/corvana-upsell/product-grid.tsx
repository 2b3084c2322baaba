/*
 * Draws a paged grid of products whose tiles add to the cart. The parameters of the action that
 * opened the page choose the products, unless the block brings a data source of its own. The
 * component only builds the attributes; the tile block inside does the reading and drawing.
 */
import {readForList} from '#/commerce/product-lists/read-for-list';
import {tileTemplatesWith} from '#/commerce/product-lists/special-price';
import {gridColumnAttributes, gridTileAttributes, PRODUCT_TILE} from '#/commerce/product-lists/tile-attributes';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {usePageState} from '#/corvana-core/state/page-state';
import {finishedSource} from '#/corvana-core/templates/values';
import type {BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';

type Attributes = {customDataSource?: DataSourceDescriptor; customProductGridItemName?: string};

const productsOf = (params: unknown) =>
  readForList('products', params, 'data.data.products.edges', {
    pageStateName: 'productList',
    allowFilters: true,
    filterVars: {pageState: ['filter', 'sort']},
  });

/** The products that the page was opened with, as offers for the cart. */
export function ShopifyProductList(props: BlockViewProps<Attributes>) {
  const {attributes: given} = props;
  // The action handed to the block goes before the one in the page's state.
  const params = usePageState((state) => (props.currentAction ?? state.currentAction)?.params);
  const usual = {
    ...gridTileAttributes,
    ...gridColumnAttributes(),
    hasPages: true,
    isInsideCartPage: true,
    cartActionParams: {fromCart: true},
  };
  // The source comes after the spread and so replaces any dataSource among the given attributes.
  const attributes = tileTemplatesWith(usual, {
    ...given,
    dataSource: given.customDataSource ? finishedSource(given.customDataSource) : productsOf(params),
  });
  // An empty name also falls back to the theme's tile, which "??" would not do.
  const name = given.customProductGridItemName || PRODUCT_TILE;
  return <InnerBlock of={props} block={{name, clientId: 'product-list', attributes}} />;
}
