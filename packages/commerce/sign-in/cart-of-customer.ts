import {getUser, isSignedIn} from '#/corvana-core/state/user';
import {addCartDeliveryAddress, type BuyerIdentity, cartBuyerIdentityUpdate} from '../cart/buyer';
import {isWholeAddress} from '../cart/buyer-details';
import {collectionsWanted} from '../cart/collections-limit';
import {forgottenCart, restoreCart} from '../cart/forgotten-cart';
import {runCartStep} from '../cart/queue';
import {readCart} from '../cart/requests';
import {setRejectedCartAside} from '../cart/save-answer';
import {clearCart, getCurrentCart, isStored, saveRestoreCart} from '../cart/stored-cart';
import {logoutUserLocally} from '../customer/sign-out';
import {shouldAssociateAddressToCart} from '../settings/switches';
import type {DeliveryAddress, ShopifyCart} from '../types';

interface Buyer extends Pick<BuyerIdentity, 'email' | 'phone'> {
  accessToken: string;
  associateCheckout?: boolean;
  defaultAddress?: DeliveryAddress | null;
}

type Person = Pick<Buyer, 'email' | 'phone'>;

function isAnother(buyer: Person | null | undefined, {email, phone}: Person): boolean {
  return buyer?.email ? buyer.email.toLowerCase() !== email?.toLowerCase() : Boolean(buyer?.phone) && buyer?.phone !== phone;
}

/**
 * Another customer gets what is in the cart, in a new one: name, addresses, codes and note were the last one's. The lines wait for
 * the next change where the store does not answer.
 */
async function passOn(cart: ShopifyCart): Promise<void> {
  await runCartStep(async () => {
    if (!isStored(cart)) return;
    const present = await readCart(cart.id).catch(() => undefined);
    // Only a cart that the store no longer has can have been ordered. What is left of it waits then.
    if (present === null) setRejectedCartAside();
    clearCart();
    const left = present === null ? forgottenCart()?.former : (present ?? cart);
    const lines = left && forgottenCart({id: '', lines: left.lines});
    saveRestoreCart(lines?.former ?? null);
    if (lines) await restoreCart({...lines, former: cart}, {collectionsFirst: 0, ...collectionsWanted()});
  });
}

/** Ties the stored cart to the customer who signs in. A failure does not stop the sign-in. */
export async function updateCart({
  accessToken,
  email,
  phone,
  associateCheckout,
  defaultAddress,
}: Buyer): Promise<true | undefined> {
  // On a link for a new password, or in another tab. A new cart would still be theirs, and go to their address.
  const isReplaced = isSignedIn(getUser()) && isAnother(getUser(), {email, phone});
  if (isReplaced) logoutUserLocally();
  const cart = getCurrentCart();
  if (!cart?.id || associateCheckout === false) return undefined;
  try {
    // A sign-in that the shop has ended leaves its cart behind, with addresses that are nobody else's.
    if (isReplaced || isAnother(cart.buyerIdentity, {email, phone})) await passOn(cart);
    await cartBuyerIdentityUpdate({customerAccessToken: accessToken, email, phone});
    if (isWholeAddress(defaultAddress) && shouldAssociateAddressToCart()) await addCartDeliveryAddress(defaultAddress);
    return true;
  } catch (error) {
    console.error('updateCart', error);
    return undefined;
  }
}
