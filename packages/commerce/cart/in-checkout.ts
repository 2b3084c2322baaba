/** The store gives up a young cart only for an order. So one that was sent to a checkout and is gone has been bought. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {wholeDays} from '#/platform/time';
import type {ShopifyCart} from '../types';

/** The store may forget a cart that has not changed for longer. */
export const MOST_DAYS_UNREAD = 8;

export function rememberCheckout(cart: ShopifyCart | null | undefined): void {
  if (cart) appStorageApi().setState({cart_in_checkout: cart.id});
}

export function forgetCheckout(): void {
  appStorageApi().setState({cart_in_checkout: null});
}

export const isInCheckout = ({id}: {id?: string}): boolean => appStorageApi().getState().cart_in_checkout === id;

/** The store gives up such a cart only for an order. */
export const isYoung = ({updatedAt}: ShopifyCart): boolean => !!updatedAt && wholeDays(updatedAt, new Date()) < MOST_DAYS_UNREAD;

/** Who knows of another payment for the cart says no: the order can then be that one's, and hold less. */
export const mayBePaidOtherwise = (cart: ShopifyCart): boolean => !applyFilters('cart-ordered-if-gone', true, cart);

export const isOrderedIfGone = (cart: ShopifyCart): boolean => isInCheckout(cart) && isYoung(cart) && !mayBePaidOtherwise(cart);
