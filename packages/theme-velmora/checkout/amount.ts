import {roundHalfUp} from '#/commerce/money/amounts';
import type {LegacyCart} from '#/commerce/types';
import {cartFigures} from '../cart/figures';
import {totalUpdatedPrice} from '../stores/stores';

/** What the shopper is asked to pay: the header, the button and the gateway all take this figure. */
export const amountToPay = (cart: LegacyCart, fees: number): number => roundHalfUp(cartFigures(cart).payable + fees, 2);

export function useAmountToPay(cart: LegacyCart): number {
  return amountToPay(
    cart,
    totalUpdatedPrice((state) => state.totalVariousFees),
  );
}
