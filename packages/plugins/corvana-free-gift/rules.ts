/** The shop's gift rules, and whom and when they give a gift. */
import type {Attribute, LegacyCart} from '#/commerce/types';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import {asList} from '#/corvana-core/templates/values';
import {toolkit} from '#/platform/script';
import {type CollectionList, type DiscountTypes, decimal} from '../cart-rules/lines';

type Codes = {value?: string}[];
type Tags = {user_tag?: string}[];

export interface FreeGiftProduct {
  product_gid?: string;
  variant_gid?: string;
  /** Given in this order when the gift itself is sold out. */
  backup_products?: FreeGiftProduct[];
}

export interface FreeGiftRule {
  name?: string;
  status?: unknown;
  type?: string;
  /** The least value, or number of items. */
  cart_value_amount?: string | number;
  cart_value_amount_upper_limit?: string | number | null;
  cart_value_condition?: string;
  collections?: CollectionList;
  cart_value_include_discount_code_types?: DiscountTypes;
  use_compare_at_price?: boolean;
  coupon_codes?: Codes;
  excluded_coupon_codes?: Codes;
  /** Each is a gift of its own. */
  products?: FreeGiftProduct[];
  attributes?: Attribute[];
  pre_offer_apply_cart_message?: string;
  enable_login_only?: unknown;
  user_tags_include?: Tags;
  user_tags_exclude?: Tags;
  condition_repeat_count?: string | number;
}

/** With what the cart holds of the lines that the rule counts. */
export type EvaluatedRule = FreeGiftRule & {cartTotal: number; totalQty: number};

const MOST_TIERS = 10;

/** A rule's name as the id that its gift lines carry. */
export function cleanString(text: unknown): string | undefined {
  return typeof text === 'string' ? text.replace(/\s/g, '').toLowerCase() : undefined;
}

function tiersOf(rule: FreeGiftRule): FreeGiftRule[] {
  if (!rule.status || !rule.condition_repeat_count) return [];
  const length = Math.min(wholeNumber(rule.condition_repeat_count, MOST_TIERS), MOST_TIERS);
  const threshold = wholeNumber(rule.cart_value_amount, 0);
  const upperLimit = wholeNumber(rule.cart_value_amount_upper_limit, 0);
  return Array.from({length}, (_, place) => ({
    ...rule,
    name: `${cleanString(rule.name)}_${place + 1}`,
    cart_value_amount: String((place + 2) * threshold),
    cart_value_amount_upper_limit: upperLimit ? String((place + 2) * upperLimit) : undefined,
  }));
}

/** A rule that repeats gives its gift again at twice, three times … its threshold. */
export function reformatGiftConfig({freeGiftConfig}: {freeGiftConfig: FreeGiftRule[]}): FreeGiftRule[] {
  try {
    return [...freeGiftConfig, ...freeGiftConfig.flatMap(tiersOf)];
  } catch (error) {
    console.error('The gift rules do not repeat:', error);
    return freeGiftConfig;
  }
}

/** Whether the rule is meant for the present shopper. */
export function userBasedFilters({enable_login_only, user_tags_include, user_tags_exclude}: FreeGiftRule): boolean {
  const user = getUser();
  if (enable_login_only && toolkit.isEmpty(user)) return false;
  const isOwn = ({user_tag}: Tags[number]) => asList(user?.tags).includes(user_tag);
  const wanted = asList<Tags[number]>(user_tags_include);
  return (wanted.length === 0 || wanted.some(isOwn)) && !asList<Tags[number]>(user_tags_exclude).some(isOwn);
}

type Cart = LegacyCart | null | undefined;

/** Also a code that gives nothing counts. */
function holdsOneOf(codes: Codes | undefined, cart: Cart): boolean {
  const held = cart?.discountApplications?.edges ?? [];
  return asList<Codes[number]>(codes).some(({value}) => value !== undefined && held.some(({node}) => node.code === value));
}

/** True when the cart has none of the codes that withhold the gift. */
export function checkExcludedCouponCase({
  excluded_coupon_codes,
  currentCart,
}: {
  excluded_coupon_codes?: Codes;
  currentCart?: Cart;
}): boolean {
  return !holdsOneOf(excluded_coupon_codes, currentCart);
}

/** How far the cart is from the rule's threshold; 0 for a rule without one. */
export function shortfallOf({type, cart_value_amount, cartTotal, totalQty}: EvaluatedRule): number {
  if (type !== 'cart_value' && type !== 'cart_quantity') return 0;
  return decimal(cart_value_amount) - (type === 'cart_value' ? cartTotal : totalQty);
}

function meetsCondition(rule: EvaluatedRule, cart: Cart): boolean {
  const upperLimit = rule.cart_value_amount_upper_limit ?? '';
  switch (rule.type) {
    case 'cart_value':
      return shortfallOf(rule) <= 0 && (upperLimit === '' || rule.cartTotal < decimal(upperLimit));
    case 'cart_quantity':
      return shortfallOf(rule) <= 0;
    case 'coupon_code':
      return holdsOneOf(rule.coupon_codes, cart);
    default:
      return rule.type === 'always';
  }
}

export const isMet = (rule: EvaluatedRule, currentCart: Cart): boolean =>
  meetsCondition(rule, currentCart) && checkExcludedCouponCase({...rule, currentCart});
