/*
 * Fetches a checkout by its id, stores it through the cart helpers and hands it back.
 */
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import {cartHelpers} from '../cart-changes/helpers';
import {askShop} from '../data-source/ask';
import type {LegacyCart} from '../types';

/**
 * Which field is filled depends on the request: `node` for a guest, the other for a customer.
 */
interface Answer {
  node?: LegacyCart | null;
  checkoutCustomerAssociateV2?: {checkout?: LegacyCart | null} | null;
}

/**
 * For a signed-in customer the request that ties the checkout to them also returns it, so one call
 * does both.
 */
async function readCheckout(checkoutId: string): Promise<LegacyCart | null | undefined> {
  const user = getUser();
  if (!isSignedIn(user)) return (await askShop<Answer>('checkoutById', checkoutId))?.node;
  const params = {checkoutId, customerAccessToken: user.accessToken};
  return (await askShop<Answer>('checkoutCustomerAssociateV2', params))?.checkoutCustomerAssociateV2?.checkout;
}

/** Takes over a checkout of the store's older interface. Never rejects: a failure is the answer. */
export async function setCheckoutId(checkoutId: string): Promise<unknown> {
  try {
    const checkout = await readCheckout(checkoutId);
    // saveCart passes over a checkout without an id or line edges, which is still returned below.
    if (checkout) await cartHelpers.saveCart(checkout);
    return checkout ?? undefined;
  } catch (error) {
    return error;
  }
}
