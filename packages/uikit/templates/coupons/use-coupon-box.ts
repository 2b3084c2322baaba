/*
 * Holds the state and the cart changes behind the coupon box. `useShopifyCoupon` derives the
 * starting state from the cart's discounts, and `useCouponBox` adds applying, removing and the
 * automatic first code. Both changes go out as actions, and their answers are stored in the page
 * value `cartResponse`. Effects then follow the cart's data, so the field and the mark also track
 * changes made elsewhere. The ref `mayApplyItself` ensures that the automatic code is tried at
 * most once per mount.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import type {CouponResult} from '#/commerce/coupons/apply-coupon';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import {asList} from '#/corvana-core/templates/values';
import type {CoreDispatch, OnAction} from '#/corvana-core/types';
import {TRY_AGAIN, tell} from '#/corvana-screens/actions/tell';
import {usePageInFront} from '#/corvana-screens/navigation/page-in-front';
import {t} from '#/corvana-screens/texts/translations';
import {hideKeyboard} from '#/platform/input';
import {useSpinner} from '../../buttons/use-spinner';

interface CodeApplication {
  __typename?: string;
  code?: string;
  applicable?: boolean;
  value?: {percentage?: number | string};
}

export interface CouponBoxAttributes {
  /** The cart's discount applications, each under `node`. */
  couponDiscounted?: unknown;
  defaultEditMode?: unknown;
  /** The box applies `autoApplyCoupon` by itself, once, while this count is 0. */
  couponDiscountedLength?: number | string;
  autoApplyCoupon?: string;
  enableAutoApplyCoupon?: unknown;
  gobackAfterApply?: unknown;
}

export interface BoxProps<Attributes> {
  attributes: Attributes;
  onAction?: OnAction;
  pageDispatch?: CoreDispatch;
}

/** A list of another shape, such as the newer cart's codes, holds none. */
export function getDiscountCodeApplication(list: unknown): CodeApplication | undefined {
  // An entry without a node ends the search and yields undefined: `[{code: 'A'}]` holds no
  // application here. Entries with a node of another type are passed over.
  return asList<{node?: CodeApplication} | null>(list).find(
    (entry) => !entry?.node || entry.node.__typename === 'DiscountCodeApplication',
  )?.node;
}

export function useShopifyCoupon({couponDiscounted, defaultEditMode}: CouponBoxAttributes) {
  const discountCodeApplication = getDiscountCodeApplication(couponDiscounted);
  // These are starting values only; later changes of the cart reach the field through
  // `followCart`.
  const [input, setInput] = useState(Boolean(discountCodeApplication?.applicable || defaultEditMode));
  const [coupon, setCoupon] = useState(discountCodeApplication?.code ?? '');
  return {couponDiscounted, input, setInput, coupon, setCoupon, discountCodeApplication};
}

/** What the coupon box holds, and its two changes of the cart. */
export function useCouponBox({attributes, onAction, pageDispatch}: BoxProps<CouponBoxAttributes>) {
  const {autoApplyCoupon, enableAutoApplyCoupon, couponDiscountedLength} = attributes;
  const held = useShopifyCoupon(attributes);
  const {applicable, code} = held.discountCodeApplication ?? {};
  const [isMarked, setMarked] = useState(false);
  const [isRunning, run] = useSpinner('A change of the coupon');
  const isPageApplying = usePageValue((state) => Boolean(state.couponApplying));
  const isInFront = usePageInFront();
  const mayApplyItself = useRef(true);
  const keep = (value: unknown) => pageDispatch?.({type: 'set_value', name: 'cartResponse', value});

  const apply = (coupon: string) =>
    run(async () => {
      hideKeyboard();
      const result = (await onAction?.({action: 'APPLY_COUPON', params: {coupon}})) as CouponResult | undefined;
      // A refusal can be an object too, so the presence of `cart` decides whether the code was
      // applied.
      const isApplied = Boolean(result && 'cart' in result);
      // The action tells of a refusal itself.
      if (!result) tell(onAction, t('Coupon not applicable'));
      // Stored for a refusal as well, not just for a success.
      keep(result);
      setMarked(isApplied);
      // Asked after the wait, since the shopper may have opened another page meanwhile, and going
      // back would then close that one.
      if (isApplied && attributes.gobackAfterApply && isInFront()) onAction?.({action: 'GO_BACK'});
    });

  const remove = () =>
    run(async () => {
      const removing = onAction?.({action: 'REMOVE_COUPON', params: {coupon: code}});
      // A rejection is logged and becomes undefined, so it takes the same path as an empty answer:
      // a message, with `cartResponse` left alone.
      const result = await removing?.catch((error: unknown) => console.error('The coupon was not removed:', error));
      setMarked(false);
      if (!result) return tell(onAction, t(TRY_AGAIN));
      keep(result);
      mayApplyItself.current = false;
    });

  // An effect event reads the newest attributes and handlers without making them triggers; only
  // the three values listed below rerun it.
  const followCart = useEffectEvent(() => {
    const isSwitchedOn = isLooselyTrue(enableAutoApplyCoupon) || enableAutoApplyCoupon === 'true';
    // A count of '0' or 0 gives 0 and passes, '1' does not, and a missing count gives NaN, which
    // fails the comparison.
    if (mayApplyItself.current && autoApplyCoupon && isSwitchedOn && Number.parseFloat(String(couponDiscountedLength)) < 1) {
      // Cleared before the request starts, so a rerun during the wait cannot send the code a
      // second time.
      mayApplyItself.current = false;
      held.setCoupon(autoApplyCoupon);
      apply(autoApplyCoupon);
    }
    if (!applicable) return;
    // Once the cart has held an applicable code, the automatic one is retired; otherwise it would
    // return as soon as a removal brought the count back to 0.
    mayApplyItself.current = false;
    held.setCoupon(code ?? '');
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what it follows of the cart
  useEffect(() => followCart(), [applicable, code, couponDiscountedLength]);

  // The code may also be taken off by another block, or stop fitting the cart.
  useEffect(() => setMarked(Boolean(applicable)), [applicable]);

  // Busy also while the page value `couponApplying` is set, so the box shows as loading during a
  // change started outside it.
  return {...held, isMarked, isBusy: isRunning || isPageApplying, apply, remove};
}
