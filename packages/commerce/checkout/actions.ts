/*
 * Ties the names of three checkout actions to the handlers that carry them out.
 */
import type {ActionHandler} from '#/corvana-core/types';
import {buyNow} from './buy-now';
import {openCheckoutPage, startCheckout} from './start';

export const checkoutActions: Record<string, ActionHandler> = {
  BUY_NOW_V2: buyNow,
  OPEN_SHOPIFY_NATIVE_CHECKOUT: openCheckoutPage,
  START_CHECKOUT: startCheckout,
};
