/*
 * Gives coupon blocks the applied discount, the offered coupons and the actions that change them.
 * useDiscount reads the cart, useCoupons loads and sorts the offers for its worth and size, and
 * useCouponActions sends actions through onAction. Loading flags and messages belong to each
 * caller, whereas the flags for the list and the success message live in the page state and so
 * reach every block of the page.
 */
import {useMemo, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {osName} from '#/platform/device';
import {toolkit} from '#/platform/script';
import {pause} from '#/platform/time';
import {useCart} from '../cart-page/use-cart';
import {getAutomaticDiscountApplication, getDiscountCodeApplication} from './applied';
import type {CouponResult} from './apply-coupon';
import {type CouponCart, sortDiscountCode} from './judge';
import {offeredCoupons} from './offered-coupons';

/**
 * Exported because the code field compares the message with it to tell a failure from a success.
 */
export const APPLY_FAILED = 'Something went wrong!';

/** iOS needs so long to take one modal away before it shows the next. */
const BETWEEN_MODALS = 500;

/** The offered coupons in the shop's order; an answer about an earlier cart does not count. */
function useCoupons({cartSubTotalAmount, cartTotalQuantity, lineItems}: CouponCart) {
  // The store object is also the key under which offeredCoupons shares a load between the blocks
  // of a page.
  const page = usePageStateApi();
  // Other lines of the same worth and number change no verdict.
  const {lastAnswer, error} = useAnswer(
    [cartSubTotalAmount, cartTotalQuantity],
    () => offeredCoupons(page, {cartSubTotalAmount, cartTotalQuantity, lineItems}),
    'The coupons could not be listed:',
  );
  // The memo runs the sorting plugin once for each answer and keeps the same array between
  // renders. Loading ends with an error as well, leaving an empty list.
  return {
    couponsList: useMemo(() => sortDiscountCode(lastAnswer ?? []), [lastAnswer]),
    couponsListLoading: !lastAnswer && !error,
  };
}

function useCouponActions(onAction: OnAction) {
  const page = usePageStateApi();
  // Kept in one object so that the flag and the message change together.
  const [applying, setApplying] = useState({isRunning: false, message: ''});
  const [isRemoving, setIsRemoving] = useState(false);
  const setPageVar = (name: string, value: boolean) => page.getState().setPageStateVar(name, value);
  const setSuccessMessage = () => setPageVar('canShowSuccessMessage', true);

  // The codes come as a function so that building them happens inside the try. Trimming an
  // undefined code then ends in APPLY_FAILED instead of a rejected promise.
  async function apply(codes: () => AnyRecord, extraParams: AnyRecord): Promise<CouponResult | undefined> {
    setApplying({isRunning: true, message: ''});
    try {
      const result = (await onAction({action: 'APPLY_COUPON', params: {...codes(), ...extraParams}})) as CouponResult;
      // A refusal is a result with a truthy error, so {error: undefined} still counts as applied.
      // A result that is no object makes `in` throw and is handled as a failure.
      const isApplied = !('error' in result && result.error);
      if (isApplied) {
        setPageVar('applyCouponModalVisible', false);
        // The list must be told to close before this wait and the success flag set after it. The
        // loading flag stays on meanwhile.
        if (osName() === 'ios') await pause(BETWEEN_MODALS);
        setSuccessMessage();
      }
      // A refusal clears the message, and the caller gets the reason in the result.
      setApplying({isRunning: false, message: isApplied ? 'Coupon Applied Successfully' : ''});
      return result;
    } catch (error) {
      console.error('coupon input error', error);
      setApplying({isRunning: false, message: APPLY_FAILED});
      return undefined;
    }
  }

  // Unlike apply, this lets a rejection through to the caller; the finally resets the flag either
  // way.
  async function onRemoveCoupon(coupon?: string): Promise<unknown> {
    setIsRemoving(true);
    try {
      return await onAction({action: 'REMOVE_COUPON', params: {coupon}});
    } finally {
      setIsRemoving(false);
    }
  }

  return {
    couponMessage: applying.message,
    isCouponApplyingLoading: applying.isRunning,
    isCouponRemovingLoading: isRemoving,
    /** A field that nobody has typed in has no text at all. */
    onApplyCoupon: (code: string | undefined, extraParams: AnyRecord = {}) => apply(() => ({coupon: code!.trim()}), extraParams),
    // These codes are sent as given, without trimming.
    onApplyCouponList: (couponList: string[], extraParams: AnyRecord = {}) => apply(() => ({couponList}), extraParams),
    onRemoveCoupon,
    // Returns nothing to wait for, so a failure has to be caught and logged here.
    openCouponList() {
      onAction({action: 'OPEN_CART_COUPON_LIST'}).catch((error) => console.error('The coupons did not open:', error));
    },
    setSuccessMessage,
    dissmissSuccessMessage: () => setPageVar('canShowSuccessMessage', false),
  };
}

/** The coupons of the cart that the page shows: which one applies, which ones the shop offers, and how they are changed. */
export function useDiscount({onAction}: {onAction: OnAction}) {
  const {cart, lineItems, cartSubTotalAmount, totalQuantity: cartTotalQuantity} = useCart({onAction});
  const canShowSuccessMessage = usePageState((state) => Boolean(state.canShowSuccessMessage));
  const appliedDiscountCodeItem = getDiscountCodeApplication(cart);
  const appliedAutomaticDiscountItem = getAutomaticDiscountApplication(cart, lineItems);
  // Empty when no code applies, and the display filter is then called with the empty title.
  const couponTitle = appliedDiscountCodeItem?.code ?? '';
  return {
    couponTitle,
    couponTitleDisplay: applyFilters('corvana-coupon-title-display', couponTitle),
    hasCouponApplied: !toolkit.isEmpty(appliedDiscountCodeItem),
    appliedDiscountCodeItem,
    appliedAutomaticDiscountItem,
    hasAutomaticDiscountApplied: !toolkit.isEmpty(appliedAutomaticDiscountItem),
    ...useCoupons({cartSubTotalAmount, cartTotalQuantity, lineItems}),
    ...useCouponActions(onAction),
    canShowSuccessMessage,
    cartSubTotalAmount,
    cartTotalQuantity,
  };
}
