import type {ActionHandler} from '#/corvana-core/types';
import {shopifyAddressActions} from '../addresses/address-book-actions';
import {cartAddressActions} from '../addresses/cart-address-actions';
import {checkoutActions} from '../checkout/actions';
import {couponActions} from '../coupons/actions';

/** What lies between a full cart and its order. */
export const shopifyCheckoutActions: Record<string, ActionHandler> = {
  ...shopifyAddressActions,
  ...cartAddressActions,
  ...couponActions,
  ...checkoutActions,
};
