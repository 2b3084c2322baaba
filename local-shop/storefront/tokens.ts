import type {Customer, ShopContext} from '../types';

const thirtyDays = 30 * 24 * 60 * 60 * 1000;

/** The customer whom an access token stands for, as long as it is good. */
export function customerOfToken({world, now}: ShopContext, text: string) {
  const token = world.tokens.find((candidate) => candidate.token === text && candidate.expiresAt > now());
  const customer = token && world.customers.find(({id}) => id === token.customerId);
  return customer?.disabled ? undefined : customer;
}

export function giveToken(shop: ShopContext, {id}: Customer) {
  const token = {token: shop.secret('access token'), customerId: id, expiresAt: new Date(shop.now().getTime() + thirtyDays)};
  shop.world.tokens.push(token);
  return token;
}

export function endToken({world}: ShopContext, text: string) {
  world.tokens = world.tokens.filter(({token}) => token !== text);
}

export function endTokensOf({world}: ShopContext, customer: Customer) {
  world.tokens = world.tokens.filter(({customerId}) => customerId !== customer.id);
}

/** Tokens of another kind than a sign-in, each good for one use. */
interface Pass {
  kind: 'multipass' | 'reset';
  /** The customer may not exist yet. */
  email: string;
}

const passesOfShops = new WeakMap<ShopContext, Map<string, Pass>>();

function givePass(shop: ShopContext, pass: Pass) {
  const passes = passesOfShops.get(shop) ?? new Map<string, Pass>();
  passesOfShops.set(shop, passes);
  const token = shop.secret(pass.kind);
  passes.set(token, pass);
  return token;
}

/** The e-mail that a token was given for; afterwards the token is used up. */
export function redeemPass(shop: ShopContext, kind: Pass['kind'], token: string, isFor: (email: string) => boolean = () => true) {
  const passes = passesOfShops.get(shop);
  const pass = passes?.get(token);
  if (pass?.kind !== kind || !isFor(pass.email)) return undefined;
  passes?.delete(token);
  return pass.email;
}

/** Signs in, once, whoever another service has recognised: `customerAccessTokenCreateWithMultipass`. */
export const giveMultipassToken = (shop: ShopContext, email: string) => givePass(shop, {kind: 'multipass', email});

/** Allows one new password: `customerReset`. */
export const giveResetToken = (shop: ShopContext, {email}: Customer) => givePass(shop, {kind: 'reset', email});
