/** The recommendation sheet as its store has noted it. A shopper who leaves it for a product or the cart finds it again. */
import {useState} from 'react';
import {useScreenFocus} from '#/platform/navigation';
import {ProductRecommendationHelper} from '../../recommendations/added-sheet';
import {useProductRecommendationStore} from '../../stores/stores';
import {type ProductRecord, productIdOf} from '../page-state';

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
  useScreenFocus(() => {
    const {showProductRecommendationModal, productData} = useProductRecommendationStore.getState();
    setIsShown(showProductRecommendationModal && productIdOf(productData as ProductRecord | null) === productId);
    return () => setIsShown(false);
  });
  return isShown ? <NotedSheet onClosed={() => setIsShown(false)} /> : null;
}
