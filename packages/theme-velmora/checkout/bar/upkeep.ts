/** What the bar looks after while it stands, so that the cart is fit for an order. */
import {useEffect, useRef} from 'react';
import {cartBuyerIdentityUpdate} from '#/commerce/cart/buyer';
import {currentToken} from '#/commerce/sign-in/renewal';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {getUser, useIsSignedIn, useUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {untilSeen} from '#/platform/app/in-front';
import {useIsFocused, useReturn} from '#/platform/navigation';
import {useIsMutating} from '#/platform/query';
import {pause} from '#/platform/time';
import {trackBoth} from '../../analytics/track';
import {feesKey, feesNow, fetchFees, useOrderFees} from '../../cart/fees';
import {linesOf} from '../../cart/figures';
import {useAttempt} from '../attempt/state';
import type {Asked} from './next-step';

/** A sign-in that began at the bar is counted once, when the cart opens after it. */
export function useSignUpEvent(): void {
  const {isLoggedin} = useUser();
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the bar first shows
  useEffect(() => {
    if (!isLoggedin) return;
    if (appStorageApi().getState().onboardingStartPage === 'Cart') trackBoth('sign_up', {source: 'Cart'});
    appStorageApi().setState({onboardingStartPage: null});
  }, []);
}

/**
 * A sign-in tells the store whose the cart is, and goes on when that fails. The bar would then ask a customer to log in who has
 * just done so: where the store does not answer, they can have it told again.
 */
export function useCustomerOnCart({id, email}: LegacyCart, show: () => void): Asked {
  const {isLoggedin} = useUser();
  const isSignedIn = useIsSignedIn();
  const isFocused = useIsFocused();
  const isUnknown = isSignedIn && isFocused && Boolean(id) && !email;
  const tell = async () => {
    const {email, phone} = getUser() ?? {};
    if (await cartBuyerIdentityUpdate({customerAccessToken: await currentToken(), email, phone})) show();
  };
  const {isLoading, askAgain} = useAnswer(isUnknown && {id}, tell, 'The store was not told whose the cart is:');
  const isKnown = isLoggedin && Boolean(email);
  return {answer: askAgain ? 'missing' : isKnown ? 'known' : isLoading ? 'awaited' : 'none', askAgain};
}

/**
 * A change of the cart that is on its way may still fail, and so may the look at what has become of it. The shopper learns that
 * before they can order. An attempt looks by itself.
 */
export function useIsCartChanging(): boolean {
  const requests = useIsMutating({predicate: ({options}) => /cart/i.test(String(options.mutationKey?.[0]))});
  const isPlacing = useAttempt((state) => state.isRunning);
  return requests > 0 && !isPlacing;
}

const FIRST_LOOK = 5000;
/** When the backend itself is down, it is asked from every open cart. */
const LONGEST_WAIT = 60_000;

/** A phone does not tell when its network is back. The button is free meanwhile: only an answer changes what stands there. */
async function fetchFeesWhenTold(cart: LegacyCart, isWanted: () => boolean): Promise<void> {
  for (let wait = FIRST_LOOK; ; wait = Math.min(1.5 * wait, LONGEST_WAIT)) {
    await pause(wait);
    await untilSeen();
    if (!isWanted()) return;
    if ((await feesNow(cart)) !== undefined && isWanted()) await fetchFees(cart);
  }
}

/**
 * The price summary asks for the fees, but under a long cart it is drawn only when the shopper scrolls to it. True until somebody
 * has asked.
 */
export function useFeesOf(cart: LegacyCart): boolean {
  const key = linesOf(cart).length > 0 ? feesKey(cart) : undefined;
  const isAsked = useOrderFees(({askedFor}) => askedFor === key);
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the cart
  useEffect(() => {
    if (!key || isAsked || !isFocused) return;
    const timer = setTimeout(() => useOrderFees.getState().askedFor !== key && fetchFees(cart));
    return () => clearTimeout(timer);
  }, [key, isAsked, isFocused]);
  const hasFailed = useOrderFees((fees) => fees.hasFailed);
  useReturn(key && hasFailed ? () => void fetchFees(cart) : undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key stands for the cart
  useEffect(() => {
    if (!key || !hasFailed || !isFocused) return;
    let isWanted = true;
    void fetchFeesWhenTold(cart, () => isWanted);
    return () => {
      isWanted = false;
    };
  }, [key, hasFailed, isFocused]);
  return key !== undefined && !isAsked;
}

/** A line whose product is gone has no price, and would hold up the order for good. */
export function useLinesWithoutVariantRemoved(cart: LegacyCart, onAction: OnAction): void {
  const tried = useRef(new Set<string>());
  useEffect(() => {
    for (const {id, variant} of linesOf(cart)) {
      if (variant?.price || tried.current.has(id)) continue;
      tried.current.add(id);
      const nothing = {node: {id: null}};
      const params = {lineItemId: String(id), product: nothing, variant: nothing, quantity: 0, updateCartPageStateRequired: true};
      onAction({action: 'UPDATE_CART_V2', params}).catch((error) => console.error('A line without a product stays:', error));
    }
  }, [cart, onAction]);
}
