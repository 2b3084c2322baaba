/** Whether a cart has what a coupon asks for, and which coupons come first. */
import {getMinimumPurchaseRequirementAmount} from '#/commerce/cart-page/coupon-amounts';
import type {CouponCart} from '#/commerce/coupons/judge';
import {roundHalfUp} from '#/commerce/money/amounts';
import {currencyHelper} from '#/commerce/money/price';
import type {CouponListItem} from '#/commerce/types';
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import {renderText} from '../setting-text';

type Verdict = {valid?: boolean; message?: string | false};

interface Judged extends CouponCart {
  coupon: CouponListItem & {
    purchase_requirements?: string;
    minimum_purchase_requirements_value?: string;
    inactive_message?: string;
  };
}

/** Makes a rule of a function that tells why a coupon does not hold, and nothing when it does. The first refusal stays. */
const rule =
  (refusalOf: (judged: Judged) => string | undefined) =>
  (verdict: Verdict | undefined, judged: Judged): Verdict => {
    const {valid = true, message} = verdict ?? {};
    const refusal = valid ? refusalOf(judged) : undefined;
    return refusal === undefined ? {valid, message: message || ''} : {valid: false, message: refusal};
  };

export function getMinimumPurchaseRequirementMessage({
  coupon,
  cartSubTotalAmount,
  cartTotalQuantity,
  lineItems,
}: Judged): string | undefined {
  const {
    purchase_requirements: requirementType,
    minimum_purchase_requirements_value: requirementValue,
    inactive_message,
  } = coupon;
  const cart = {subtotal: cartSubTotalAmount, cartQuantity: cartTotalQuantity};
  const requiredValue = roundHalfUp(getMinimumPurchaseRequirementAmount({requirementType, requirementValue, ...cart}), 2);
  if (!(requiredValue > 0)) return undefined;
  if (inactive_message) return renderText(inactive_message, {requiredValue, requirementType});
  if (requirementType === 'cart_value') {
    return `Add ${currencyHelper(requiredValue, lineItems?.[0]?.node.variant.price?.currencyCode)} for this discount`;
  }
  return requirementType === 'num_items' ? `Add ${requiredValue} more products for this discount` : '';
}

/** Each of the tags must be on some line, not all on the same. */
export function getTagRequirementMessage({coupon, lineItems}: Judged): string | undefined {
  if (!lineItems?.length) return undefined;
  const tags = new Set<unknown>(lineItems.flatMap(({node}) => node.variant.product?.tags ?? []));
  if (asList<{value?: string}>(coupon.product_tags).every(({value}) => tags.has(value))) return undefined;
  return textOr(coupon.inactive_message, 'Current cart items does not qualify for this discount');
}

export const checkCouponMinimumPurchaseRequirement = rule(getMinimumPurchaseRequirementMessage);
export const checkCouponTagRequirement = rule(getTagRequirementMessage);

/** Those that hold first, and among equals the one that saves more. */
export function sortCoupons({couponList, sortMethod}: {couponList: CouponListItem[]; sortMethod: unknown}): CouponListItem[] {
  if (sortMethod !== 'discountValue') return couponList;
  const holds = ({isValid}: CouponListItem) => Number(Boolean(isValid));
  const saves = ({calculatedSavingsValue}: CouponListItem) => wholeNumber(calculatedSavingsValue);
  return couponList.sort((one, other) => holds(other) - holds(one) || saves(other) - saves(one) || 0);
}
