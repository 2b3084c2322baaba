import {useEffect, useMemo, useReducer, useRef, useState} from 'react';
import {getDiscountCodeApplication} from '#/commerce/coupons/applied';
import type {LegacyCart} from '#/commerce/types';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import {getUser, useUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {osName} from '#/platform/device';
import {useIsFocused} from '#/platform/navigation';
import {useIsRetry, useRetries} from '#/platform/query/use-retries';
import {cartFigures} from '../../cart/figures';
import {getSettings} from '../../settings/settings';
import {ask} from '../backend';
import {builtInMethods, judgedFor, type PaymentMethod, selectMethod} from '../methods';
import type {Answer, Asked} from './next-step';

/** So often an empty list is asked for in all. */
const MOST_ASKINGS = 3;

interface MethodsReply {
  methods?: PaymentMethod[] | null;
  isSinglePayment?: boolean;
}

/** The shopper who waits for a coupon's methods can then ask again. What comes later still counts, also when they have done so. */
const PATIENCE = 20_000;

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

export interface PaymentMethods extends Asked {
  methods: PaymentMethod[];
  /** False: the coupon holds only for these methods. */
  isSinglePayment: boolean;
  couponTitle: string;
  /** Takes the coupon off, and opens the sheet with the methods that there are without it. */
  clearCoupon(): Promise<void>;
}

interface Offer {
  methods: PaymentMethod[];
  isSinglePayment: boolean;
  /** The amount that it was made for. */
  payable?: number;
}

/** Without a usable answer the list stays, as far as it holds for what the cart costs at the moment. */
function useOffer(cart: LegacyCart, couponTitle: string) {
  const page = usePageStateApi();
  const {user} = useUser();
  const [offered, setOffered] = useState<Offer>(() => ({methods: builtInMethods(), isSinglePayment: true}));
  const [answeredFor, setAnsweredFor] = useState('');
  const [hasFailed, setHasFailed] = useState(false);
  const [askings, askAgain] = useReducer((count: number) => count + 1, 0);
  const [retries, watch] = useRetries();
  const isRetry = useIsRetry(retries);
  const {payable} = cartFigures(cart);
  const canAsk = Boolean(user && cart.id) && Number.isFinite(payable);
  const question = JSON.stringify([canAsk, user?.id, payable, couponTitle]);
  const latest = useRef({question, asking: 0, answered: 0});

  // biome-ignore lint/correctness/useExhaustiveDependencies: of the cart, only its worth and its coupon decide
  useEffect(() => {
    let isNewest = true;
    const asking = latest.current.asking + 1;
    latest.current = {...latest.current, question, asking};
    if (!isRetry()) setHasFailed(false);
    const limit = setTimeout(setHasFailed, PATIENCE, true);

    function take(reply: MethodsReply | undefined): void {
      if (latest.current.question !== question || latest.current.answered > asking) return;
      latest.current.answered = asking;
      page.getState().setPageStateVar('PaymentMethodLoading', false);
      setAnsweredFor(couponTitle);
      if (!reply) return;
      const methods = reply.methods ?? builtInMethods(Number(cart.totalPrice?.amount));
      setOffered({methods, isSinglePayment: Boolean(reply.isSinglePayment), payable});
    }
    function fail(error: unknown): void {
      console.warn('The payment methods are not known:', error);
      if (isNewest) setHasFailed(true);
    }
    const asked = canAsk ? watch(fetchPaymentMethods(cart)).then(take).catch(fail) : Promise.resolve();
    void asked.then(() => {
      if (!isNewest) return;
      clearTimeout(limit);
      page.getState().setPageStateVar('PaymentMethodLoading', false);
    });
    return () => {
      isNewest = false;
      clearTimeout(limit);
    };
  }, [question, askings, retries]);

  const methods = useMemo(
    () => (offered.payable === payable ? offered.methods : judgedFor(payable, offered.methods)),
    [offered, payable],
  );
  const isKnown = couponTitle === '' || answeredFor === couponTitle;
  const answer: Answer = isKnown ? 'known' : hasFailed ? 'missing' : 'awaited';
  return {methods, isSinglePayment: offered.isSinglePayment, answer, askAgain};
}

export function usePaymentMethods(cart: LegacyCart, onAction: OnAction): PaymentMethods {
  const page = usePageStateApi();
  const couponTitle = couponOf(cart);
  const offer = useOffer(cart, couponTitle);

  // The choice is the same for all cart pages.
  const isFocused = useIsFocused();
  useEffect(() => {
    const [only, ...others] = offer.methods;
    if (isFocused && only && others.length === 0) selectMethod(only.methodName);
  }, [offer.methods, isFocused]);

  async function clearCoupon(): Promise<void> {
    const {setPageState} = page.getState();
    setPageState({PaymentMethodLoading: true, ...(osName() !== 'android' && {isPaymentDrawerVisible: false})});
    const changed = await onAction({action: 'REMOVE_COUPON', params: {coupon: couponTitle}}).catch((error) =>
      console.error('The coupon was not taken off:', error),
    );
    // An answer about the cart with its coupon may have come meanwhile.
    setPageState({isPaymentDrawerVisible: true, PaymentMethodLoading: true});
    offer.askAgain();
    if (!changed) await tell(handleAction, SOMETHING_WENT_WRONG);
  }

  return {...offer, couponTitle, clearCoupon};
}
