/** For the tests: carts with just what the rules read. */
import type {LegacyCart} from '#/commerce/types';

export interface TestLine {
  /** Also the line's id and title. */
  variant: string;
  /**
   * 100 when left out.
   */
  price?: number;
  /**
   * Left out or 0, the variant has no compare-at price at all.
   */
  compareAt?: number;
  quantity?: number;
  collections?: string[];
  attributes?: Record<string, string>;
  /** The kind of discount, without "Application" → amount. */
  discounts?: Record<string, number>;
}

/**
 * Turns the short notation into the nested cart that the rules read. A line {variant: 'X',
 * discounts: {DiscountCode: 10}} becomes one piece of X at "100" with an allocation of "10" whose
 * type is DiscountCodeApplication. The codes stand on the cart, not on its lines, and are not tied
 * to those allocations.
 */
export function cartOf(lines: TestLine[], codes: string[] = []): LegacyCart {
  // Amounts are texts, as in a real cart, so the rules have to parse them here too.
  const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});
  const edges = lines.map(
    ({variant, price = 100, compareAt, quantity = 1, collections = [], attributes = {}, discounts = {}}) => ({
      node: {
        id: variant,
        title: variant,
        unitPrice: null,
        quantity,
        customAttributes: Object.entries(attributes).map(([key, value]) => ({key, value})),
        variant: {
          id: variant,
          price: money(price),
          compareAtPrice: compareAt ? money(compareAt) : null,
          product: {id: variant, collections: {edges: collections.map((id) => ({node: {id, handle: id}}))}},
        },
        discountAllocations: Object.entries(discounts).map(([kind, amount]) => ({
          allocatedAmount: money(amount),
          discountApplication: {__typename: `${kind}Application`},
        })),
      },
    }),
  );
  return {id: 'cart', lineItems: {edges}, discountApplications: {edges: codes.map((code) => ({node: {code}}))}};
}
