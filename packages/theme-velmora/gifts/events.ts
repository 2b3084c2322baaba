/*
 * Reports gifts to analytics, as a whole list or as a single selected or viewed gift. Both kinds
 * build their items from the gift and go out through one function, which gives the engagement SDK
 * the source alone.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {engagement} from '#/platform/engagement';
import {eventNames} from '../analytics/event-names';
import {type FreeGiftItem, numberIn, quantityOf} from './gift';

/** The engagement SDK takes no lists. */
function track(event: string, source: string, items: object[]): void {
  analytics.track(event, {source, items});
  engagement.track(event, {source});
}

/**
 * Null and undefined categories both become the fallback: an empty string for the list, undefined
 * for single gifts.
 */
function categories({category1, category2, category3, category4, category5}: FreeGiftItem, none?: string) {
  return {
    item_category: category1 ?? none,
    item_category2: category2 ?? none,
    item_category3: category3 ?? none,
    item_category4: category4 ?? none,
    item_category5: category5 ?? none,
  };
}

export function trackGiftList(gifts: FreeGiftItem[]): void {
  const items = gifts.map((gift, place) => ({
    currency: 'INR',
    item_sku: gift.sku,
    item_id: gift.pId,
    item_name: gift.title,
    price: numberIn(gift.price),
    item_brand: gift.brand,
    coupon: '',
    item_variant: gift.variantTitle || '',
    quantity: gift.qty,
    index: place + 1,
    ...categories(gift, ''),
    discount: 0,
  }));
  track(eventNames.viewItemList, 'IPA List', items);
}

/**
 * Percentage off the cost, not rounded: selling at 750 against 1000 gives 25. A cost of zero or a
 * price that is no number gives no finite result and counts as 0.
 */
export function getDiscount(selling: unknown, cost: unknown): number {
  const discount = (100 * (numberIn(cost) - numberIn(selling))) / numberIn(cost);
  return Number.isFinite(discount) ? discount : 0;
}

/**
 * The price goes out as the gift holds it, so 'Free' stays text, while the discount is 0 then.
 */
export function trackGift(event: 'ipa_select_item' | 'ipa_view_item', gift: FreeGiftItem, index: number): void {
  const item = {
    item_id: gift.pId,
    item_name: gift.title,
    discount: getDiscount(gift.price, gift.compartAtPrice),
    index,
    item_brand: gift.brand,
    ...categories(gift),
    item_variant: gift.variantTitle,
    price: gift.price,
    quantity: quantityOf(gift),
  };
  track(event, 'IPA', [item]);
}
