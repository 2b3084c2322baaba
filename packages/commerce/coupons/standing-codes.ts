import {appStorageApi} from '#/corvana-core/state/app-storage';
import {cartDiscountCodesUpdate} from '../cart/buyer';
import {getCart} from '../cart/stored-cart';
import {type CartChangeContext, changeCartBy} from '../cart-changes/engine';
import type {ShopifyCart} from '../types';

type Cart = ShopifyCart | null | undefined;

const applicableCodes = (cart: Cart) => cart?.discountCodes?.flatMap(({code, applicable}) => (applicable ? code : [])) ?? [];

/** A gift that goes with a code and comes back with it is a new line. */
const linesOf = (cart: Cart) => cart?.lines?.nodes.map(({id}) => id).join();

/**
 * New codes take the place of those that apply, even when the store then refuses them. Called before they are sent, this
 * hands out a function that puts the former ones back; it tells whether the cart has what it had.
 */
export function followStandingCodes(newCodes: readonly string[]): {
  putBack(context: CartChangeContext): Promise<boolean>;
  forget(): void;
} {
  const holdsNew = (cart: Cart) => cart?.discountCodes?.some(({code}) => newCodes.includes(code)) ?? false;
  const formerLines = linesOf(getCart());
  let standing = applicableCodes(getCart());
  // Changes that were asked for earlier can still come first, another coupon among them.
  const forget = appStorageApi().subscribe(() => {
    const cart = getCart();
    if (!holdsNew(cart)) standing = applicableCodes(cart);
  });

  async function putBack(context: CartChangeContext): Promise<boolean> {
    let discountCodeList: string[] = [];
    try {
      await changeCartBy(async () => {
        // Only when its turn has come: a coupon that was applied meanwhile stays.
        if (holdsNew(getCart())) discountCodeList = standing.filter((code) => !newCodes.includes(code));
        return cartDiscountCodesUpdate({discountCodeList});
      }, context);
    } catch (error) {
      console.error('The coupon that applied before could not be put back:', error);
    }
    const present = applicableCodes(getCart());
    return discountCodeList.every((code) => present.includes(code)) && linesOf(getCart()) === formerLines;
  }
  return {putBack, forget};
}
