/** What the taps on the add-to-cart bar do. */
import {useState} from 'react';
import {tellingRefusals} from '#/commerce/cart-page/tell-refusals';
import {variantEdges} from '#/commerce/product/product';
import {stockLeft} from '#/commerce/product/purchase/stock';
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import type {CartActionResult} from '#/commerce/types';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {variantItem} from '../../analytics/product-categories';
import {trackBoth} from '../../analytics/track';
import {sizeChartImageOf} from '../../tile/sheets/product-facts';
import {PRESCRIPTION_KEY, useCartPrescription} from '../prescription-attribute';
import {PRESCRIPTION_DIET_TAG, SERVICE_TAG} from '../tags';
import {OUT_OF_STOCK} from './sections';
import {useRecommendationSheet} from './use-recommendation-sheet';

/** For variants whose stock the store does not count. */
const USUAL_LIMIT = 100;

/**
 * Puts the prescription on the line itself, which is why it sends its own action instead of using
 * the detail's add. A refusal comes back as an answer and not as an error, so it has to be told
 * here.
 */
async function addWithPrescription(productId: string, variantId: string, prescription: string): Promise<void> {
  const params = {
    product: {node: {id: productId}},
    variant: {node: {id: variantId}},
    quantity: 1,
    customAttributes: [{key: PRESCRIPTION_KEY, value: prescription}],
  };
  const answer = (await handleAction({action: 'ADD_TO_CART_V2', params})) as CartActionResult | undefined;
  if (answer?.status === 'fail' && answer.message) await tell(handleAction, answer.message);
}

export function useBuying(props: BlockViewProps) {
  const detail = useProductDetailV2({...props, onAction: tellingRefusals(props.onAction)});
  const {product, count, hasTag, updateCart, currentVariantInStock: isInStock} = detail;
  const variant = detail.selectedVariant?.node;
  const prescription = useCartPrescription();
  const recommendations = useRecommendationSheet(props);
  const [isSizeSheetOpen, setSizeSheetOpen] = useState(false);
  const [isBusy, run] = useBusy();
  // The count is the cart's: a further tap would send the same number again, and keep the shopper waiting for it.
  const [, oneAtATime] = useBusy();
  const isPrescriptionDiet = hasTag(PRESCRIPTION_DIET_TAG);

  function openSizeSheet() {
    const item = variantItem(product, variant);
    // Sold-out variants are not counted: the event says how many sizes the shopper can really
    // pick.
    const variant_count = variantEdges(product).filter(({node}) => node.availableForSale).length;
    setSizeSheetOpen(true);
    trackBoth('view_size_bottom_drawer', {variant_count, value: item.price, ...item});
  }

  // The order matters. Stock comes first, so a sold-out product sends nothing whichever kind it
  // is. A diet takes its own way only when the cart has a prescription, otherwise it is added like
  // other products. Recommendations follow only a plain add that succeeded, never a booking.
  async function buy(): Promise<void> {
    if (!isInStock || !product || !variant) return;
    if (isPrescriptionDiet && prescription) return addWithPrescription(product.id, variant.id, prescription);
    if (hasTag(SERVICE_TAG)) return detail.buyNow();
    if ((await detail.addToCart({}))?.status === 'success') recommendations.openFor(variant);
  }

  // With a size chart the bar adds nothing itself; the sheet does so once the size is confirmed.
  // Otherwise a tap during a running purchase is dropped, and an error that buy lets through ends
  // in one general message.
  function addToCartFn(): void {
    if (sizeChartImageOf(product)) openSizeSheet();
    else
      run(buy).catch((error) => {
        console.error('The product was not added to the cart:', error);
        tell(handleAction, SOMETHING_WENT_WRONG);
      });
  }

  const setQuantity = (quantity: number) => void oneAtATime(() => updateCart({quantity}));

  function plusCount(): void {
    // Only an uncounted stock falls back to 100; a stock of 0 stays 0. With 2 in stock, a tap at 1
    // asks for 2, and a tap at 2 gets the message and sends nothing.
    const limit = stockLeft(variant) ?? USUAL_LIMIT;
    if (count < limit) setQuantity(count + 1);
    else tell(handleAction, `Only ${limit} quantity left of this item`);
  }

  const offer = hasTag(SERVICE_TAG) ? 'BOOK NOW' : 'Add to cart';
  return {
    detail,
    variant,
    isPrescriptionDiet,
    cartButtonText: isInStock ? offer : OUT_OF_STOCK,
    isBusy,
    addToCartFn,
    plusCount,
    // At 1 this asks for 0, which takes the product out of the cart and brings the button back. At
    // 0 there is nothing to lower.
    minusCount: () => count >= 1 && setQuantity(count - 1),
    isSizeSheetOpen: isSizeSheetOpen && Boolean(sizeChartImageOf(product)),
    setSizeSheetOpen,
    isRecommending: recommendations.isOpen,
  };
}
