/** What functions on the cart's triggers can ask of the cart, and a way to store the one that they have made. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {getCart} from '../cart/stored-cart';
import {shopifyIdHelper} from '../shop/ids';
import type {CartLineChange, LegacyCart, LegacyCartLineItem, VariantNode} from '../types';

/** The value that such a function receives: the cart, and what is about to change in it. */
export interface CartFunctionValue {
  currentCart?: LegacyCart | null;
  lineItemsToAdd?: CartLineChange[];
  lineItemsToUpdate?: CartLineChange[];
  [member: string]: unknown;
}

const amountOf = (amount: string | undefined) => Number.parseFloat(amount ?? '');

/** The cart's total after the changes; nothing when that cannot be told. */
export function getCartSum({currentCart, lineItemsToAdd = [], lineItemsToUpdate = []}: CartFunctionValue): number | undefined {
  try {
    let sum = currentCart ? amountOf(currentCart.totalPrice!.amount || '0') : 0;
    for (const {quantity, variant} of lineItemsToAdd) {
      const {node} = variant as {node: VariantNode};
      sum += quantity! * amountOf(node.price?.amount);
    }
    for (const {id, quantity, variant} of lineItemsToUpdate) {
      const line = currentCart?.lineItems?.edges?.find(({node}) => node.id === id);
      const {price} = variant as VariantNode;
      sum += (quantity! - (line?.node.quantity ?? Number.NaN)) * amountOf(price?.amount);
    }
    return sum;
  } catch (error) {
    console.log('getCartSum - error', error);
    return undefined;
  }
}

/** The line, or the line to be added, that holds the variant; false when it is about to be taken out. */
export function hasVariantInCart(
  {currentCart, lineItemsToAdd = [], lineItemsToUpdate = []}: CartFunctionValue,
  variantId: string,
): LegacyCartLineItem | CartLineChange | false | undefined {
  try {
    const wanted = shopifyIdHelper(variantId);
    const isWanted = (id: string | undefined) => shopifyIdHelper(id) === wanted;
    const found =
      currentCart?.lineItems?.edges?.find(({node}) => isWanted(node.variant?.id)) ??
      lineItemsToAdd.find((line) => isWanted(line.variantId));
    const isTakenOut = lineItemsToUpdate.some((line) => line.quantity === 0 && isWanted(line.variantId));
    return found && isTakenOut ? false : found;
  } catch (error) {
    console.log('hasVariantInCart-error', error);
    return false;
  }
}

/** The number of items in the stored cart, whatever cart is passed. */
export function getCartTotalItemsCount(_cart?: unknown): number {
  return getCart()?.totalQuantity ?? 0;
}

function withoutLists(line: LegacyCartLineItem): LegacyCartLineItem {
  const {variant} = line.node;
  if (!variant?.product) return line;
  const {collections, tags, ...product} = variant.product;
  return {...line, node: {...line.node, variant: {...variant, product}}};
}

/** A copy without the products' collections and tags, which would fill the device. */
async function filterCartSaveData(cart: LegacyCart): Promise<{cartData: LegacyCart; cartItemsCount: number}> {
  const edges = cart.lineItems?.edges ?? [];
  return {
    cartData: {...cart, lineItems: {...cart.lineItems, edges: edges.map(withoutLists)}},
    cartItemsCount: edges.reduce((count, {node}) => count + node.quantity, 0),
  };
}

/** Stores the view that older blocks read. The store's own cart stays as it is. */
async function saveCart(cart: LegacyCart | null | undefined): Promise<void> {
  if (!cart?.id || !cart.lineItems?.edges) return;
  const {cartData, cartItemsCount} = await filterCartSaveData(cart);
  appStorageApi().setState({checkout: cartData as AnyRecord, checkout_items_count: cartItemsCount});
}

export const cartHelpers = {getCartSum, hasVariantInCart, getCartTotalItemsCount, filterCartSaveData, saveCart};
