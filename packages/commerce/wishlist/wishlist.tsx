/*
 * Draws the wishlist by building a product grid block and handing it to BlockItem. The saved ids
 * come from the store's hook, so a change to them leads to a new data source and with it a new
 * block.
 */
import {useKept} from '#/corvana-core/data-sources/kept';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {finishedSource, templatesWith} from '#/corvana-core/templates/values';
import type {BlockViewProps, DataSourceDescriptor} from '#/corvana-core/types';
import {gridTileAttributes, PRODUCT_TILE} from '../product-lists/tile-attributes';
import {useWishlistProductIds} from './store';

const tileAttributes = {
  ...gridTileAttributes,
  contextValues: true,
  isWishlist: true,
  surface: 'wishlist',
  referrer: {name: 'wishlist', type: 'product-list', title: 'Wishlist'},
  hasPages: false,
};

/**
 * Describes the request instead of making it: the ids go in as parameters, and the mapping says
 * where the products lie in the answer.
 */
const savedProducts = (ids: string[]): DataSourceDescriptor => ({
  source: 'shopify',
  attributes: {mapping: {items: 'data.data.products.edges'}, methodName: 'products', params: {surface: 'wishlist', ids}},
  repeatable: 'Yes',
  repeatItem: 'DataSource',
});

/** The saved products as a grid, which follows the hearts. */
export function Wishlist(props: BlockViewProps<{customDataSource?: DataSourceDescriptor}>) {
  const {attributes, innerBlocks, BlockItem, BlocksView, currentAction, onAction} = props;
  const {productIds} = useWishlistProductIds();
  // The order of the attributes decides which one wins. The default of two columns comes before
  // the screen's own attributes, which may replace it; dataSource comes after them. A
  // customDataSource is used in place of the saved ids.
  const block = useKept({
    name: applyFilters('wishlist-product-grid-item-name', PRODUCT_TILE),
    innerBlocks,
    clientId: 'product-list',
    isValid: true,
    attributes: templatesWith(tileAttributes, {
      numColumnsDefault: applyFilters('wishlist-product-column-number', 2),
      ...attributes,
      dataSource: finishedSource(attributes.customDataSource ?? savedProducts(productIds)),
    }),
  });
  return <BlockItem block={block} BlocksView={BlocksView} currentAction={currentAction} onAction={onAction} />;
}
