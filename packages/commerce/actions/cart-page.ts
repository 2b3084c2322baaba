/** The way to the cart, and what is said of it as a whole. */
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import type {AskedAttribute} from '../cart-changes/cart-attributes';
import {updateCartHandler} from '../cart-changes/engine';
import {openCart} from '../cart-changes/open-cart';
import {addOrderNote} from '../cart-page/order-note';

/**
 * A failed change is logged and goes no further: the action still ends normally, so whoever runs
 * it cannot tell from the outcome that the attributes were not taken.
 */
async function setCartAttributes({params}: Action, context: ActionContext): Promise<void> {
  try {
    await updateCartHandler({cartCustomAttributes: asList<AskedAttribute>(params?.cartCustomAttributes)}, context);
  } catch (error) {
    console.error('updateCartHandler #1', error);
  }
}

/**
 * The cart page and the order note have handlers in modules of their own; only the attributes are
 * handled here.
 */
export const cartPageActions: Record<string, ActionHandler> = {
  OPEN_CART: openCart,
  ADD_ORDER_NOTE: addOrderNote,
  UPDATE_CART_CUSTOM_ATTRIBUTES: setCartAttributes,
};
