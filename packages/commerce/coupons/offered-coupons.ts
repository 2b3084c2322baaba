import {runDataSource} from '#/corvana-core/data-sources/run';
import type {CouponListItem} from '../types';
import {type CouponCart, checkCouponValidity} from './judge';

async function load(cart: CouponCart): Promise<CouponListItem[]> {
  const [data] = await runDataSource(
    {dataSource: {source: 'corvana-filter-source', attributes: {}}},
    {methodName: 'getData', params: {filterName: 'shopify-coupons-list', input: []}},
  );
  return checkCouponValidity({data: data as CouponListItem[] | null | undefined, ...cart}) ?? [];
}

const loads = new WeakMap<object, {key: string; coupons: Promise<CouponListItem[]>}>();

/**
 * The coupons that the shop offers, judged for the cart. Several blocks of a page show them: they share one load, and a
 * new one begins when the cart's worth or size changes.
 */
export function offeredCoupons(page: object, cart: CouponCart): Promise<CouponListItem[]> {
  const key = `${cart.cartSubTotalAmount} ${cart.cartTotalQuantity}`;
  const known = loads.get(page);
  if (known?.key === key) return known.coupons;
  const entry = {key, coupons: load(cart)};
  loads.set(page, entry);
  entry.coupons.catch(() => loads.get(page) === entry && loads.delete(page));
  return entry.coupons;
}
