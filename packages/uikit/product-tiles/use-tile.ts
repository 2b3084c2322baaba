import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {TileProps} from './attributes';

/** The catalogue's model of the product in `blockData`, for the tiles that do not draw from attributes. */
export function useTile({attributes, onAction, blockData, pageDispatch}: TileProps) {
  const model = useProductListItem({attributes: attributes as never, onAction, blockData, pageDispatch});
  return {
    ...model,
    ...useProductWishList({onAction, blockData}),
    ratio: Number(applyFilters<unknown>('product-grid-image-ratio', model.imageRatio)) || undefined,
  };
}

export type Tile = ReturnType<typeof useTile>;
