import {addCartDeliveryAddress, type BuyerIdentity, cartBuyerIdentityUpdate} from '../cart/buyer';
import {getCurrentCart} from '../cart/stored-cart';
import {shouldAssociateAddressToCart} from '../settings/switches';
import type {DeliveryAddress} from '../types';

interface Buyer extends Pick<BuyerIdentity, 'email' | 'phone'> {
  accessToken: string;
  associateCheckout?: boolean;
  defaultAddress?: DeliveryAddress | null;
}

/** Ties the stored cart to the customer who signs in. A failure does not stop the sign-in. */
export async function updateCart({
  accessToken,
  email,
  phone,
  associateCheckout,
  defaultAddress,
}: Buyer): Promise<true | undefined> {
  if (!getCurrentCart()?.id || associateCheckout === false) return undefined;
  try {
    await cartBuyerIdentityUpdate({customerAccessToken: accessToken, email, phone});
    if (defaultAddress && shouldAssociateAddressToCart()) await addCartDeliveryAddress(defaultAddress);
    return true;
  } catch (error) {
    console.error('updateCart', error);
    return undefined;
  }
}
