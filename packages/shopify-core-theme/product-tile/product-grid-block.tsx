/*
 * Asks one filter for the shop's layout and another for its kind of button, then hands both the
 * block's props and that button to the chosen tile. Without a product id it draws nothing and asks
 * neither filter.
 */
import type {ProductEdge} from '#/commerce/product/product';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {BlockViewProps} from '#/corvana-core/types';
import type {GridAttributes} from './attributes';
import {ProductGridWidget} from './layout-one';
import {ProductGridThree} from './layout-three';
import {ProductGridTwo} from './layout-two';

/** A product in a list, in the layout that the shop has chosen. */
export function ProductGridBlock(props: BlockViewProps<GridAttributes>) {
  if (!(props.blockData as ProductEdge | undefined)?.node?.id) return null;
  const design = applyFilters('product-list-type', 'type-1' as string);
  // Any answer but 'type-2' and 'type-3', undefined included, ends at `ProductGridWidget`.
  const Tile = design === 'type-2' ? ProductGridTwo : design === 'type-3' ? ProductGridThree : ProductGridWidget;
  return <Tile {...props} addCartButton={applyFilters('product-grid-cta-button', 'none')} />;
}
