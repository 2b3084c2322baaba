import {blockType} from '#/corvana-core/plugins/blocks';
import {registerTheme} from '#/corvana-core/plugins/themes';
import {Badge} from './primitives';
import {ProductCounter} from './product-counter';
import {ProductData} from './product-data';
import {ProductImage} from './product-image';
import {ProductListItem} from './product-tile';
import {ActionBar} from './rows';

/** Six blocks in the look of the shop Quillby, which take the place of the framework's own. */
export function registerQuillbyTheme(): void {
  registerTheme({
    id: 'custom-506471-quillby',
    activate() {},
    pages: {},
    blocks: [
      blockType('corvana/product-grid-item', () => ProductListItem),
      blockType('corvana/badge', () => Badge),
      blockType('corvana/actionbar', () => ActionBar),
      blockType('corvana/product-image', () => ProductImage),
      blockType('corvana/product-data', () => ProductData),
      blockType('corvana/product-counter', () => ProductCounter),
    ],
  });
}
