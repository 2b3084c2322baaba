import type {CouponResult} from '#/commerce/coupons/apply-coupon';
import type {CartActionResult, LegacyCart, LegacyDiscountApplication} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {type DealSettings, getSettings} from './settings';

/** A cart also keeps codes that it cannot apply: those claim nothing. */
export function checkForDiscountCode(cart: LegacyCart | null | undefined, {appCoupon}: Partial<DealSettings>): boolean {
  if (!appCoupon) return false;
  // The store knows a code that is only for the app by a longer name.
  const names = [appCoupon, applyFilters('corvana-app-only-coupon', appCoupon)];
  const discounts: (LegacyDiscountApplication | undefined)[] = [
    ...(cart?.lineItems?.edges ?? []).flatMap(({node}) => node.discountAllocations ?? []).map((one) => one.discountApplication),
    ...(cart?.discountApplications?.edges ?? []).map(({node}) => node),
  ];
  return discounts.some((discount) => discount?.code && names.includes(discount.code) && discount.applicable !== false);
}

/** Claiming puts the product into the cart, and then the deal's code. */
export function useClaim(addToCart: () => Promise<CartActionResult | undefined>, onAction: OnAction) {
  const claimed = useAppStorage((state) => checkForDiscountCode(state.checkout as LegacyCart | null, getSettings()));
  const [loading, run] = useBusy();

  async function addAndApply() {
    const added = await addToCart();
    if (added?.status !== 'success') return added?.message && tell(onAction, added.message);
    const params = {coupon: getSettings().appCoupon, updateCartPageStateRequired: false};
    // The action itself tells of a refused code.
    const applied = (await onAction({action: 'APPLY_COUPON', params})) as CouponResult | undefined;
    if (applied && 'cart' in applied) await tell(onAction, 'Successfully offer claimed');
  }

  async function claim(): Promise<void> {
    try {
      await addAndApply();
    } catch (error) {
      console.error('The deal was not claimed:', error);
      await tell(onAction, SOMETHING_WENT_WRONG);
    }
  }

  return {claimed, loading, claim: () => run(claim)};
}
