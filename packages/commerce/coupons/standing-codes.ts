import {appStorageApi} from '#/corvana-core/state/app-storage';
import {cartDiscountCodesUpdate} from '../cart/buyer';
import {getCart} from '../cart/stored-cart';
import type {ShopifyCart} from '../types';

type Cart = ShopifyCart | null | undefined;

const applicableCodes = (cart: Cart) => cart?.discountCodes?.flatMap(({code, applicable}) => (applicable ? code : [])) ?? [];

/**
 * New codes take the place of those that apply, even when the store then refuses them. Called before they are sent, this
 * hands out a function that puts the former ones back; it tells whether the cart has what it had.
 */
export function followStandingCodes(newCodes: readonly string[]): {putBack(): Promise<boolean>; forget(): void} {
  const holdsNew = (cart: Cart) => cart?.discountCodes?.some(({code}) => newCodes.includes(code)) ?? false;
  let standing = applicableCodes(getCart());
  // Changes that were asked for earlier can still come first, another coupon among them.
  const forget = appStorageApi().subscribe(() => {
    const cart = getCart();
    if (!holdsNew(cart)) standing = applicableCodes(cart);
  });

  async function putBack(): Promise<boolean> {
    const discountCodeList = standing.filter((code) => !newCodes.includes(code));
    if (discountCodeList.length === 0 || !holdsNew(getCart())) return true;
    try {
      await cartDiscountCodesUpdate({discountCodeList});
    } catch (error) {
      console.error('The coupon that applied before could not be put back:', error);
    }
    const present = applicableCodes(getCart());
    return discountCodeList.every((code) => present.includes(code));
  }
  return {putBack, forget};
}
