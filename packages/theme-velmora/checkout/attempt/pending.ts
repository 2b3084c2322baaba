/**
 * What the device knows of an order from the moment that money can move until the bought lines have left the cart. With it
 * the order comes about as it was asked for, whatever has become of the app, the cart or the sign-in. It holds an address
 * and the key of a cart: never log it.
 */

import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import type {PaymentSuccess} from '#/platform/payment';
import type {CreatedOrder} from '../backend';
import {type CategoryTotals, categoryTotals} from '../events';

export interface PendingOrder {
  /** None for payment on delivery. */
  gatewayOrderId?: string;
  cart: LegacyCart;
  totals: CategoryTotals;
  customerId?: string;
  startedAt: number;
  /** The gateway has said that the money is taken. */
  reply?: PaymentSuccess;
  /** Since then the backend has said once that there is no order. */
  wasDenied?: boolean;
  /** It exists; only the app's own steps are left. */
  order?: CreatedOrder;
}

const NO_TOTALS: CategoryTotals = {briskoValue: 0, pharmacyValue: 0, nonFoodValue: 0};

export const newPendingOrder = (cart: LegacyCart, gatewayOrderId?: string): PendingOrder => ({
  gatewayOrderId,
  cart,
  totals: categoryTotals(cart),
  customerId: getUser()?.id,
  startedAt: Date.now(),
});

export function keepPending(pending: PendingOrder): PendingOrder {
  const isOpen = !pending.order;
  appStorageApi().setState({
    pendingOrder: pending,
    currentRazorpayOrderId: isOpen ? pending.gatewayOrderId : null,
    ...(isOpen ? pending.totals : NO_TOTALS),
  });
  return pending;
}

export function dropPending(): void {
  appStorageApi().setState({pendingOrder: null, currentRazorpayOrderId: null, ...NO_TOTALS});
}

export function pendingOrder(): PendingOrder | undefined {
  const stored = appStorageApi().getState();
  const record = stored.pendingOrder as PendingOrder | null | undefined;
  const id = stored.currentRazorpayOrderId as string | null | undefined;
  if (record?.order || (id && record?.gatewayOrderId === id)) return record;
  if (!id) return undefined;
  // Only the id was kept: the stored cart is all there is to go by.
  const total = (name: keyof CategoryTotals) => Number(stored[name]) || 0;
  const totals = {briskoValue: total('briskoValue'), pharmacyValue: total('pharmacyValue'), nonFoodValue: total('nonFoodValue')};
  return {...newPendingOrder(shopifyCartToLegacyCart(getCart()), id), totals};
}

/** Somebody else's order is settled in silence: whoever holds the phone now learns nothing of it. */
export const isOwn = ({customerId}: PendingOrder): boolean => customerId === getUser()?.id;
