/** Which gifts a cart is due, which of them it holds, and which are within reach. */
import {amountText, roundHalfUp} from '#/commerce/money/amounts';
import type {Attribute, CartLineChange, LegacyCart, LegacyCartLineItem, ProductNode} from '#/commerce/types';
import {asList} from '#/corvana-core/templates/values';
import {getConditionalCartSum} from '../cart-rules/conditional-sum';
import {decimal, GIFT_MARK, hasAttribute, isGiftLine, linesOf, type RuledChange} from '../cart-rules/lines';
import {renderText} from '../setting-text';
import {getAvailableVariant, getProductWithBackupProducts, loadFreeGiftProductsData} from './availability';
import {
  cleanString,
  type EvaluatedRule,
  type FreeGiftProduct,
  type FreeGiftRule,
  isMet,
  shortfallOf,
  userBasedFilters,
} from './rules';

/**
 * Put on each line built by lineFor. The plugin refuses the shopper's removal of a line that
 * carries it, whatever the settings say.
 */
export const ADDED_MARK: Attribute = {key: '__corvana_free_gift_auto_added', value: 'Free Gift'};

/**
 * One variant granted by one rule. The field gift holds the rule with its totals, not the product.
 */
interface DueGift {
  variantId: string;
  product?: ProductNode;
  gift: EvaluatedRule;
}

export interface NextFreeGift {
  conditionType?: string;
  /** What is still missing, as a whole number. */
  difference: string;
  message?: string;
  product: ProductNode;
}

export interface FreeGiftState {
  freeGiftsToAdd: CartLineChange[];
  existingFreeGifts: DueGift[];
  existingFreeGiftVariantIds: string[];
  nextFreeGifts: NextFreeGift[];
}

type Cart = LegacyCart | null | undefined;

/**
 * Ties a cart line to its rule: "Spend 500" gives "spend500", and its first repeat "spend500_1".
 * Renaming a rule therefore makes its gift lines in open carts count as lost, and new ones are
 * added.
 */
const giftId = ({name}: FreeGiftRule): Attribute => ({key: 'gift_id', value: cleanString(name) ?? ''});

/** The variant alone does not tell: the shopper may have bought it, or another rule may give it too. */
const isLineOf = ({node}: LegacyCartLineItem, {variantId, gift}: DueGift) =>
  node.variant?.id === variantId && hasAttribute(node.customAttributes, giftId(gift));

const lineFor = ({variantId, gift}: DueGift): CartLineChange => ({
  variantId,
  quantity: 1,
  customAttributes: [ADDED_MARK, GIFT_MARK, giftId(gift), ...asList<Attribute>(gift.attributes)],
});

/** Those that count for this shopper, the lowest threshold first. */
function rulesFor(currentCart: Cart, rules: FreeGiftRule[]): EvaluatedRule[] {
  const evaluated = rules
    .filter((rule) => rule.status && userBasedFilters(rule))
    .map((rule) => {
      // Summed for each rule separately, since the collections, discount types and price kind that
      // count differ between rules.
      const {sum, qty} = getConditionalCartSum({
        input: {currentCart},
        cartSumCondition: rule.cart_value_condition,
        collections: rule.collections,
        discountCodeTypesToExclude: rule.cart_value_include_discount_code_types,
        useCompareAtPrice: rule.use_compare_at_price,
      });
      return {...rule, cartTotal: sum, totalQty: qty};
    });
  // A threshold that is no number sorts as 0; NaN in the comparison would leave the order
  // undefined.
  const thresholdOf = ({cart_value_amount}: FreeGiftRule) => decimal(cart_value_amount) || 0;
  return evaluated.sort((one, other) => thresholdOf(one) - thresholdOf(other));
}

function withinReach({gift, product}: DueGift, currentCart: Cart): NextFreeGift[] {
  // With a threshold of 500 and a total of 449.5, 50.5 is missing, which the text below gives as
  // "51".
  const missing = roundHalfUp(shortfallOf(gift), 2);
  // Nothing is within reach when the threshold is already met and something else withholds the
  // gift, such as the upper limit or an excluded code. A threshold that is no number ends here
  // too, as NaN.
  if (!product || !(missing > 0)) return [];
  const {type, pre_offer_apply_cart_message: template} = gift;
  const difference = amountText(missing);
  const message = template ? {message: renderText(template, {difference, type, currentCart, freeGift: gift})} : undefined;
  return [{conditionType: type, difference, ...message, product}];
}

async function evaluate(cart: Cart, freeGiftConfig: FreeGiftRule[]): Promise<FreeGiftState> {
  const rules = rulesFor(cart, freeGiftConfig);
  // Reads the products of all rules together, so that the loop below, which asks for one at a
  // time, finds them at hand.
  await loadFreeGiftProductsData(rules);
  const due: DueGift[] = [];
  const nextFreeGifts: NextFreeGift[] = [];
  for (const gift of rules) {
    for (const entry of asList<FreeGiftProduct>(gift.products)) {
      const available = await getAvailableVariant({freeGiftProducts: getProductWithBackupProducts(entry)});
      // A gift with no available variant, backups included, is neither due nor announced. If the
      // cart holds it, it counts as lost.
      if (!available) continue;
      const offered = {variantId: available.availableVariantId, product: available.productData, gift};
      if (isMet(gift, cart)) due.push(offered);
      else nextFreeGifts.push(...withinReach(offered, cart));
    }
  }
  // Looks for the variant chosen just now: when the cart holds backup B and gift A is available
  // again, A is added and B is no longer due.
  const isHeld = (gift: DueGift) => linesOf(cart).some((line) => isLineOf(line, gift));
  const existingFreeGifts = due.filter(isHeld);
  return {
    freeGiftsToAdd: due.filter((gift) => !isHeld(gift)).map(lineFor),
    existingFreeGifts,
    existingFreeGiftVariantIds: existingFreeGifts.map(({variantId}) => variantId),
    nextFreeGifts,
  };
}

/** Nothing when the gifts cannot be told, as without network: the cart then keeps those that it has. */
export async function getAllFreeGifts({
  input,
  freeGiftConfig,
}: {
  input: RuledChange;
  freeGiftConfig: FreeGiftRule[];
}): Promise<FreeGiftState | undefined> {
  try {
    // The await matters: without it a rejection would pass by the catch below.
    return await evaluate(input.currentCart, freeGiftConfig);
  } catch (error) {
    console.error('The free gifts could not be worked out:', error);
    // Not the same as an empty state, which would tell the caller that every gift in the cart is
    // lost.
    return undefined;
  }
}

/** The ids of the gift lines that are not due any more. */
export function getFreeGiftsToRemove({
  currentCartItems,
  existingGift,
}: {
  currentCartItems: LegacyCartLineItem[];
  existingGift: DueGift[];
}): string[] {
  // A line without the gift mark is never listed, so a bought item stays even if its variant is
  // also a gift.
  return currentCartItems
    .filter((line) => isGiftLine(line) && !existingGift.some((gift) => isLineOf(line, gift)))
    .map(({node}) => node.id);
}
