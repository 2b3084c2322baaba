import {addCartDeliveryAddress, type BuyerIdentity, cartBuyerIdentityUpdate} from '../cart/buyer';
import {isWholeAddress} from '../cart/buyer-details';
import {replaceForgottenCart} from '../cart/gone-cart';
import {getCurrentCart} from '../cart/stored-cart';
import {shouldAssociateAddressToCart} from '../settings/switches';
import type {DeliveryAddress, ShopifyCart} from '../types';

interface Buyer extends Pick<BuyerIdentity, 'email' | 'phone'> {
  accessToken: string;
  associateCheckout?: boolean;
  defaultAddress?: DeliveryAddress | null;
}

function isOfAnother({buyerIdentity: buyer}: ShopifyCart, {email, phone}: Pick<Buyer, 'email' | 'phone'>): boolean {
  return buyer?.email ? buyer.email.toLowerCase() !== email?.toLowerCase() : Boolean(buyer?.phone) && buyer?.phone !== phone;
}

/** Ties the stored cart to the customer who signs in. A failure does not stop the sign-in. */
export async function updateCart({
  accessToken,
  email,
  phone,
  associateCheckout,
  defaultAddress,
}: Buyer): Promise<true | undefined> {
  const cart = getCurrentCart();
  if (!cart?.id || associateCheckout === false) return undefined;
  try {
    // A sign-in that the shop has ended leaves its cart behind, with addresses that are nobody else's.
    if (isOfAnother(cart, {email, phone})) await replaceForgottenCart(cart);
    await cartBuyerIdentityUpdate({customerAccessToken: accessToken, email, phone});
    if (isWholeAddress(defaultAddress) && shouldAssociateAddressToCart()) await addCartDeliveryAddress(defaultAddress);
    return true;
  } catch (error) {
    console.error('updateCart', error);
    return undefined;
  }
}
