import {blockType} from '#/corvana-core/plugins/blocks';
import {registerTheme} from '#/corvana-core/plugins/themes';
import {laterViews} from '#/corvana-screens/blocks/later-views';

const later = laterViews(() => import('./views.later'));

/** Six blocks in the look of the shop Quillby, which take the place of the framework's own. */
export function registerQuillbyTheme(): void {
  registerTheme({
    id: 'custom-506471-quillby',
    activate() {},
    pages: {},
    blocks: [
      blockType('corvana/product-grid-item', later('ProductListItem')),
      blockType('corvana/badge', later('Badge')),
      blockType('corvana/actionbar', later('ActionBar')),
      blockType('corvana/product-image', later('ProductImage')),
      blockType('corvana/product-data', later('ProductData')),
      blockType('corvana/product-counter', later('ProductCounter')),
    ],
  });
}
