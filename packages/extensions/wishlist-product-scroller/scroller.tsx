/*
 * Shows the products whose ids the wishlist store holds as a titled strip in the cart, and draws
 * nothing while there are none. The strip's settings are read again at each render.
 */
import {useWishlistProductIds} from '#/commerce/wishlist/store';
import type {BlockViewProps} from '#/corvana-core/types';
import {CartStrip} from '#/plugins/cart-strip/strip';
import {TileRow} from '#/plugins/tile-row';
import {getSettings} from './settings';

/**
 * Stands outside the component, so that each render hands the tiles the same object.
 */
const tileAttributes = {
  isInsideCartPage: true,
  corvanaAction: {action: 'OPEN_PRODUCT_DETAIL', params: {pageData: '{{ blockItem }}'}},
};

export function WishlistProductScroller(props: BlockViewProps) {
  const {productIds} = useWishlistProductIds();
  if (productIds.length === 0) return null;
  return (
    <CartStrip settings={getSettings()} title="From your Wishlist">
      <TileRow of={props} ids={productIds} attributes={tileAttributes} innerBlocks={props.innerBlocks} />
    </CartStrip>
  );
}
