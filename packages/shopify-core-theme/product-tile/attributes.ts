import type {TileAttributes} from '#/commerce/tile/attributes';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import type {BadgeProps} from '#/corvana-ui/controls/badge';
import type {TextStyle, ViewStyle} from '#/platform/views';

type Frames = 'container' | 'image_container' | 'product_image' | 'overlay_container' | 'price_data_container';
type Controls = 'wish_list_icon_container' | 'add_icon_container' | 'variantItem' | 'variantItemSelected';
type Icons = 'wish_list_icon' | 'add_icon';
type Notes = 'new_product_text' | 'customisable_text' | 'last_few_remaining_text' | 'out_of_stock_text';
type Texts = 'product_title' | 'sale_price' | 'offer_price' | 'variantText';
type Badges = 'sale_badge' | 'rating_badge' | 'stock_out_badge' | 'bestseller_badge';

/** What a shop lays over the tile's own styles. */
export type TileStyles = Partial<
  Record<Frames | Controls, ViewStyle> & Record<Icons | Notes | Texts, TextStyle> & Record<Badges, BadgeProps['customStyles']>
> & {stepper?: {initial_button?: {text?: {color?: string}; container?: ViewStyle}}};

export interface GridAttributes extends TileAttributes {
  /** Shows the heart. */
  wishList?: unknown;
  titleNumberOfLines?: number | string;
  /** Grey labels under the prices. */
  attribute?: unknown;
  /** Anything but an empty text keeps the place of the earlier price. */
  priceSale?: string;
  /** What members pay. */
  specialPrice?: string;
  /** "sm" makes the picture small. */
  size?: string;
  new_product?: {value?: string};
  bestSeller?: {value?: string};
  numColumnsDefault?: number | string;
  /** Either says that the list has made a cell for each tile. */
  dynamicColumn?: unknown;
  flashListComponent?: boolean;
}

/** `addCartButton` is the kind of purchase control: "none", "add-cart-button" or "grocery-mode". */
export type LayoutProps = BlockViewProps<GridAttributes> & {addCartButton?: string};

export const stylesOf = ({attributes}: LayoutProps): TileStyles => attributes.__corvanaCustomStyles ?? {};

export const lineLimit = (lines: unknown): number | undefined => wholeNumber(lines) || undefined;
