/*
 * Reads lines and address from a store order. A missing order gives no lines, and a line without a
 * price counts as paid, because NaN is not 0.
 */
import type {OrderAddress, OrderLine, OrderNode} from '#/commerce/orders/types';
import {joinParts} from '#/platform/values';

export const linesOf = (order: OrderNode | undefined): OrderLine[] => order?.lineItems?.edges.map(({node}) => node) ?? [];

/** What was free is not ordered again. */
export const paidLines = (order: OrderNode): OrderLine[] =>
  linesOf(order).filter(({discountedTotalPrice}) => Number.parseFloat(String(discountedTotalPrice?.amount)) !== 0);

/**
 * An absent address is read as an empty object, so destructuring cannot throw.
 */
export function addressLine(address: OrderAddress | null | undefined): string {
  const {address1, address2, city, country, zip} = address ?? {};
  return joinParts([joinParts([address1, address2, city], ' '), joinParts([country, zip], ' ')]);
}
