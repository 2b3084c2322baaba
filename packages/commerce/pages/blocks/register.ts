import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {AddressDisplay} from './address-display';
import {ShopifyAddAddressWrapper} from './address-form';
import {FullScreenVideo} from './full-screen-video';
import {LanguageChooser} from './language-chooser';
import {LayoutBlock} from './layout-block';

/** The small blocks that the built-in pages need besides those of cart, products and account. */
export function registerSmallBlocks(): void {
  registerBlockTypes([
    blockType('shopify/edit-address', () => ShopifyAddAddressWrapper),
    blockType('corvana/address-display', () => AddressDisplay),
    blockType('corvana/LanguageChooser', () => LanguageChooser),
    blockType('corvana/layout', () => LayoutBlock),
    blockType('shopify/video-full-screen', () => FullScreenVideo),
  ]);
}
