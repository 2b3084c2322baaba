import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Outdated} from '../customer/same-customer';
import type {CartMutationPayload, CartUserError, ShopifyCart} from '../types';
import {type CartChangeData, cartSteps} from './documents/manage';
import {isKeptUntilOrdered, isOrderedIfGone} from './in-checkout';
import {tellOrderPlaced} from './order-placed';
import {clearCart, getCart, isStored, saveCart, setCartAside} from './stored-cart';

export {isRestoreCartEnabled} from '../settings/switches';

export interface CartSaveResult {
  cart: CartMutationPayload | null;
  /** False only when the store has forgotten the cart. */
  isCartValid: boolean;
}

/**
 * Stores a cart as the store has answered it, unless an order or a sign-out has ended it meanwhile: the answer then is about
 * nobody's cart. Whatever is stored after a wait goes through here, or through `validateAndSaveCart`.
 */
export const saveAnswer = (asked: ShopifyCart, answered: ShopifyCart): ShopifyCart | Outdated =>
  isStored(asked) ? saveCart(answered) : 'outdated';

/** The cart after the last step, with what the store refused in any of them. */
export function joinedPayload(data: CartChangeData): CartMutationPayload {
  const payloads = cartSteps.flatMap((step) => data[step] ?? []);
  const cart = payloads.flatMap((payload) => payload.cart ?? []).at(-1) ?? null;
  return {cart, userErrors: payloads.flatMap(({userErrors}) => userErrors ?? [])};
}

/**
 * Keeps what a forgotten cart held for the next one. Not what has been ordered, which would be bought twice: who knows of a
 * payment takes those lines out.
 */
export function setRejectedCartAside(): void {
  const cart = getCart();
  if (cart?.id && !isOrderedIfGone(cart)) {
    setCartAside(isKeptUntilOrdered(cart) ? applyFilters('cart-to-restore', cart) : cart);
    return;
  }
  if (cart?.id) tellOrderPlaced();
  clearCart();
}

/** The error by which the store says that it has no such cart. */
export const goneCartError = (userErrors: CartUserError[] | undefined): CartUserError | undefined =>
  userErrors?.find(({code, field}) => code === 'INVALID' && field?.includes('cartId'));

function save(data: CartChangeData, deleteEmpty: boolean): CartSaveResult {
  const payload = joinedPayload(data);
  const {cart, userErrors} = payload;
  const mayEmpty = Boolean(data.cartLinesUpdate || data.cartLinesRemove);
  if (deleteEmpty && mayEmpty && cart?.lines?.nodes.length === 0) {
    clearCart();
    return {cart: payload, isCartValid: true};
  }
  if (userErrors.length > 0) {
    console.warn('[Shopify] validateAndSaveCart. Cart errors.');
    const rejection = goneCartError(userErrors);
    if (rejection) {
      console.warn('[Shopify] validateAndSaveCart. Invalid Cart error. ', rejection);
      setRejectedCartAside();
      return {cart: null, isCartValid: false};
    }
  }
  return {cart: cart ? {cart: saveCart(cart), userErrors} : payload, isCartValid: true};
}

/** Takes the data of an answer to a change of the cart; null without any. */
export async function validateAndSaveCart(
  asked: ShopifyCart,
  data: CartChangeData | null | undefined,
  deleteEmpty = false,
): Promise<CartSaveResult | Outdated | null> {
  if (!isStored(asked)) return 'outdated';
  if (!data) return null;
  try {
    return save(data, deleteEmpty);
  } catch (error) {
    console.error('[Shopify] Error validating and saving cart - ', error);
    return {cart: null, isCartValid: true};
  }
}
