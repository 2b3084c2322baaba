import {readForList} from '#/commerce/product-lists/read-for-list';
import {PRODUCT_TILE} from '#/commerce/product-lists/tile-attributes';
import {InnerBlock} from '#/commerce/product-wrappers/inner-block';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Block, BlockAttributes, BlockViewProps} from '#/corvana-core/types';

interface TileRowProps {
  of: BlockViewProps<object>;
  ids: string[];
  /** Further attributes of each tile; they may be templates over its product. */
  attributes: BlockAttributes;
  innerBlocks?: Block[];
}

/** The products with these ids, side by side as the theme's tiles. */
export function TileRow({of: props, ids, attributes: own, innerBlocks = []}: TileRowProps) {
  const attributes = applyFilters<BlockAttributes>('shopify-product-scroller-attributes', {
    horizontal: true,
    dataSource: readForList('products', {ids, productsLimit: 10}, 'data.data.products.edges'),
    ...own,
  });
  const block = {name: PRODUCT_TILE, clientId: 'product-list', isValid: true, attributes, innerBlocks};
  return <InnerBlock of={props} block={block} blockData={props.blockData} />;
}
