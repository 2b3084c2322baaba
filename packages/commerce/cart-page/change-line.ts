/*
 * Turns what a shopper does to one cart line into actions for onAction: a new quantity, a removal,
 * which is quantity 0, or another variant. Quantity and removal share one request function and its
 * error message, and a flag in a ref holds quantity changes back while a removal is under way.
 */
import {useRef} from 'react';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {Action, OnAction} from '#/corvana-core/types';
import {TRY_AGAIN, tell} from '#/corvana-screens/actions/tell';
import {t} from '#/corvana-screens/texts/translations';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import type {Attribute, CartActionResult, ShopifyCartLine} from '../types';

export interface LineVariantChange {
  variantId: string;
  customAttributes?: Attribute[];
}

export function variantChange(id: string, {variantId, customAttributes}: LineVariantChange): Action {
  // Without custom attributes the key is left out altogether.
  const change = {id, variantId, ...(customAttributes && {customAttributes})};
  return {action: 'MANAGE_CART', params: {updateCartPageStateRequired: true, lineItemsToUpdate: [change]}};
}

/** What the shopper can do with a line on the cart page. A removal is reported under the id and title of `reported`. */
export function useLineChanges(
  line: ShopifyCartLine,
  maxQuantity: number,
  onAction: OnAction | undefined,
  reported: {id: string; title?: string} = line.merchandise.product,
) {
  const {id, merchandise, quantity} = line;
  const [quantityLoading, changeAlone] = useBusy();
  const [removeLoading, whileRemoving] = useLoading();
  const [variantUpdateLoading, whileChanging] = useLoading();

  async function setQuantity(wanted: number): Promise<void> {
    const change = {lineItemId: id, product: merchandise.product, variant: merchandise, quantity: wanted};
    try {
      await onAction?.({action: 'UPDATE_CART_V2', params: {...change, updateCartPageStateRequired: true}});
    } catch (error) {
      // A failed change is told to the shopper here and not thrown on, so callers carry on as
      // after a success.
      console.error('The quantity was not changed:', error);
      await tell(onAction, t(TRY_AGAIN));
    }
  }

  // The store has no answer for a line that is gone.
  const isLeaving = useRef(false);
  // The flag is read when the change starts, not when the button is drawn.
  const onQuantityChange = (wanted: number) => changeAlone(() => (isLeaving.current ? undefined : setQuantity(wanted)));

  async function increaseQuantity(step = 1): Promise<void> {
    // With 4 in the cart and a maximum of 5, a step of 1 is sent; a step of 2 would make 6 and
    // only brings the message.
    if (quantity + step <= maxQuantity) await onQuantityChange(quantity + step);
    else await tell(onAction, 'The maximum quantity for this product has been reached');
  }

  async function onRemoveItem(): Promise<void> {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const {currencyCode: currency, amount: price} = line.estimatedCost?.totalAmount ?? {};
    emitEvent('removeFromCart', {currency, title: reported.title, price, id: reported.id, variant: merchandise});
    // Calls setQuantity itself, because onQuantityChange does nothing while the flag is set. The
    // flag falls however the request ends, so a failed removal can be tried again.
    await whileRemoving(() => setQuantity(0)).finally(() => {
      isLeaving.current = false;
    });
  }

  async function updateLineItemVariant(change: LineVariantChange) {
    try {
      // A failure is logged and gives undefined, the same as a missing onAction.
      return (await whileChanging(() => onAction?.(variantChange(id, change)))) as CartActionResult | undefined;
    } catch (error) {
      console.error('The line did not get another variant:', error);
    }
  }

  return {
    quantityLoading,
    removeLoading,
    variantUpdateLoading,
    onQuantityChange,
    increaseQuantity,
    decreaseQuantity: (step = 1) => onQuantityChange(quantity - step),
    onRemoveItem,
    updateLineItemVariant,
  };
}
