import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {TileProps} from './attributes';
import {ProductGridWidget} from './tile-one';
import {ProductGridThree} from './tile-three';
import {ProductGridTwo} from './tile-two';

/** The kit's product tile, in the layout that the shop has chosen. */
export function ProductGridBlock(props: TileProps) {
  const layout = applyFilters<unknown>('product-list-type', 'type-1');
  if (layout === 'type-2') return <ProductGridTwo {...props} />;
  return layout === 'type-3' ? <ProductGridThree {...props} /> : <ProductGridWidget {...props} />;
}
