import {addFilter} from '#/corvana-core/hooks/hooks';
import {scrollerTileAttributes} from './tile-attributes';

export function registerProductLists(): void {
  addFilter('shopify-product-scroller-attributes', 'default-args', scrollerTileAttributes);
}
