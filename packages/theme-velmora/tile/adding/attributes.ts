import type {OptionMap, ProductEdge, VariantEdge} from '#/commerce/product/product';
import type {TileLineChange} from '#/commerce/tile/use-tile-cart';
import type {OnAction} from '#/corvana-core/types';
import type {StyleProp, ViewStyle} from '#/platform/views';
import type {TileOptions} from '../options';

type Add = (quantity: number, variant?: VariantEdge) => Promise<unknown>;

/** What a tile tells its button. A button that only opens the product has just a title, `hideStepper` and `onPress`. */
export interface TileCartAttributes {
  title?: string;
  outOfStock?: boolean;
  addingTocartLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** There is room for a label that grows with the phone's texts. */
  isWide?: boolean;
  addToCart?: Add;
  updateCart?(change: TileLineChange): unknown;
  step?: number;
  /** At this quantity, minus takes the line out. */
  minValue?: number;
  maxValue?: number;
  variant?: VariantEdge;
  selectedVariant?: VariantEdge;
  product?: ProductEdge;
  hideStepper?: boolean;
  onPress?(): void;
  onAction?: OnAction;
  homePageRecommendation?: boolean;
  /** Set on a card that is itself a recommendation: where it stands, for analytics. No further ones follow its add. */
  recommendedIn?: {source: string; widget: string; index: number};

  /** The rest is for the sheets. */
  options?: TileOptions;
  setOptions?(picks: OptionMap): void;
  selectedOptions?: OptionMap;
  isVariantAvailable?: boolean;
  onQuantityChange?: Add;
  isAddToCartLoading?: boolean;
  hasTag?(tag: string): boolean;
  buyNow?(): unknown;
}

export interface TileButtonProps {
  attributes: TileCartAttributes;
  blockData?: ProductEdge;
  onAction?: OnAction;
}
