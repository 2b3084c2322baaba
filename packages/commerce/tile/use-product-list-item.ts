/** The model behind every product tile. A tile draws again for its own cart line, never for the page's filters or sort. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import type {CoreDispatch, OnAction} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {useMoneyFormat} from '../money/price';
import {
  isBuyNowOnly,
  isMarkedHidden,
  isPurchaseDisabled,
  listedVariant,
  type ProductEdge,
  productHasTag,
  variantEdges,
} from '../product/product';
import {isPreOrderEnabled} from '../product/purchase/checks';
import {productRating} from '../product/rating';
import {saveAction} from '../wishlist/use-product-wishlist';
import type {TileAttributes} from './attributes';
import {hasOnlyFewLeft, tileImageRatio, tilePrices} from './facts';
import {type OpenOptions, openingAction} from './opening';
import {useTileCart} from './use-tile-cart';

/**
 * `blockData` has to be there, because its node is read without a check. `onAction` may be absent,
 * and then opening and saving do nothing.
 */
interface Tile {
  attributes?: TileAttributes;
  onAction?: OnAction;
  /** The product's edge. */
  blockData?: unknown;
  pageDispatch?: CoreDispatch;
  blocksViewItemIndex?: number;
  /**
   * This or the option of the same name given to `openProduct` is enough to turn swiping on;
   * neither can turn off the other.
   */
  swipeNavigationEnabled?: boolean;
  /**
   * False silences only the messages of success; refusals are still told.
   */
  showAddedToCartMessage?: boolean;
}

/**
 * The width assumed for a tile outside the grid, whatever the window measures.
 */
const WIDTH_IN_A_ROW = 200;

export function useProductListItem(tile: Tile) {
  const {attributes = {}, onAction, blocksViewItemIndex, showAddedToCartMessage = true} = tile;
  const {gridViewListing} = attributes;
  const product = tile.blockData as ProductEdge;
  const {node} = product;
  // Kept as the store and read with `getState()` only when the product is opened, so the opening
  // sees the page's state of that moment.
  const pageState = useNearestPageState();
  const {width} = useWindowSize();
  // The selected settings are not used here: the call is there so that a change of them draws the
  // tile again.
  usePluginStore(({plugins}) => plugins.shopify?.settings);
  useMoneyFormat();

  async function openProduct(options?: OpenOptions): Promise<unknown> {
    // A number given by the caller wins over the tile's own place, and 0 counts as one: index 0 on
    // a tile at place 5 opens at 0.
    const {productInitialIndex: index, swipeNavigationEnabled, extraData, listDataSource} = options ?? {};
    return onAction?.(
      openingAction(product, attributes, pageState?.getState(), {
        extraData,
        listDataSource,
        swipeNavigationEnabled: tile.swipeNavigationEnabled || swipeNavigationEnabled,
        productInitialIndex: typeof index === 'number' ? index : blocksViewItemIndex,
      }),
    );
  }

  // One pick feeds the prices, the stock flag and the cart, so they speak of the same variant.
  // Without a pick, `outOfStock` is true and `firstAvailableVariant` is null.
  const chosen = listedVariant(node);
  const picture = node.images?.edges[0]?.node;
  const imageRatio = tileImageRatio(picture);
  // The product's own review fields go before the attributes. Because of `??`, a rating of 0 on
  // the product still wins; only null or undefined gives way.
  const rating = productRating(
    {
      average_rating: (node.reviews_average_rating as string | undefined) ?? attributes.average_rating,
      reviews_count: (node.reviews_count as number | undefined) ?? attributes.reviews_count,
    },
    product,
  );
  // The cart's members are spread last, so a name that they share with an earlier member takes the
  // cart's value. `containerWidth` is half the window in a grid: a window of 390 gives 195, while
  // a tile in a row gets 200.
  return {
    product,
    productNode: node,
    productIndex: blocksViewItemIndex,
    title: node.title,
    tags: node.tags ?? [],
    hasTag: (tag: string) => productHasTag(node, tag),
    vendorName: node.vendor,
    custom_fields: node.custom_fields,
    productType: variantEdges(node).length > 1 ? ('variable' as const) : ('normal' as const),
    ...rating,
    hasReviews: Number(rating.reviews_count) > 0,
    ...tilePrices(node, chosen?.node),

    thumbnail_meta: picture,
    imageUrl: picture?.url,
    featureImage: {originalSrc: picture?.src, thumbnailSrc: picture?.url},
    imageRatio,
    imageAspectRatio: imageRatio,

    firstAvailableVariant: chosen ?? null,
    outOfStock: !chosen,
    show_last_few_remaining: hasOnlyFewLeft(node),
    last_few_remaining_text: 'Last Few Remaining',
    isBuyNowOnly: isBuyNowOnly(node),
    isDisablePurchase: isPurchaseDisabled(node) || isMarkedHidden(product),
    preOrderEnabled: isPreOrderEnabled(),

    surface: attributes.surface || 'collection-page',
    isWishlistPage: attributes.isWishlist === true,
    isProductListPage: gridViewListing,
    gridViewListing,
    containerWidth: gridViewListing ? width / 2 : WIDTH_IN_A_ROW,
    brandColor: attributes.brandColor,
    numColumns: attributes.numColumns,
    showVendorName: applyFilters<boolean>('show-product-vendor-name-in-product-list', false),
    showVariations: !applyFilters<unknown>('disable_plp_variation_display', false),

    openProduct,
    onOpenProductDetail: openProduct,
    // `void` drops the promise, so the caller cannot wait for the saving or learn how it went.
    onSaved: (saved: boolean) => void onAction?.(saveAction(product, saved)),
    ...useTileCart({product, chosen, attributes, onAction, tellsSuccess: showAddedToCartMessage, openProduct}),
  };
}

/**
 * Taken from what the hook returns, so a member added or removed there changes this type as well.
 */
export type ProductListItemModel = ReturnType<typeof useProductListItem>;
