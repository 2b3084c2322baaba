import {useEffect, useReducer, useState} from 'react';
import {getDiscountCodeApplication} from '#/commerce/coupons/applied';
import type {LegacyCart} from '#/commerce/types';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {useRetries} from '#/corvana-core/state/use-retries';
import {getUser, useUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {osName} from '#/platform/device';
import {useIsFocused} from '#/platform/navigation';
import {cartFigures} from '../../cart/figures';
import {getSettings} from '../../settings/settings';
import {ask} from '../backend';
import {builtInMethods, type PaymentMethod, selectMethod} from '../methods';

/** So often an empty list is asked for in all. */
const MOST_ASKINGS = 3;

interface MethodsReply {
  methods?: PaymentMethod[] | null;
  isSinglePayment?: boolean;
}

const warn = (error: unknown) => void console.warn('The payment methods are not known:', error);

const couponOf = (cart: LegacyCart) => getDiscountCodeApplication(cart)?.code ?? '';

async function fetchPaymentMethods(cart: LegacyCart): Promise<MethodsReply | undefined> {
  const {CODMax, CODMin} = getSettings();
  const body = {
    lineItems: cart.lineItems?.edges,
    cId: getUser()?.id,
    CODMax,
    CODMin,
    AOV: cartFigures(cart).payable,
    couponTitle: couponOf(cart),
  };
  for (let asking = 1; asking <= MOST_ASKINGS; asking++) {
    const reply = await ask<MethodsReply>('/app/payment-method', {body});
    if (reply?.methods?.length !== 0) return reply;
  }
  return undefined;
}

export interface PaymentMethods {
  methods: PaymentMethod[];
  /** False: the coupon holds only for these methods. */
  isSinglePayment: boolean;
  couponTitle: string;
  /** Takes the coupon off, and opens the sheet with the methods that there are without it. */
  clearCoupon(): Promise<void>;
}

/** Without a usable answer the list stays as it is. */
export function usePaymentMethods(cart: LegacyCart, onAction: OnAction): PaymentMethods {
  const page = usePageStateApi();
  const {user} = useUser();
  const [offered, setOffered] = useState(() => ({methods: builtInMethods(), isSinglePayment: true}));
  const [removals, askAgain] = useReducer((count: number) => count + 1, 0);
  const [retries, watch] = useRetries();
  const {payable} = cartFigures(cart);
  const couponTitle = couponOf(cart);
  const canAsk = Boolean(user && cart.id) && Number.isFinite(payable);

  // biome-ignore lint/correctness/useExhaustiveDependencies: of the cart, only its worth and its coupon decide
  useEffect(() => {
    let isNewest = true;
    const answer = canAsk ? watch(fetchPaymentMethods(cart)).catch(warn) : Promise.resolve();
    void answer.then((reply) => {
      if (!isNewest) return;
      page.getState().setPageStateVar('PaymentMethodLoading', false);
      if (!reply) return;
      const methods = reply.methods ?? builtInMethods(Number(cart.totalPrice?.amount));
      setOffered({methods, isSinglePayment: Boolean(reply.isSinglePayment)});
    });
    return () => {
      isNewest = false;
    };
  }, [canAsk, payable, couponTitle, removals, retries]);

  // The choice is the same for all cart pages.
  const isFocused = useIsFocused();
  useEffect(() => {
    const [only, ...others] = offered.methods;
    if (isFocused && only && others.length === 0) selectMethod(only.methodName);
  }, [offered, isFocused]);

  async function clearCoupon(): Promise<void> {
    const {setPageState} = page.getState();
    setPageState({PaymentMethodLoading: true, ...(osName() !== 'android' && {isPaymentDrawerVisible: false})});
    const changed = await onAction({action: 'REMOVE_COUPON', params: {coupon: couponTitle}}).catch((error) =>
      console.error('The coupon was not taken off:', error),
    );
    // An answer about the cart with its coupon may have come meanwhile.
    setPageState({isPaymentDrawerVisible: true, PaymentMethodLoading: true});
    askAgain();
    if (!changed) await tell(handleAction, SOMETHING_WENT_WRONG);
  }

  return {...offered, couponTitle, clearCoupon};
}
