import type {ListedCoupon} from './sections';

/** What a coupon saves, or why it does not apply: the words before its amount, the amount, and those after it. */
export function saveLine(coupon: ListedCoupon, isUsable: boolean, usingAPI: boolean): string[] {
  if (!usingAPI)
    return isUsable ? ['Save ', `₹${coupon.calculatedSavingsValue ?? 0}`, ' on this order!'] : [coupon.validMessage || ''];
  if (!coupon.saveText) return [];
  // The service writes some amounts as "Rs.20"; every other price on the page has its sign.
  const text = (coupon.saveAppText ?? '').replaceAll(/Rs\.\s*(?=\d)/g, '₹');
  const amount = /₹\d+/.exec(text)?.[0];
  if (!amount) return [text];
  const [before = '', after = ''] = text.split(amount);
  return [`${before.trim()} `, amount, ` ${after.trim()}`];
}
