/** What a press of a tile's button does, and which sheet follows it. */
import {useRef, useState} from 'react';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantEdges} from '#/commerce/product/product';
import {cartLineOf, useProductCartQuantity} from '#/commerce/product/purchase/cart-quantity';
import {analytics} from '#/corvana-core/analytics/analytics';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {engagement} from '#/platform/engagement';
import {useNavigation} from '#/platform/navigation';
import {queryClient} from '#/platform/query';
import {useTimer} from '#/platform/time';
import {variantItem} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {askPostAtc, claimRecommendationSheet, postAtcKey} from '../../recommendations/after-add';
import {useLastAppliedFilterStore} from '../../stores/stores';
import {sizeChartImageOf} from '../sheets/product-facts';
import type {TileButtonProps, TileCartAttributes} from './attributes';

const QUICK_ADD_AFTER = 500;

type SheetName = 'size' | 'quick-add' | 'recommendations';

/** True when there is something to recommend, and the shopper has not seen it too often. */
async function claimRecommendations({product, selectedVariant}: TileCartAttributes): Promise<boolean> {
  const tags = {product_tags: product?.node.tags, customer_tags: getUser()?.tags as string[] | undefined};
  try {
    const answer = await askPostAtc(tags);
    const {input, product_tags} = answer?.postATCRecommendations ?? {};
    const {item_id, item_sku, item_brand, price} = variantItem(product?.node, selectedVariant?.node);
    if (!input || !product_tags || !claimRecommendationSheet(product_tags, item_brand)) return false;
    queryClient.setQueryData(postAtcKey(tags), answer);
    const source = 'Post ATC recommendations';
    trackBoth('view_post_atc_recommendations', {value: price, item_id, item_sku, index: 0, price, source});
    return true;
  } catch (error) {
    console.error('API call error:', error);
    return false;
  }
}

function trackSizeSheet({product, selectedVariant}: TileCartAttributes): void {
  const item = variantItem(product?.node, selectedVariant?.node);
  const figures = {variant_count: variantEdges(product?.node).length, value: item.price};
  analytics.track('view_size_bottom_drawer', {...figures, items: [item]});
  engagement.track('view_size_bottom_drawer', figures);
}

export function useAddPress({attributes, blockData}: TileButtonProps) {
  const {variant, addToCart, recommendedIn} = attributes;
  const variantId = variant?.node.id;
  const [quantity] = useProductCartQuantity({variantId});
  const showsStepper = quantity > 0 && !attributes.hideStepper;
  const after = useTimer();
  const [isWaiting, setWaiting] = useState(false);
  // A sheet that has been closed is still named here: it needs a moment to slide away.
  const [sheet, setSheet] = useState<{name: SheetName; isOpen: boolean}>();
  const navigation = useNavigation();
  // The shopper may have gone on meanwhile, and a sheet would lie over whatever page is in front.
  const open = (name: SheetName) => setSheet({name, isOpen: navigation?.isFocused() ?? true});
  const close = () => setSheet((now) => now && {...now, isOpen: false});

  // A sheet goes with the control that it belongs to, and does not come back with it.
  const belongsToShown = (sheet?.name === 'recommendations') === showsStepper;
  const [showedStepper, setShowedStepper] = useState(showsStepper);
  if (showedStepper !== showsStepper) {
    setShowedStepper(showsStepper);
    if (!belongsToShown) close();
  }

  const shownVariantId = useRef(variantId);
  shownVariantId.current = variantId;
  /** The next tap on a size can come before its button is drawn as busy. */
  const underWay = useRef(new Set<string | undefined>());
  const isInCart = () => Boolean(cartLineOf(getCart(), {variantId}));

  async function press(): Promise<void> {
    const appliedCategoryFilter = useLastAppliedFilterStore.getState().lastAppliedFilter;
    appStorageApi().setState({appliedCategoryFilter, ...recommendedIn});

    if (addToCart && sizeChartImageOf(blockData?.node)) {
      open('size');
      return trackSizeSheet(attributes);
    }

    if (underWay.current.has(variantId)) return;
    underWay.current.add(variantId);
    const adding = Promise.resolve(addToCart?.(1, variant)).finally(() => underWay.current.delete(variantId));
    if (attributes.homePageRecommendation) {
      setWaiting(true);
      after(QUICK_ADD_AFTER, () => {
        setWaiting(false);
        if (!isInCart()) open('quick-add');
      });
      return;
    }
    attributes.onPress?.();
    if (!addToCart || recommendedIn) return;
    // The backend is asked while the add is under way. After a failed add no sheet may wait for a line that comes some other way.
    const [isClaimed] = await Promise.all([claimRecommendations(attributes), adding]);
    // With another size chosen meanwhile, the sheet would name that one as added.
    if (isClaimed && isInCart() && shownVariantId.current === variantId) open('recommendations');
  }

  return {press, isWaiting, showsStepper, sheet: sheet?.name, isSheetOpen: Boolean(sheet?.isOpen) && belongsToShown, close};
}
