/** Which discounts the cart carries, read from its older shape. */
import type {LegacyCart, LegacyCartLineItem, LegacyDiscountApplication} from '../types';

const applications = (cart: LegacyCart) => cart.discountApplications?.edges?.map(({node}) => node) ?? [];

const isAutomatic = (application: LegacyDiscountApplication | undefined) =>
  application?.__typename === 'AutomaticDiscountApplication';

/** The code that gives something; one that the cart merely holds is none. */
export function getDiscountCodeApplication(cart: LegacyCart): LegacyDiscountApplication | undefined {
  return applications(cart).find(({__typename: type, applicable}) => type === 'DiscountCodeApplication' && applicable === true);
}

/** Carts without a code list their automatic discounts only at the lines. */
export function getLineAutomaticDiscountApplication(lineItems: LegacyCartLineItem[] = []) {
  for (const {node} of lineItems) {
    const found = node.discountAllocations?.find(({discountApplication}) => isAutomatic(discountApplication));
    if (found) return found;
  }
  return undefined;
}

export function getAutomaticDiscountApplication(
  cart: LegacyCart,
  lineItems?: LegacyCartLineItem[],
): LegacyDiscountApplication | undefined {
  return applications(cart).find(isAutomatic) ?? getLineAutomaticDiscountApplication(lineItems);
}
