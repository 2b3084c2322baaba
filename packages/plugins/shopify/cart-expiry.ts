/*
 * Decides from the shop's settings and a stored cart's creation time whether that cart has ended.
 */
import type {LegacyCart} from '#/commerce/types';
import {isSet, wholeNumber} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';
import {readTime, wholeDays} from '#/platform/time';

interface StoredCart {
  settings: AnyRecord;
  checkout?: Partial<LegacyCart> | null;
}

/** Shops can let carts end: after a number of days, or all that are older than a date. */
export function isCartExpired({settings, checkout}: StoredCart): boolean {
  const {can_cart_expire, cart_expire_days, clear_cart_by_date, cart_expire_date, should_clear_cart_if_no_created_at} = settings;
  const {id, createdAt} = checkout ?? {};
  // The rules about a date apply only to a cart that has an id.
  const endsByDate = isSet(clear_cart_by_date) && isSet(id);
  // Without a creation time there is no age to compare, so a setting of its own decides.
  if (endsByDate && !createdAt && isSet(should_clear_cart_if_no_created_at)) return true;
  // Whole days count: with a limit of 7, a cart ends once seven full days have passed.
  if (createdAt && isSet(can_cart_expire) && wholeDays(createdAt, new Date()) >= wholeNumber(cart_expire_days || undefined))
    return true;
  return endsByDate && isSet(cart_expire_date) && readTime(createdAt).isBefore(readTime(String(cart_expire_date)));
}
