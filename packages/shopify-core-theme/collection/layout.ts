/** What the grid of a collection lists, and how many columns each item takes. */
import type {LayoutConfig} from '#/commerce/product-lists/page-list';
import type {ProductEdge} from '#/commerce/product-lists/use-products';
import {withLists} from '#/corvana-core/templates/values';
import type {Action, AnyRecord, Block} from '#/corvana-core/types';

/** A product, or a block that a plugin has put between the products. */
export type GridItem = Partial<ProductEdge> & {___corvanacustomblock?: {block: Block; blockSpan?: string}};

interface Sources {
  attributes: {productParams?: AnyRecord};
  currentCollectionState?: AnyRecord;
  currentAction?: Action;
}

/**
 * The first source present is taken whole and nothing is merged: an empty currentCollectionState
 * still wins over productParams, because an empty object is truthy.
 */
export function getSourceParams({attributes, currentCollectionState, currentAction}: Sources) {
  const sourceParams: AnyRecord = currentCollectionState || withLists(attributes.productParams) || currentAction?.params || {};
  return {sourceParams, surface: sourceParams.searchResult ? 'search-result' : 'collection-page'};
}

/**
 * A numColumns that is not a number, such as the string '3', counts as 2.
 */
export const columnsOf = (layout: LayoutConfig | undefined) => (typeof layout?.numColumns === 'number' ? layout.numColumns : 2);

export function getSpanFromLayoutConfig({
  item,
  index,
  layoutConfig,
}: {
  item: GridItem;
  index: number;
  layoutConfig?: LayoutConfig;
}) {
  if (!layoutConfig) return 1;
  const {spanEvery, spanFirstItem = true} = layoutConfig;
  // With spanEvery 3, the indexes 0, 3 and 6 fill a row; when spanFirstItem is false they are 2, 5
  // and 8. A spanEvery of 0 is skipped before the remainder is taken, and a block marked 'full'
  // fills its row at any index.
  const position = spanFirstItem ? index : index + 1;
  const isFullRow = item.___corvanacustomblock?.blockSpan === 'full' || (spanEvery && position % spanEvery === 0);
  return isFullRow ? columnsOf(layoutConfig) : 1;
}
