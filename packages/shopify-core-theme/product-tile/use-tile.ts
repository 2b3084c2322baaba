import {openingVariant, type ProductEdge, type VariantEdge} from '#/commerce/product/product';
import {cheapestSize} from '#/commerce/product/purchase/cheapest-size';
import {showsFirstAvailable, tilePrices} from '#/commerce/tile/facts';
import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import type {ProductNode, VariantNode} from '#/commerce/types';
import {tell} from '#/corvana-screens/actions/tell';
import type {LayoutProps} from './attributes';

/** The tile's model, with a direct add that says why the cart has refused: the model only answers that. */
export function useTile(props: LayoutProps) {
  const tile = useProductListItem(props);
  async function addToCart(): Promise<void> {
    // Its page opens, and has to begin with the size that stands on the tile.
    if (tile.isBuyNowOnly) return tile.onQuantityChange(1, tile.firstAvailableVariant ?? undefined);
    const answer = await tile.addToCart({corvanaAction: false});
    if (answer?.status === 'fail' && answer.message) tell(props.onAction, answer.message);
  }
  /** With the tile's own prices as its lowest, for badges and whatever else reckons with those. */
  const pricedProduct: ProductEdge = tile.product;
  return {...tile, addToCart, pricedProduct};
}

export type Tile = ReturnType<typeof useTile>;

function pricedAs(product: ProductNode, {price, compareAtPrice}: VariantNode): ProductNode {
  if (!price) return product;
  const earlier = compareAtPrice ?? {...price, amount: '0.0'};
  return {
    ...product,
    priceRange: {maxVariantPrice: price, ...product.priceRange, minVariantPrice: price},
    compareAtPriceRange: {maxVariantPrice: earlier, ...product.compareAtPriceRange, minVariantPrice: earlier},
  };
}

/** The tile of one size: its price, its discount and its picture, and a page that opens with it. */
function ofSize(tile: Tile, size: VariantEdge | undefined): Tile {
  if (!size) return tile;
  const {id: variantId, image} = size.node;
  const node = pricedAs(tile.productNode, size.node);
  return {
    ...tile,
    ...tilePrices(node, size.node),
    pricedProduct: {...tile.product, node},
    imageUrl: image?.url ?? image?.src ?? tile.imageUrl,
    openProduct: () => tile.openProduct({extraData: {variantId}}),
  };
}

/** The tile with chips. Search providers leave out what is sold out: whoever chooses that reads no other size's price. */
export const ofChosenSize = (tile: Tile, size: VariantEdge | undefined): Tile =>
  size ? ofSize(tile, size) : {...tile, salePrice: '', onSale: false};

/**
 * The tile on which no size can be chosen. It shows the one that a tap adds, or else the cheapest that can be bought, beside the
 * product's own picture. Where all are sold out it is the first: the product's page opens no other then. The only size of a
 * search provider's record need not be the product's cheapest.
 */
export function ofUnchosenSize(tile: Tile, addsAtOnce: boolean): Tile {
  const {productNode: product, productType, isDisablePurchase, outOfStock} = tile;
  const isDecided = outOfStock || productType === 'normal' || (addsAtOnce && !isDisablePurchase);
  if (isDecided) return ofSize(tile, openingVariant(product));
  const size = showsFirstAvailable() ? openingVariant(product) : cheapestSize(product);
  return {...ofSize(tile, size), imageUrl: tile.imageUrl};
}
