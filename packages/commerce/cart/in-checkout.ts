/** The store gives up a young cart only for an order. So one that was sent to a checkout and is gone has been bought. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {wholeDays} from '#/platform/time';
import type {ShopifyCart} from '../types';
import {wasToldToday} from './requests';

/** The store may forget a cart that has not changed for longer. */
export const MOST_DAYS_UNREAD = 8;

export function rememberCheckout(cart: ShopifyCart | null | undefined): void {
  if (cart) appStorageApi().setState({cart_in_checkout: cart.id});
}

/**
 * For a cart that the backend is asked to order: that says more than a checkout that was merely opened. Not where the store has
 * been silent: it may have forgotten the cart before.
 */
export function rememberOrderRequest(cart: ShopifyCart | null | undefined): void {
  rememberCheckout(cart);
  if (cart && wasToldToday(cart.id)) appStorageApi().setState({order_request: {cartId: cart.id, at: Date.now()}});
}

export function forgetCheckout(): void {
  appStorageApi().setState({cart_in_checkout: null, order_request: null});
}

export const isInCheckout = ({id}: {id?: string}): boolean => appStorageApi().getState().cart_in_checkout === id;

function isRequestedToday({id}: ShopifyCart): boolean {
  const request = appStorageApi().getState().order_request as {cartId: string; at: number} | null | undefined;
  return request?.cartId === id && wholeDays(request.at, new Date()) === 0;
}

/** The store may forget an old cart without an order, but hardly on the very day on which its order was asked for. */
export const isKeptUntilOrdered = (cart: ShopifyCart): boolean =>
  isRequestedToday(cart) || (!!cart.updatedAt && wholeDays(cart.updatedAt, new Date()) < MOST_DAYS_UNREAD);

/** Who knows of another payment for the cart says no: the order can then be that one's, and hold less. */
export const mayBePaidOtherwise = (cart: ShopifyCart): boolean => !applyFilters('cart-ordered-if-gone', true, cart);

export const isOrderedIfGone = (cart: ShopifyCart): boolean =>
  isInCheckout(cart) && isKeptUntilOrdered(cart) && !mayBePaidOtherwise(cart);
