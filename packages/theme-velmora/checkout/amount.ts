import {roundHalfUp} from '#/commerce/money/amounts';
import type {LegacyCart} from '#/commerce/types';
import {cartFigures} from '../cart/figures';
import {totalUpdatedPrice} from '../stores/stores';

/** What the shopper is asked to pay: the header, the button and the gateway all take this figure. */
export function useAmountToPay(cart: LegacyCart): number {
  const fees = totalUpdatedPrice((state) => state.totalVariousFees);
  return roundHalfUp(cartFigures(cart).payable + fees, 2);
}
