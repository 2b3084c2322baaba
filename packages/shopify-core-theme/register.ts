import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ProductTile} from './product-tile/product-tile';

/** What the store looks like unless a theme of its own replaces it. */
export function registerStoreTheme(): void {
  registerBlockTypes([blockType('corvana/product-grid-item', () => ProductTile)]);
}
