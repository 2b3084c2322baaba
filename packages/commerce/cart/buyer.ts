/**
 * Whose cart it is, its list of codes, where it is delivered, and the cart as the store has it. What stores a cart waits
 * its turn in the queue.
 */
import {tryTwice} from '#/platform/http/try-twice';
import {cartNumber} from '../shop/ids';
import type {CartMutationPayload, CartUserError, DeliveryAddress, ShopifyCart} from '../types';
import {chosenCountry} from './buyer-details';
import {collectionsWanted} from './collections-limit';
import {identifyBuyer} from './create-cart';
import {addressText, deliverCartTo} from './delivery-address';
import {
  type CartBuyerIdentityUpdateData,
  CartBuyerIdentityUpdateDocument,
  useCartBuyerIdentityUpdateMutation,
} from './documents/buyer-identity';
import {
  type CartDiscountCodesUpdateData,
  CartDiscountCodesUpdateDocument,
  useCartDiscountCodesUpdateMutation,
} from './documents/discount-codes';
import {changePresentCart} from './gone-cart';
import {hasCodes, readAfterLostAnswer} from './lost-answer';
import {runCartStep} from './queue';
import {readCart, sendCartChange} from './requests';
import {saveAnswer, validateAndSaveCart} from './save-answer';
import {getCart, isStored, saveCart} from './stored-cart';

export interface BuyerIdentity {
  customerAccessToken?: string;
  email?: string | null;
  phone?: string | null;
}

/** The cart of a change that ended without an answer, stored as it is now. */
async function storeAfterLostAnswer(cart: ShopifyCart): Promise<ShopifyCart | undefined> {
  const present = await readAfterLostAnswer(cart.id);
  const saved = present && saveAnswer(cart, present);
  return !saved || saved === 'outdated' ? undefined : saved;
}

function sendIdentity(
  cartId: string,
  {customerAccessToken, email, phone}: BuyerIdentity,
  more: {lite?: boolean; collectionsFirst?: number},
) {
  const buyerIdentity = {customerAccessToken, ...(email && {email}), ...(phone && {phone})};
  return sendCartChange<CartBuyerIdentityUpdateData | null | undefined>(
    CartBuyerIdentityUpdateDocument,
    {cartId, buyerIdentity, ...more},
    useCartBuyerIdentityUpdateMutation.getKey(),
  );
}

/** Ties the cart to the signed-in customer. An answer without a cart comes back as it is; without a cart nothing is sent. */
export function cartBuyerIdentityUpdate(
  identity: BuyerIdentity,
): Promise<CartMutationPayload | CartBuyerIdentityUpdateData | null | undefined> {
  const send = async () => {
    const cart = getCart();
    if (!cart?.id || !identity.customerAccessToken) return undefined;
    try {
      const data = await sendIdentity(cart.id, identity, collectionsWanted());
      if (!data?.cartBuyerIdentityUpdate?.cart) return data;
      const saved = await validateAndSaveCart(cart, data);
      return saved === 'outdated' ? data : saved?.cart;
    } catch (error) {
      await storeAfterLostAnswer(cart);
      throw error;
    }
  };
  return changePresentCart(send, (answer) =>
    answer && 'cartBuyerIdentityUpdate' in answer ? answer.cartBuyerIdentityUpdate?.userErrors : undefined,
  );
}

/** The same for the checkout alone: only the cart's id and checkout address come back, and nothing is stored. */
export async function cartBuyerIdentityUpdateLite(
  identity: BuyerIdentity,
): Promise<{cart?: Pick<ShopifyCart, 'id' | 'checkoutUrl'> | null} | undefined> {
  const cart = getCart();
  if (!cart?.id || !identity.customerAccessToken) return undefined;
  const data = await sendIdentity(cart.id, identity, {lite: true});
  return {cart: data?.cartBuyerIdentityUpdate?.cart};
}

/** Replaces all codes of the cart. The list wins over the single code. */
export async function cartDiscountCodesUpdate({
  discountCode,
  discountCodeList,
}: {
  discountCode?: string;
  discountCodeList?: string[];
}): Promise<CartMutationPayload | undefined> {
  const discountCodes = discountCodeList?.length ? discountCodeList : discountCode ? [discountCode] : [];
  if (discountCodes.length === 0) return undefined;
  const send = async (): Promise<CartMutationPayload | undefined> => {
    const cart = getCart();
    try {
      const data = await sendCartChange<CartDiscountCodesUpdateData | null | undefined>(
        CartDiscountCodesUpdateDocument,
        {cartId: cart?.id, discountCodes, ...collectionsWanted()},
        useCartDiscountCodesUpdateMutation.getKey(),
      );
      const payload = data?.cartDiscountCodesUpdate;
      if (!data || !payload?.cart || !cart) return payload ?? undefined;
      const saved = await validateAndSaveCart(cart, data);
      return saved === 'outdated' ? undefined : (saved?.cart ?? undefined);
    } catch (error) {
      const present = cart?.id ? await storeAfterLostAnswer(cart) : undefined;
      if (!present || !hasCodes(present, discountCodes)) throw error;
      return {cart: present, userErrors: []};
    }
  };
  const payload = await changePresentCart(send, (answer) => answer?.userErrors);
  return payload?.cart ? payload : undefined;
}

async function readAndStore(id: string): Promise<ShopifyCart | null> {
  const present = await readCart(id);
  if (!present) return null;
  const cart = saveCart(present);
  const country = chosenCountry();
  if (!country || country === cart.buyerIdentity?.countryCode) return cart;
  const identified = await identifyBuyer(
    cart.id,
    {email: cart.buyerIdentity?.email, phone: cart.buyerIdentity?.phone},
    collectionsWanted(),
  );
  const saved = identified && saveAnswer(cart, identified);
  if (!saved || saved === 'outdated') return cart;
  console.log('[Shopify] syncCartById: syncing cart:', cartNumber(cart.id));
  return saved;
}

/** Stores the cart as the store has it, in the shopper's country. Null for one that the store does not know. */
export async function syncCartById(id: string | null | undefined): Promise<ShopifyCart | null> {
  if (!id) {
    console.log('[Shopify] syncCartById: No cart ID provided');
    return null;
  }
  try {
    return await runCartStep(() => readAndStore(id));
  } catch (error) {
    console.error('[Shopify] syncCartById: Error syncing cart:', error);
    return null;
  }
}

export interface DeliveryAddressResult {
  cart?: ShopifyCart | null;
  userErrors?: CartUserError[];
  error?: string;
}

async function deliver(address: DeliveryAddress, isWanted: () => boolean): Promise<DeliveryAddressResult> {
  const ended = {error: 'The cart has ended meanwhile'};
  const send = async (): Promise<DeliveryAddressResult> => {
    const cart = getCart();
    if (!cart?.id) return {error: 'Cart ID not found'};
    try {
      // Without the second try an order could go to an earlier address.
      const payload = await tryTwice(() => deliverCartTo(cart, address, isWanted));
      return isStored(cart) ? {cart: payload?.cart, userErrors: payload?.userErrors ?? []} : ended;
    } catch (error) {
      return {error: (error as Error).message || 'Failed to add delivery address'};
    }
  };
  return (await changePresentCart(send, ({userErrors}) => userErrors)) ?? ended;
}

let latest: {question: string; answer: Promise<DeliveryAddressResult>} | undefined;

/** Selects the address, and stores the cart with it. Whoever asks for the one that is on its way gets the same answer. */
export function addCartDeliveryAddress(address: DeliveryAddress, isWanted = () => true): Promise<DeliveryAddressResult> {
  const question = [getCart()?.id, address.id, addressText(address)].join();
  if (latest?.question === question) return latest.answer;
  const own = {question, answer: deliver(address, isWanted)};
  latest = own;
  const end = () => {
    if (latest === own) latest = undefined;
  };
  own.answer.then(end, end);
  return own.answer;
}
