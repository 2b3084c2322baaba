import {runDataSource} from '#/corvana-core/data-sources/run';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import {cartHelpers} from '../cart-changes/helpers';
import type {LegacyCart, StorefrontResponse} from '../types';

type CheckoutAnswer = StorefrontResponse<{
  node?: LegacyCart | null;
  checkoutCustomerAssociateV2?: {checkout?: LegacyCart | null} | null;
}>;

async function ask(methodName: string, params: unknown) {
  const [answer] = await runDataSource({dataSource: {source: 'shopify', attributes: {}}}, {methodName, params});
  return (answer as CheckoutAnswer).data.data;
}

async function readCheckout(checkoutId: string): Promise<LegacyCart | null | undefined> {
  const user = getUser();
  if (!isSignedIn(user)) return (await ask('checkoutById', checkoutId))?.node;
  const params = {checkoutId, customerAccessToken: user.accessToken};
  return (await ask('checkoutCustomerAssociateV2', params))?.checkoutCustomerAssociateV2?.checkout;
}

/** Takes over a checkout of the store's older interface. Never rejects: a failure is the answer. */
export async function setCheckoutId(checkoutId: string): Promise<unknown> {
  try {
    const checkout = await readCheckout(checkoutId);
    if (checkout) await cartHelpers.saveCart(checkout);
    return checkout ?? undefined;
  } catch (error) {
    return error;
  }
}
