import type {ShopContext} from '../types';

/** The customer whom an access token stands for, as long as it is good. */
export function customerOfToken({world, now}: ShopContext, text: string) {
  const token = world.tokens.find((candidate) => candidate.token === text && candidate.expiresAt > now());
  const customer = token && world.customers.find(({id}) => id === token.customerId);
  return customer?.disabled ? undefined : customer;
}
