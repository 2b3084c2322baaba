import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {later} from './later-views';
import {SearchBarBlock} from './widgets/search-bar-block';

/** The sub-menu, the older search bar, and the templates that the built-in coupon and blog pages name. */
export function registerKitBlocks(): void {
  registerBlockTypes([
    blockType('corvana/sub-menu', later('SubMenu')),
    blockType('shopify/search-bar', () => SearchBarBlock),
    blockType('corvana/CartCoupon', later('CartCoupon')),
    blockType('corvana/coupon-block', later('CouponBlock')),
    blockType('corvana/post-item', later('PostCard')),
    blockType('corvana/post-header', later('PostHeader')),
  ]);
}
