/** Which limits a cart passes, and what the shopper is told of each. */
import {amountText, roundHalfUp} from '#/commerce/money/amounts';
import type {LegacyCart, LegacyCartLineItem} from '#/commerce/types';
import {textOr, wholeNumber} from '#/corvana-core/settings/readings';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import {getConditionalCartSum} from '../cart-rules/conditional-sum';
import {
  type DiscountTypes,
  decimal,
  isGiftLine,
  isInCollections,
  isOfType,
  linesOf,
  lineValue,
  quantityOf,
} from '../cart-rules/lines';
import {renderText} from '../setting-text';
import {type CartLimitSettings, type CollectionLimitRule, groupsOf, lineLimitsOf, NO_LINE_LIMIT} from './settings';

/**
 * `lineItemId` is filled only by `checkCollectionLimitForLineItem`. `errorMessage` stays undefined
 * where the shop has no words of its own and the check offers no usual text.
 */
export interface CartLimitMessage {
  messageId: string;
  errorMessage?: string;
  lineItemId?: string;
}

interface Checked {
  currentCart?: LegacyCart | null;
  settings: CartLimitSettings;
}

/** `status` is true within the limit. */
type Verdict = {status: boolean; errorMessages: CartLimitMessage[]};

/**
 * An empty list is what counts as within the limit, so `status` and the messages can't disagree.
 */
const verdict = (...errorMessages: CartLimitMessage[]): Verdict => ({status: errorMessages.length === 0, errorMessages});

/** The shop's own words, where it has some. */
function worded(messageId: string, template: unknown, data: AnyRecord, usual?: string): CartLimitMessage {
  // Only the shop's text goes through `renderText`; the usual texts arrive with their values
  // already in place.
  const own = textOr(template, undefined);
  return {messageId, errorMessage: own ? renderText(own, data) : usual};
}

/**
 * Adds up the lines, less the discounts that the callback accepts. With no types given each
 * discount is taken off: a line worth 100 with 20 off by code and 10 off automatically counts as
 * 70. With only `DiscountCodeApplication` listed it counts as 80.
 */
export function calculateTotalCartValue(
  cart: LegacyCart | null | undefined,
  discountTypes?: DiscountTypes,
  includesGifts = false,
): number {
  const types = asList<DiscountTypes[number]>(discountTypes);
  const worthOf = (line: LegacyCartLineItem) =>
    lineValue(line, line.node.variant?.price?.amount, (allocation) => {
      // A script discount on a gift line comes off even when its type isn't listed, unless gifts
      // are to be counted. A gift of 100 made free by a script then adds 0, not 100.
      const makesGiftFree = isGiftLine(line) && allocation.discountApplication?.__typename === 'ScriptDiscountApplication';
      return (makesGiftFree && includesGifts === false) || types.length === 0 || isOfType(allocation, types);
    });
  // Sums of decimals drift: 3 times 0.1 gives 0.30000000000000004, which would pass a limit of 0.3
  // without the rounding.
  return roundHalfUp(
    linesOf(cart).reduce((sum, line) => sum + worthOf(line), 0),
    2,
  );
}

export function checkIfCartValueExceeded({currentCart, settings}: Checked): Verdict {
  const value = calculateTotalCartValue(
    currentCart,
    settings.include_discount_code_types,
    settings.include_free_gift_in_total_value,
  );
  const totalValueLimit = decimal(settings.total_value_limit);
  // The subtraction drifts as well: 0.3 less 0.29 becomes a clean 0.01 here, which the message can
  // quote.
  const excess = roundHalfUp(value - totalValueLimit, 2);
  // Written as a negation so that NaN, from a limit that is no number, counts as within the limit.
  // A value equal to the limit passes too.
  if (!(excess > 0)) return verdict();
  const totalDifference = amountText(excess, 2);
  const usual = `Please remove ${totalDifference} worth of items from your cart to proceed with checkout`;
  const data = {checkout: currentCart, totalValueLimit, totalDifference};
  return verdict(worded('cart_value_limit_exceeded', settings.total_value_limit_error, data, usual));
}

export function checkIfCartQuantityExceeds({currentCart, settings}: Checked): Verdict {
  const limit = decimal(settings.quantity_value_limit);
  // Takes in the gift lines as well, unlike the quantity of a group: three pills and a gift pass a
  // limit of 3.
  const totalDifference = quantityOf(linesOf(currentCart)) - limit;
  if (!(totalDifference > 0)) return verdict();
  const usual = `You have reached the maximum quantity allowed (${limit}). Please remove items to continue your checkout.`;
  const data = {checkout: currentCart, totalDifference};
  return verdict(worded('cart_quantity_limit_exceeded', settings.quantity_limit_error_message, data, usual));
}

export function checkCartItemQuantityLimit({currentCart, settings}: Checked): Verdict {
  // A missing or empty limit becomes `NO_LINE_LIMIT`.
  const limit = settings.item_quantity_value_limit || NO_LINE_LIMIT;
  // Stops at the first line above the limit, so several such lines still give one message. A limit
  // that reads as NaN matches no line.
  const line = linesOf(currentCart).find(({node}) => node.quantity > wholeNumber(limit));
  if (!line) return verdict();
  const usual = `You have reached the maximum quantity allowed (${limit}) for "${line.node.title}". Please remove items to continue your checkout.`;
  return verdict({
    messageId: 'cart_item_quantity_limit_exceeded',
    errorMessage: textOr(settings.item_quantity_limit_error_message, usual),
  });
}

/**
 * Judges one group by the sum and quantity of the lines in its collections. The two limits are
 * independent, so a group can give two messages, the one on quantity first.
 */
function groupMessages(rule: CollectionLimitRule, currentCart: Checked['currentCart']): CartLimitMessage[] {
  const {sum, qty} = getConditionalCartSum({
    input: {currentCart},
    cartSumCondition: 'include_collection',
    collections: rule.collections,
  });
  const above = (amount: number, totalValueLimit: number) => {
    // Returns false within the limit and otherwise the data for the shop's text, so one value
    // serves as test and as input. A sum of 0.3 against 0.2 gives a `totalDifference` of 0.1.
    const totalDifference = roundHalfUp(amount - totalValueLimit, 2);
    return totalDifference > 0 && {checkout: currentCart, totalDifference, totalValueLimit};
  };
  const tooMany = rule.enable_quantity_limit && above(qty, wholeNumber(rule.quantity_value_limit));
  const tooDear = rule.enable_collection_cart_value_limit && above(sum, decimal(rule.collection_cart_value_limit));
  const {quantity_limit_error_message: ofQuantity, collection_cart_value_limit_error: ofValue} = rule;
  return [
    ...(tooMany ? [worded('collection_quantity_exceeded', ofQuantity, tooMany, 'You have exceeded maximum cart Quantity')] : []),
    ...(tooDear ? [worded('collection_cart_value_exceeded', ofValue, tooDear, 'You have exceeded maximum Cart value')] : []),
  ];
}

export function checkCollectionQuantityAndValue({currentCart, settings}: Checked): Verdict {
  // Groups are judged one by one in the order of the settings, and the checkout shows only the
  // first message, so that order decides what the shopper reads.
  return verdict(...groupsOf(settings).flatMap((rule) => groupMessages(rule, currentCart)));
}

/** Every limit that is set and passed, whether or not the checkout looks at it. */
export function checkCartLimit(checked: Checked): CartLimitMessage[] {
  if (linesOf(checked.currentCart).length === 0) return [];
  // This order is also the order of the messages: groups first, then a single line, then the whole
  // cart.
  const checks = [
    checkCollectionQuantityAndValue,
    checkCartItemQuantityLimit,
    checkIfCartQuantityExceeds,
    checkIfCartValueExceeded,
  ];
  return checks.flatMap((check) => check(checked).errorMessages);
}

/** One message for each group whose limit the line has reached. */
export function checkCollectionLimitForLineItem({
  lineItem,
  currentCart,
  settings,
}: Checked & {lineItem: LegacyCartLineItem}): CartLimitMessage[] {
  const {id, quantity} = lineItem.node;
  // A line that just meets its limit is included, whereas `checkCartItemQuantityLimit` asks for
  // more than the limit.
  return lineLimitsOf(settings)
    .filter(({rule, limit}) => quantity >= limit && isInCollections(lineItem, rule.collections))
    .map(({rule, limit}) => {
      // At exactly the limit `totalDifference` is 0. No usual text is passed on below, so without
      // the shop's words the message carries only its ids.
      const data = {checkout: currentCart, lineItem, totalDifference: quantity - limit, totalValueLimit: limit};
      return {...worded('item_quantity_limit_reached', rule.item_quantity_limit_error_message, data), lineItemId: id};
    });
}
