/** What a coupon of the shop's list asks of a cart, and what it would give. */
import {wholeNumber} from '#/corvana-core/settings/readings';
import {roundHalfUp} from '../money/amounts';
import type {CouponListItem, LegacyCartLineItem} from '../types';

type Amount = number | string | null | undefined;

const decimal = (amount: Amount) => Number.parseFloat(String(amount));

/** What the lines cost that carry one of the coupon's tags; null for a coupon that counts the whole cart. */
export function calculateUpdatedCartSubTotal({
  lineItems,
  coupon,
}: {
  lineItems?: LegacyCartLineItem[];
  coupon?: CouponListItem | null;
  cartSubTotalAmount?: Amount;
}): number | null {
  if (!coupon?.calculation_based_on_tags) return null;
  const tags = new Set(((coupon.product_tags ?? []) as {value?: string}[]).map(({value}) => value));
  const counting = (lineItems ?? []).filter(({node}) => node.variant.product?.tags?.some((tag) => tags.has(tag)));
  return counting.reduce((sum, {node}) => sum + (decimal(node.variant.price?.amount) || 0) * node.quantity, 0);
}

/** How far the cart is from what the coupon asks for; 0 or less when it has that. */
export function getMinimumPurchaseRequirementAmount({
  requirementType,
  subtotal,
  cartQuantity,
  requirementValue = 0,
}: {
  requirementType?: string;
  subtotal?: Amount;
  cartQuantity?: Amount;
  requirementValue?: Amount;
}): number {
  if (requirementType === 'cart_value') return decimal(requirementValue) - decimal(subtotal);
  if (requirementType === 'num_items' || requirementType === 'cart_quantity') {
    return decimal(requirementValue) - decimal(cartQuantity);
  }
  return 0;
}

/** A fixed discount comes back as the coupon has it. */
export function getSavingsValue<Value extends Amount>({
  discountType,
  discountValue,
  subtotal,
  maxDiscountValue,
}: {
  discountType?: string;
  discountValue: Value;
  subtotal?: Amount;
  maxDiscountValue?: Amount;
}): Value | number {
  if (discountType === 'fixed') return discountValue;
  if (discountType !== 'percentage') return 0;
  const savings = roundHalfUp((decimal(subtotal) * decimal(discountValue)) / 100);
  const most = wholeNumber(maxDiscountValue, 0);
  return most !== 0 && savings > most ? most : savings;
}
