import type {OrderAddress, OrderLine, OrderNode} from '#/commerce/orders/types';

export const linesOf = (order: OrderNode | undefined): OrderLine[] => order?.lineItems?.edges.map(({node}) => node) ?? [];

/** What was free is not ordered again. */
export const paidLines = (order: OrderNode): OrderLine[] =>
  linesOf(order).filter(({discountedTotalPrice}) => Number.parseFloat(String(discountedTotalPrice?.amount)) !== 0);

const joined = (parts: (string | null | undefined)[], between: string) => parts.filter(Boolean).join(between);

export function addressLine(address: OrderAddress | null | undefined): string {
  const {address1, address2, city, country, zip} = address ?? {};
  return joined([joined([address1, address2, city], ' '), joined([country, zip], ' ')], ', ');
}
