/*
 * Draws the saved products as a grid of the theme's tiles. It only puts attributes together: the
 * tile block fetches through the data source and draws the result.
 */
import {gridTileAttributes, PRODUCT_TILE} from '#/commerce/product-lists/tile-attributes';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {finishedSource, templatesWith} from '#/corvana-core/templates/values';
import type {BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';

/**
 * The mapping starts at the whole answer of getAllProducts, whose own data field holds the store's
 * data, hence the doubled "data".
 */
const savedProducts: DataSourceDescriptor = {
  source: 'corvana-shopify-wishlist',
  attributes: {
    methodName: 'getAllProducts',
    params: {key: 'default'},
    mapping: {items: 'data.data.products.edges'},
    // Hearts of other pages change the list.
    reloadOnFocus: true,
  },
  repeatable: 'Yes',
  repeatItem: 'DataSource',
};

export function Wishlist(props: BlockViewProps<{customDataSource?: DataSourceDescriptor}>) {
  const {attributes: own, innerBlocks} = props;
  // The source stands after the spread, so a dataSource among the block's own attributes is
  // replaced; customDataSource is the way to change it.
  const attributes = templatesWith(
    {...gridTileAttributes, hasPages: false, numColumnsDefault: 2},
    {...own, dataSource: finishedSource(own.customDataSource ?? savedProducts)},
  );
  return <InnerBlock of={props} block={{name: PRODUCT_TILE, clientId: 'product-list', isValid: true, innerBlocks, attributes}} />;
}
