/** The model of the theme's tiles and cards: a product, the variant chosen on it, and how it is added. */
import {useMemo} from 'react';
import {useProductVariations} from '#/commerce/product/options/use-product-variations';
import type {TileAttributes} from '#/commerce/tile/attributes';
import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import {useKept} from '#/corvana-core/data-sources/kept';
import type {OnAction} from '#/corvana-core/types';
import type {TileCartAttributes} from './adding/attributes';
import {inVariantOrder} from './options';

export interface TileProps {
  attributes?: TileAttributes & {flashListComponent?: boolean; dynamicColumn?: unknown};
  blockData?: unknown;
  onAction?: OnAction;
  blocksViewItemIndex?: number;
  swipeNavigationEnabled?: boolean;
  showAddedToCartMessage?: boolean;
}

/** These need a prescription or an appointment, or are not for sale. */
const NOT_FROM_A_LIST = ['Veterinary Diet', 'Services', 'free-gift-new'];

/** The page opens a moment after the tap, so that the tap is reported first. */
const OPENS_AFTER = 50;

export function useTile(props: TileProps, beforeOpening: (tile: Pick<Tile, 'item' | 'choice'>) => void): Tile {
  const item = useProductListItem(props);
  const choice = useProductVariations(props);
  const {product, productNode, hasTag, onQuantityChange, isAddToCartLoading} = item;
  const {variant, isVariantAvailable} = choice;
  const options = useMemo(() => inVariantOrder(choice.options, productNode), [choice.options, productNode]);
  const isHome = Boolean(props.attributes?.dataSource?.attributes?.homePageRecommendation);

  function open(): void {
    beforeOpening({item, choice});
    setTimeout(() => item.openProduct({extraData: {variantId: variant?.node.id}}), OPENS_AFTER);
  }

  const adding: TileCartAttributes = {
    homePageRecommendation: isHome,
    options,
    setOptions: choice.setOptions,
    selectedOptions: choice.selectedOptions,
    selectedVariant: variant,
    variant,
    isVariantAvailable,
    outOfStock: !isVariantAvailable,
    product,
    hasTag,
    onQuantityChange,
    addToCart: onQuantityChange,
    updateCart: item.updateCart,
    isAddToCartLoading,
    addingTocartLoading: isAddToCartLoading,
    onAction: props.onAction,
  };
  return {
    item,
    choice,
    options,
    open,
    isHome,
    isGrid: item.gridViewListing === true,
    pictureUrl: variant?.node.image?.src || item.imageUrl || choice.imageUrl,
    button: NOT_FROM_A_LIST.some(hasTag) ? {title: 'View details', hideStepper: true, onPress: open} : adding,
  };
}

/**
 * What shows the product. It is the same while the product is being put into the cart, which only the button follows. State
 * that its handlers read, and that is not in it, has to be named beside `props`.
 */
export function useFace({button, item, ...tile}: Tile, props: TileProps): Face {
  const {count, adding, isAddToCartLoading, addingTocartLoading, ...shown} = item;
  return useKept({...tile, item: shown}, props);
}

export interface Tile {
  item: ReturnType<typeof useProductListItem>;
  choice: ReturnType<typeof useProductVariations>;
  options: ReturnType<typeof inVariantOrder>;
  open(): void;
  isHome: boolean;
  isGrid: boolean;
  pictureUrl: string | undefined;
  button: TileCartAttributes;
}

export interface Face extends Omit<Tile, 'item' | 'button'> {
  item: Omit<Tile['item'], 'count' | 'adding' | 'isAddToCartLoading' | 'addingTocartLoading'>;
}
