import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {CollectionList, DiscountTypes} from '../cart-rules/lines';

/** Limits are texts. One that does not begin with a number is no limit. */
interface QuantityLimits {
  enable_quantity_limit?: boolean;
  /** Of all lines together. */
  quantity_value_limit?: string;
  quantity_limit_error_message?: string;
  enable_item_quantity_limit?: boolean;
  /** Of each line. */
  item_quantity_value_limit?: string;
  item_quantity_limit_error_message?: string;
}

/** Limits for the lines of a group of collections. */
export interface CollectionLimitRule extends QuantityLimits {
  collections?: CollectionList;
  enable_collection_cart_value_limit?: boolean;
  collection_cart_value_limit?: string;
  collection_cart_value_limit_error?: string;
}

export interface CartLimitSettings extends QuantityLimits {
  enable_limit_cart_total_value?: boolean;
  total_value_limit?: string;
  total_value_limit_error?: string;
  include_free_gift_in_total_value?: boolean;
  /** The kinds of discount that lower the cart's value. */
  include_discount_code_types?: DiscountTypes;
  /** A limit that is passed refuses the checkout. */
  disable_checkout?: boolean;
  collection_based_limits?: CollectionLimitRule[];
  cart_limit_collection_query_limit?: string;
}

export const NO_LINE_LIMIT = 99999;

export const groupsOf = (settings: CartLimitSettings): CollectionLimitRule[] => asList(settings.collection_based_limits);

export const hasLineLimit = (settings: CartLimitSettings): boolean =>
  settings.enable_item_quantity_limit === true && textOr(settings.item_quantity_value_limit, '') !== '';

/** The groups that limit each of their lines, with that limit. */
export function lineLimitsOf(settings: CartLimitSettings): {rule: CollectionLimitRule; limit: number}[] {
  return groupsOf(settings)
    .filter((rule) => rule.enable_item_quantity_limit && rule.item_quantity_value_limit)
    .map((rule) => ({rule, limit: wholeNumber(rule.item_quantity_value_limit)}));
}
