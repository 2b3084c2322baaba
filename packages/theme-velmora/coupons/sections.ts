import type {CouponListItem} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {CouponLists, PersonalizedCoupon} from './coupon';

/** A coupon of the offers service or of the cart engine's list: each has its own members only. */
export type ListedCoupon = Partial<PersonalizedCoupon> &
  Pick<CouponListItem, 'coupon' | 'description' | 'isValid' | 'validMessage' | 'calculatedSavingsValue'>;

export interface CouponSection {
  title?: string;
  data: ListedCoupon[];
  /** Its coupons come from the offers service. */
  usingAPI: boolean;
}

const TITLES = ['Exclusive offers for you', 'Other coupons', 'Food offers'];

/** Empty lists are left out, and a list that stands alone needs no title. */
export function SectionCouponList(
  coupons: CouponLists | undefined,
  defaultList: CouponListItem[] | null | undefined,
  usingAPI: boolean,
): CouponSection[] {
  const known: ListedCoupon[] = Array.isArray(defaultList) ? defaultList : [];
  const lists = usingAPI
    ? [coupons?.enabled, coupons?.disabled, coupons?.food_coupons]
    : [known.filter(({isValid}) => isValid === true), known.filter(({isValid}) => isValid !== true)];
  const sections = lists.flatMap((data, place) => (data?.length ? [{title: TITLES[place], data, usingAPI}] : []));
  return sections.length === 1 ? sections.map(({data}) => ({data, usingAPI})) : sections;
}

export const codeOf = ({couponCode, coupon}: ListedCoupon): string => couponCode ?? coupon ?? '';

/** Codes are compared as the shopper reads them: the cart's own can have an ending that is not shown. */
export const isShownAs = (coupon: ListedCoupon, code: string): boolean =>
  code !== '' && applyFilters('corvana-coupon-title-display', codeOf(coupon)).toLowerCase() === code.toLowerCase();

export const isUsable = ({disabled, isValid}: ListedCoupon, usingAPI: boolean): boolean =>
  usingAPI ? !disabled : isValid === true;

/** Of several sections that have one, the last counts. */
export const findCoupon = (sections: CouponSection[], fits: (coupon: ListedCoupon) => boolean): ListedCoupon | undefined =>
  sections.flatMap(({data}) => data.find(fits) ?? []).at(-1);

/** Nothing where it saves nothing. */
export const savingOf = (coupon: ListedCoupon | undefined) =>
  [coupon?.calculatedSavingsValue, coupon?.saveAmount].find((amount) => Number(amount));

export function countCoupons(sections: CouponSection[]) {
  const verdicts = sections.flatMap(({data, usingAPI}) => data.map((coupon) => isUsable(coupon, usingAPI)));
  const usable = verdicts.filter(Boolean).length;
  return {enabled_coupon_count: usable, disabled_coupon_count: verdicts.length - usable};
}
