/*
 * Puts coupon codes on the cart and settles what follows from the store's answer. The wanted codes
 * are first passed through filters, then sent, and the returned cart decides: if one of them
 * applies, the page is refreshed and the coupon reported, otherwise the refusal is told and the
 * former codes are put back. The former codes have to be noted before the request, since the new
 * ones take their place.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {discountsOf} from '../cart/amounts';
import {cartDiscountCodesUpdate} from '../cart/buyer';
import {changeCartBy, getCheckoutFromResponse, updateCartHandler} from '../cart-changes/engine';
import type {LegacyCart, ShopifyCart} from '../types';
import {showStoredCart} from './show-cart';
import {followStandingCodes} from './standing-codes';

const NOT_VALID = 'Coupon is not valid for this cart';

export type CouponResult = {cart: ShopifyCart} | {error: string};

interface ApplyParams {
  coupon?: string;
  couponList?: string[];
  updateCartPageStateRequired?: boolean;
  goBackAfterApply?: boolean;
  /** False where the caller says itself what is wrong with the code. */
  tellsRefusal?: boolean;
  /** Where the code was entered. */
  referrer?: unknown;
}

/** The codes as the store knows them: plugins may hide a part of them from the shopper. */
function codesOf({coupon, couponList}: ApplyParams): {codes: string[]; isList: boolean} {
  const code = applyFilters('corvana-app-only-coupon', coupon);
  const list = asList<string>(applyFilters('corvana-app-only-coupon-list', asList<string>(couponList)));
  // A list wins over a single coupon. With neither, the codes are empty and nothing is sent.
  return {codes: list.length > 0 ? list : code ? [code] : [], isList: list.length > 0};
}

/** The cart with the codes in place of all others; nothing when it could not be changed. */
async function sendCodes({codes, isList}: ReturnType<typeof codesOf>, context: ActionContext) {
  if (codes.length === 0) return undefined;
  const setApplying = (value: boolean) => context.coreDispatch?.({type: 'SET_PAGE_VAR', name: 'couponApplying', value});
  setApplying(true);
  try {
    const result = isList
      ? await changeCartBy(() => cartDiscountCodesUpdate({discountCodeList: codes}), context)
      : await updateCartHandler({applyDiscountCode: codes[0]}, context);
    return getCheckoutFromResponse(result);
  } finally {
    // Runs after a failure too, or the page would go on showing that a coupon is being applied.
    setApplying(false);
  }
}

function report(cart: ShopifyCart, couponCode: string, {referrer}: ApplyParams, {appStorageState}: ActionContext): void {
  const event = {category: '', action: 'APPLY_COUPON', couponCode};
  emitEvent('cart.applycoupon', event);
  // Counts only what the reported code takes off; a code that is held without effect comes to 0.
  const discountValue = discountsOf(cart.discountAllocations?.filter(({code}) => code === couponCode));
  // This state was taken before the request, so its total is the one without the new codes.
  const before = appStorageState?.checkout as LegacyCart | null | undefined;
  const context = {
    cart,
    cartValueBeforeCoupon: before?.totalPrice?.amount,
    cartValueAfterCoupon: cart.estimatedCost?.totalAmount?.amount,
    ...(referrer ? {referrer} : {}),
  };
  analytics.track('cart.applycoupon', {...event, discountValue}, context);
}

/** Gives the cart these codes alone. A refusal is told, and leaves the discount that the shopper had. */
export async function applyCoupon({params}: Action, given: ActionContext): Promise<CouponResult> {
  const {updateCartPageStateRequired = true, ...asked} = (params ?? {}) as ApplyParams;
  const context = {...given, appStorageState: given.appStorageState ?? appStorageApi().getState()};
  // Asked before any waiting and called only at the end, so that the step back is left out once
  // another page is in front.
  const isInFront = pageInFront(given.navigationRoute);
  const wanted = codesOf(asked);
  const {codes} = wanted;
  // Must come before sendCodes, which overwrites the codes that a refusal has to restore.
  const former = followStandingCodes(codes);
  try {
    const cart = await sendCodes(wanted, context);
    // Holding a code is not enough, it must apply. For a list one that applies will do: SAVE10
    // with NOSUCH succeeds.
    if (!cart?.discountCodes?.some(({code, applicable}) => applicable && codes.includes(code))) {
      if (asked.tellsRefusal !== false) await tell(context.handleAction, NOT_VALID);
      const isAsBefore = await former.putBack(context);
      // Once the former discount is back, the page already shows the right cart. Only when that
      // failed does it need the stored one.
      if (!isAsBefore && updateCartPageStateRequired) showStoredCart(context);
      return {error: NOT_VALID};
    }
    if (updateCartPageStateRequired) showStoredCart(context);
    // There is a last code here, as the check above can only pass with at least one.
    report(cart, codes.at(-1)!, asked, context);
    if (asked.goBackAfterApply && isInFront()) await context.handleAction({action: 'GO_BACK'});
    return {cart};
  } finally {
    // Reached by success, refusal and error alike, so no note of former codes outlives its call.
    former.forget();
  }
}
