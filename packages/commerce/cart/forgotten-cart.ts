/** A cart that the store has forgotten is made again as it was, before anything else changes. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isRestoreCartEnabled} from '../settings/switches';
import type {ShopifyCart} from '../types';
import {plainAttributes} from './attributes';
import {chooseAgain} from './delivery-address';
import {followLines} from './line-ids';
import {type CartContents, type Collections, openCartWith} from './new-cart';
import {clearRestoreCart, saveCart} from './stored-cart';

const contentsOf = ({lines, attributes, discountCodes, note}: ShopifyCart): CartContents => ({
  lines: lines.nodes.map((line) => ({
    merchandiseId: line.merchandise.id,
    quantity: line.quantity,
    attributes: plainAttributes(line.attributes),
  })),
  attributes: plainAttributes(attributes),
  codes: discountCodes?.map(({code}) => code) ?? [],
  note,
  isRestored: true,
});

interface ForgottenCart {
  former: ShopifyCart;
  contents: CartContents;
}

const waiting = () => appStorageApi().getState().shopifyCartRestore as ShopifyCart | null | undefined;

/** The one that waits, unless another is given: nothing where a shop leaves forgotten carts alone. */
export function forgottenCart(former = waiting()): ForgottenCart | undefined {
  if (!former || !isRestoreCartEnabled()) return undefined;
  try {
    return {former, contents: contentsOf(former)};
  } catch (error) {
    console.error('[Shopify] Error restoring cart - ', error);
    return undefined;
  }
}

/** The present copy, and the carts that it was made from. */
interface Copy {
  id: string;
  of: string[];
}

const presentCopy = () => appStorageApi().getState().copied_cart as Copy | null | undefined;

const formersOf = (id: string): string[] => {
  const copy = presentCopy();
  return copy?.id === id ? copy.of : [];
};

/** Whether it is the cart of that id, or one that was made again from it. What an order has left over of a cart bears no id. */
export const isMadeFrom = ({id}: ShopifyCart, former: string): boolean => id === former || formersOf(id).includes(former);

/** Not what an order has left over: that is no cart of the store, and waits for the next change. */
function putBack(former: ShopifyCart): void {
  if (!former.id || waiting() !== former) return;
  saveCart(former);
  clearRestoreCart();
}

/** Undefined when the store makes no new cart: the former is then the stored one again, and found gone by the next change. */
export async function restoreCart({former, contents}: ForgottenCart, collections: Collections): Promise<ShopifyCart | undefined> {
  let cart: ShopifyCart | undefined;
  try {
    ({cart} = await openCartWith(contents, collections));
  } finally {
    if (!cart) putBack(former);
  }
  if (!cart) return undefined;
  followLines(former, cart);
  chooseAgain(former, cart);
  const copy: Copy | null = former.id ? {id: cart.id, of: [former.id, ...formersOf(former.id)]} : null;
  appStorageApi().setState({copied_cart: copy});
  return cart;
}
