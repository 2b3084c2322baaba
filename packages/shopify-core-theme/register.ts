import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {registerCollectionBlocks} from './collection/register';
import {registerProductSwipePage} from './product-swipe/register';
import {ProductTile} from './product-tile/product-tile';

/** What the store looks like unless a theme of its own replaces it. */
export function registerStoreTheme(): void {
  registerBlockTypes([blockType('corvana/product-grid-item', () => ProductTile)]);
  registerCollectionBlocks();
  registerProductSwipePage();
}
