import {useEffect, useRef} from 'react';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {useIsFocused} from '#/platform/navigation';
import {PAY_ON_DELIVERY} from '../../checkout/methods';
import {totalUpdatedPrice} from '../../stores/stores';
import {feesKey, fetchFees, forgetOtherFees, haveJustBeenTold, useOrderFees} from '../fees';
import {cartFigures} from '../figures';

/** The cart's figures with its fees. The checkout gets the same ones from here. */
export function useSummary(cart: LegacyCart) {
  const figures = cartFigures(cart);
  const {payable, roundedTotal, quantity} = figures;
  const paymentMethod = useAppStorage((state) => state.selectedPaymentMethod);
  // A cart page further down the stack can hold an older cart.
  const isFocused = useIsFocused();
  const request = feesKey(cart);

  // biome-ignore lint/correctness/useExhaustiveDependencies: later, the last answer stays until the next one is there
  useEffect(() => forgetOtherFees(cart), []);

  useEffect(() => {
    if (!isFocused) return;
    totalUpdatedPrice.getState().setTotalPriceUpdated(payable);
    appStorageApi().getState().setkeyValue('total_price_updated', roundedTotal);
  }, [isFocused, payable, roundedTotal]);

  const isNew = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a cart that is read again is a new record with the same fees
  useEffect(() => {
    const isTold = isNew.current && haveJustBeenTold(cart);
    isNew.current = false;
    if (isFocused && quantity > 0 && !isTold) void fetchFees(cart);
  }, [isFocused, request, quantity, paymentMethod]);

  return {
    ...figures,
    fees: useOrderFees(({reply}) => reply?.response),
    areFeesLoading: totalUpdatedPrice(({isVariousFeesLoading}) => isVariousFeesLoading),
    paysOnDelivery: paymentMethod === PAY_ON_DELIVERY,
  };
}
