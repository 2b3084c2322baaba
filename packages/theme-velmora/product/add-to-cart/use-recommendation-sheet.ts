/** The sheet of recommendations that may follow an add. */
import {useRef, useState} from 'react';
import type {VariantNode} from '#/commerce/types';
import {analytics} from '#/corvana-core/analytics/analytics';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {useScreenFocus} from '#/platform/navigation';
import {variantItem} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {claimRecommendationSheet, type PostAtcRecommendation, useGetOnePostATC} from '../../recommendations/after-add';
import {useProductRecommendationStore} from '../../stores/stores';
import type {ProductRecord} from '../page-state';
import {HAS_SHEET} from './noted-sheet';

/**
 * By product id. Asked before the tap, so that the sheet can follow at once; what comes while the store still adds counts too.
 * A later answer without any keeps the product's earlier one.
 */
function useRecommendations(product: ProductRecord['node']): Map<string | undefined, PostAtcRecommendation> {
  const customer_tags = useUser().user?.tags as string[] | undefined;
  const {data} = useGetOnePostATC({product_tags: product?.tags, customer_tags, enabled: Boolean(product)});
  const [held] = useState(() => new Map<string | undefined, PostAtcRecommendation>());
  if (data?.postATCRecommendations) held.set(product?.id, data.postATCRecommendations);
  return held;
}

export function useRecommendationSheet(props: BlockViewProps) {
  const productData = props.blockData as ProductRecord | undefined;
  const recommendations = useRecommendations(productData?.node);
  const [isOpen, setIsOpen] = useState(false);
  const page = usePageStateApi();
  // On a slow network the shopper can have moved on before the store has answered.
  const isInFront = useRef(false);
  useScreenFocus(() => {
    isInFront.current = true;
    return () => {
      isInFront.current = false;
    };
  });

  function openFor(variant: VariantNode | undefined): void {
    const {item_id, item_brand, item_sku, price} = variantItem(productData?.node, variant);
    const tags = recommendations.get(productData?.node?.id)?.product_tags;
    if (!tags || !isInFront.current || !claimRecommendationSheet(tags, item_brand)) return;
    analytics.track('add_to_cart', {});
    trackBoth('view_post_atc_recommendations', {value: price, item_id, index: 0, price, item_sku});
    useProductRecommendationStore.getState().updateState({
      showProductRecommendationModal: true,
      setFunctionOpenProductRecommendationsModal: setIsOpen,
      productData,
      selectedVariantId: variant?.id ?? null,
      propsStorage: {...props},
    });
    page.getState().setPageStateVar(HAS_SHEET, true);
    setIsOpen(true);
  }

  const isNoted = useProductRecommendationStore((state) => state.showProductRecommendationModal);
  return {isOpen: isOpen && isNoted, openFor};
}
