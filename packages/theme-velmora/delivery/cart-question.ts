import type {LegacyCart} from '#/commerce/types';
import {linesOf} from '../cart/figures';

/** A cart as the delivery-promise service is asked about it. */
export const cartQuestion = (cart: LegacyCart) => ({
  sku: linesOf(cart)
    .map(({variant}) => variant?.sku)
    .join(','),
  quantity: linesOf(cart)
    .map(({quantity}) => quantity)
    .join(','),
});
