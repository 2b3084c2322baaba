/** What the promotions and limits read of a cart and its lines. */
import {editableLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import type {Attribute, CartLineChange, LegacyCart, LegacyCartLineItem} from '#/commerce/types';
import {asList} from '#/corvana-core/templates/values';

/** The record that the cart hands from function to function. */
export interface RuledChange {
  currentCart?: LegacyCart | null;
  lineItemsToAdd?: CartLineChange[];
  lineItemsToUpdate?: CartLineChange[];
  lineItemsToRemove?: string[];
  messages?: {message: string}[];
  isUndecided?: boolean;
}

export type CollectionList = {collection_id?: string}[];

/** The kinds of discount that a setting names; "ALL" stands for each of them. */
export type DiscountTypes = {label?: string; value?: string}[];

type Allocation = LegacyCartLineItem['node']['discountAllocations'][number];

export const GIFT_MARK: Attribute = {key: 'corvana_free_gift', value: 'Free Gift'};

/** Amounts and thresholds arrive as texts. What is no number is neither above nor below anything. */
export const decimal = (value: unknown): number => Number.parseFloat(String(value));

export const linesOf = (cart: LegacyCart | null | undefined): LegacyCartLineItem[] => cart?.lineItems?.edges ?? [];

/** Several changes at once come without their cart. */
export function cartBefore({currentCart}: RuledChange): LegacyCart | undefined {
  const stored = getCart();
  return currentCart ?? (stored ? editableLegacyCart(stored) : undefined);
}

export const hasAttribute = (attributes: Attribute[] | undefined, {key, value}: Attribute): boolean =>
  attributes?.some((one) => one.key === key && one.value === value) ?? false;

export const isGiftLine = ({node}: LegacyCartLineItem): boolean =>
  node.customAttributes?.some(({key}) => key === GIFT_MARK.key) ?? false;

export function isInCollections({node}: LegacyCartLineItem, collections: CollectionList | undefined): boolean {
  const own = node.variant?.product?.collections?.edges ?? [];
  return asList<CollectionList[number]>(collections).some(({collection_id}) => own.some(({node}) => node.id === collection_id));
}

export const isOfType = ({discountApplication}: Allocation, types: DiscountTypes): boolean =>
  types.some(({value}) => value === 'ALL' || value === discountApplication?.__typename);

/** What the line costs at this price, less those of its discounts that count. */
export function lineValue({node}: LegacyCartLineItem, price: unknown, counts: (allocation: Allocation) => boolean): number {
  const discounts = (node.discountAllocations ?? []).filter(counts);
  return discounts.reduce((value, {allocatedAmount}) => value - decimal(allocatedAmount?.amount), node.quantity * decimal(price));
}

export const quantityOf = (lines: LegacyCartLineItem[]): number => lines.reduce((sum, {node}) => sum + node.quantity, 0);
