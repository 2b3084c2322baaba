/** What the backend suggests to a shopper with this cart: the next coupon to reach, else the best one reached. */
import {useEffect, useRef, useState} from 'react';
import type {LegacyCart} from '#/commerce/types';
import {useIsFocused} from '#/platform/navigation';
import {useRenewal} from '#/platform/query/use-renewal';
import {useTimer} from '#/platform/time';
import {askBackend} from '../../backend/client';
import {cartFacts} from '../../coupons/cart-facts';
import {getSettings} from '../../settings/settings';
import {usePreviousCartAmountStore, useViewCartApiVariables} from '../../stores/stores';
import {linesOf, totalCartLineHelper} from '../figures';

export interface ViewCartCouponsReply {
  disabledCouponLength?: number;
  couponDisplayCount?: number;
  /** Still locked; `reqAmt` is what the cart lacks for it. */
  disabledCoupons?: {saveAppText?: string; reqAmt?: number}[];
  activeCoupons?: {saveAppText?: string}[];
}

const WINDOW = 5000;
const UNLOCK_MS = 1000;

function fetchCoupons(cart: LegacyCart | null) {
  const {disabledCouponLength, couponDisplayCount} = useViewCartApiVariables.getState();
  const facts = cartFacts(cart);
  const lines = linesOf(cart);
  const body = {
    disabledCouponLength: disabledCouponLength ?? 0,
    couponDisplayCount: couponDisplayCount ?? 0,
    ...facts,
    sku: facts.sku.map((sku) => sku ?? ''),
    AOV: facts.AOV ?? 0,
    line_items: facts.line_items.map((item, place) => ({...item, brands: lines[place]?.variant?.product?.vendor ?? ''})),
  };
  return askBackend<ViewCartCouponsReply | null>('POST', '/offers/v1/viewcart-coupons-app', {body});
}

/** The second part is the one to stress. Nothing for a coupon without a text. */
export function nudgeParts({disabledCoupons, activeCoupons}: ViewCartCouponsReply): string[] | undefined {
  if (disabledCoupons?.length) return disabledCoupons[0]?.saveAppText?.split(/<\/?b>/);
  if (disabledCoupons && activeCoupons?.length) return [activeCoupons[0]?.saveAppText ?? ''];
  return ['Add products to unlock free delivery'];
}

/** Runs for a value at once, then at most once a window, with the value of that moment. */
function useThrottled<Value>(value: Value, run: (value: Value) => void): void {
  const after = useTimer();
  const state = useRef({isOpen: false, waiting: undefined as (() => void) | undefined}).current;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another value is a reason to run
  useEffect(() => {
    function runWaiting() {
      const {waiting} = state;
      Object.assign(state, {isOpen: Boolean(waiting), waiting: undefined});
      if (!waiting) return;
      waiting();
      after(WINDOW, runWaiting);
    }
    state.waiting = () => run(value);
    if (!state.isOpen) runWaiting();
  }, [value]);
}

function keepCounters({disabledCouponLength = 0, couponDisplayCount = 0}: ViewCartCouponsReply): void {
  useViewCartApiVariables.setState({disabledCouponLength, couponDisplayCount});
}

export function useNudges(cart: LegacyCart | null) {
  const [nudge, setNudge] = useState<{reply: ViewCartCouponsReply; parts: string[]}>();
  const [saved, setSaved] = useState(0);
  const newest = useRef(0);

  async function ask(asked: LegacyCart | null, keepsLast = false): Promise<void> {
    const mine = ++newest.current;
    const answer = await fetchCoupons(asked).catch((error) => {
      if (keepsLast) throw error;
      console.error('Error fetching coupons:', error);
    });
    if (mine !== newest.current) return;
    const reply = answer?.data ?? {};
    if (answer) void totalCartLineHelper({setDiscountPrice: setSaved, cart: asked, settings: getSettings()});
    if (answer?.status === 200) keepCounters(linesOf(asked).length > 0 ? reply : {});
    const parts = nudgeParts(reply);
    if (!parts) console.error('Error fetching coupons:', new Error('A locked coupon has no text'));
    setNudge((shown) => ({reply, parts: parts ?? shown?.parts ?? []}));
  }
  useThrottled(cart, ask);
  // Coupons begin and end overnight.
  useRenewal(() => ask(cart, true));

  return {nudge, saved};
}

/**
 * True for a second when the total has risen by what the next coupon lacked. All bars share the total that is remembered, and
 * only the one in front writes it: covered bars keep older totals, and would wake each other with them without end.
 */
export function useUnlock(totalAmount: number, reply: ViewCartCouponsReply | undefined): boolean {
  const previous = usePreviousCartAmountStore(({previousCartAmount}) => previousCartAmount);
  const required = usePreviousCartAmountStore(({requiredAmountToUnlockCoupon}) => requiredAmountToUnlockCoupon);
  const [isUnlocking, setIsUnlocking] = useState(false);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront || totalAmount === previous) return;
    const unlocks = totalAmount - previous >= required;
    if (unlocks) setIsUnlocking(true);
    // Outlives the bar: the next page's bar starts from this total.
    setTimeout(() => {
      if (unlocks) setIsUnlocking(false);
      const requiredAmountToUnlockCoupon = reply?.disabledCoupons?.[0]?.reqAmt ?? 0;
      usePreviousCartAmountStore.setState({previousCartAmount: totalAmount, requiredAmountToUnlockCoupon});
    }, UNLOCK_MS);
  }, [isInFront, totalAmount, previous, required, reply]);
  return isUnlocking;
}
