/*
 * Ties the names of the coupon and gift card actions to their handlers. Applying a code is handed
 * to its own module, removing one goes through the cart engine and then refreshes the page, and
 * the two opening actions only pass on to an in-app page.
 */
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {getCheckoutFromResponse, updateCartHandler} from '../cart-changes/engine';
import {askShop} from '../data-source/ask';
import type {ShopifyCart} from '../types';
import {applyCoupon} from './apply-coupon';
import {showStoredCart} from './show-cart';

/** Takes off every code, whichever was named. */
async function removeCoupon(_action: Action, context: ActionContext): Promise<ShopifyCart | undefined> {
  const cart = getCheckoutFromResponse(await updateCartHandler({removeDiscountCode: true}, context));
  // Without a cart in the answer the page keeps what it shows, and the caller gets undefined.
  if (cart) showStoredCart(context);
  return cart;
}

/** Only the store's older checkout takes gift cards from the app. */
async function applyGiftCard({params}: Action, {appStorageState}: ActionContext): Promise<void> {
  const checkoutId = appStorageState?.checkout?.id;
  // Without a checkout there is nothing to put the card on, and the action ends silently.
  if (!checkoutId) return;
  try {
    await askShop('checkoutGiftCardsAppend', {giftCardCodes: params?.couponCode, checkoutId});
  } catch (error) {
    // A failure is only logged; the action resolves either way, so its caller cannot tell the two
    // apart.
    console.error('The gift card did not reach the store:', error);
  }
}

export const couponActions: Record<string, ActionHandler> = {
  APPLY_COUPON: applyCoupon,
  REMOVE_COUPON: removeCoupon,
  CHECKOUT_APPLY_GIFT_CARD: applyGiftCard,
  OPEN_APPLY_GIFT_CARD: (_: Action, {handleAction}: ActionContext) =>
    handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'ApplyGiftCard'}),
  OPEN_CART_COUPON_LIST: ({params}: Action, {handleAction}: ActionContext) =>
    handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'CartCouponList', params}),
};
