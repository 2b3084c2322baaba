import {appSettings} from '#/corvana-core/settings/build-config';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import type {TextStyle, ViewStyle} from '#/platform/views';

/** Styles of a shop's own, by the part of the tile that they are laid over. */
export type TileSlots = Record<string, (ViewStyle & TextStyle) | undefined>;

/** What the kit's tiles and its product row are told. */
export type ProductTileAttributes = {
  /** The product's key in the two maps. */
  id?: string | number;
  savedItemIds?: Record<string, unknown>;
  cartCountMaps?: Record<string, number>;
  cartQuantity?: number;
  /** "variable": the variant must be chosen on the product's page. */
  productType?: string;
  corvanaAction?: Action;
  uri?: string;
  title?: string;
  salePrice?: string;
  regularPrice?: string;
  onSale?: boolean;
  salePercentage?: string | null;
  in_stock?: unknown;
  short_description?: string;
  /** A list of `{label}`. */
  attribute?: unknown;
  wishList?: unknown;
  groceryMode?: unknown;
  gridViewListing?: boolean;
  numColumns?: number;
  thumbnail_meta?: {width?: number; height?: number};
  size?: string;
  /** Empty hides the earlier price of a product that is not on sale. */
  priceSale?: unknown;
  easyAddCart?: unknown;
  addtocartButton?: unknown;
  brandName?: string;
  titleNumberOfLines?: number | string;
  specialPrice?: string;
  new_product?: {value?: string};
  show_last_few_remaining?: unknown;
  last_few_remaining_text?: string;
  bestSeller?: {value?: string};
  brandColor?: {primary?: string; secondary?: string};
  numberOfItemsToShowInScroller?: number;
  __corvanaCustomStyles?: TileSlots;
};

export type TileProps = Partial<Omit<BlockViewProps, 'attributes'>> & {
  attributes: ProductTileAttributes;
  onPress?(): unknown;
  /** The row's product. */
  data?: {id?: string | number; type?: string};
};

export const groceryModeOf = ({groceryMode}: ProductTileAttributes): unknown =>
  groceryMode ?? appSettings.getOptionAsBoolean('grocery_mode');
