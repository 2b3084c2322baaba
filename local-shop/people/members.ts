/** The loyalty service of the switch "membership": it tags whoever has paid for a plan. */
import type {Order, ShopContext} from '../types';

export const MEMBER_TAG = 'Xeno Tier:Member';
export const PLAN_TYPE = 'membership';

export function welcomeMember({products, customers}: ShopContext['world'], {customerId, lines}: Order): void {
  const hasPlan = lines.some(({productId}) => products.find(({id}) => id === productId)?.type === PLAN_TYPE);
  const tags = customers.find(({id}) => id === customerId)?.tags;
  if (hasPlan && tags && !tags.includes(MEMBER_TAG)) tags.push(MEMBER_TAG);
}
