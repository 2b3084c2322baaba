import {roundHalfUp} from '#/commerce/money/amounts';
import type {LegacyCartLineItem} from '#/commerce/types';
import {asList} from '#/corvana-core/templates/values';
import {
  type CollectionList,
  type DiscountTypes,
  isGiftLine,
  isInCollections,
  isOfType,
  linesOf,
  lineValue,
  quantityOf,
  type RuledChange,
} from './lines';

interface SumRequest {
  input: Pick<RuledChange, 'currentCart'>;
  /** "include_collection" or "exclude_collection"; otherwise every line counts. */
  cartSumCondition?: string;
  collections?: CollectionList;
  /** Discounts of these kinds do not lower the sum. */
  discountCodeTypesToExclude?: DiscountTypes;
  useCompareAtPrice?: boolean;
}

/** The value and the number of items of the lines in, or outside of, some collections. Gifts never count. */
export function getConditionalCartSum(request: SumRequest): {sum: number; qty: number} {
  const {input, cartSumCondition, collections, useCompareAtPrice = false} = request;
  const kept = asList<DiscountTypes[number]>(request.discountCodeTypesToExclude);

  function meetsCondition(line: LegacyCartLineItem): boolean {
    if (cartSumCondition === 'include_collection') return isInCollections(line, collections);
    return cartSumCondition !== 'exclude_collection' || !isInCollections(line, collections);
  }
  function worthOf(line: LegacyCartLineItem): number {
    const {price, compareAtPrice} = line.node.variant;
    const unitPrice = (useCompareAtPrice && compareAtPrice?.amount) || price?.amount;
    return lineValue(line, unitPrice, (allocation) => !isOfType(allocation, kept));
  }

  const lines = linesOf(input.currentCart).filter((line) => meetsCondition(line) && !isGiftLine(line));
  const sum = lines.reduce((total, line) => total + worthOf(line), 0);
  // Binary fractions would miss a threshold that the cart meets exactly.
  return {sum: roundHalfUp(sum, 2), qty: quantityOf(lines)};
}
