/** The recommendation sheet as its store has noted it. A shopper who leaves it for a product or the cart finds it again. */
import {useState} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {useScreenFocus} from '#/platform/navigation';
import {ProductRecommendationHelper} from '../../recommendations/added-sheet';
import {useProductRecommendationStore} from '../../stores/stores';
import {type ProductRecord, productIdOf} from '../page-state';

/** Set on the page whose add has opened the sheet. */
export const HAS_SHEET = 'hasAddedSheet';

export function NotedSheet({onClosed}: {onClosed?(): void}) {
  const noted = useProductRecommendationStore((state) => state);
  return (
    <ProductRecommendationHelper
      openProductRecommendationsModal={noted.showProductRecommendationModal}
      setOpenProductRecommendationsModal={(isOpen) => {
        noted.setFunctionOpenProductRecommendationsModal?.(isOpen);
        if (!isOpen) onClosed?.();
      }}
      productData={noted.productData}
      selectedVariantId={noted.selectedVariantId}
      onAction={noted.propsStorage?.onAction}
    />
  );
}

export function ReopenedSheet({productId}: {productId: string}) {
  const [isShown, setIsShown] = useState(false);
  const page = usePageStateApi();
  useScreenFocus(() => {
    const {showProductRecommendationModal, productData} = useProductRecommendationStore.getState();
    const isOfProduct = productIdOf(productData as ProductRecord | null) === productId;
    // The same product can be opened anew, long after the add.
    setIsShown(showProductRecommendationModal && isOfProduct && page.getState()[HAS_SHEET] === true);
    return () => setIsShown(false);
  });
  return isShown ? <NotedSheet onClosed={() => setIsShown(false)} /> : null;
}
