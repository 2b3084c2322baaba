/** A cart holds one plan at most: the new one is added only once the old one is seen to be gone. */
import {getCart} from '#/commerce/cart/stored-cart';
import type {CartActionResult} from '#/commerce/types';
import type {Action, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {isPlan, linesOf, PLAN_MARK, variantOf} from './membership';

interface Sender {
  onAction: OnAction;
  /** What the sender's page shows. A change of the cart takes its place only where that is the cart. */
  blockData: unknown;
}

async function replace(adding: Action, {onAction, blockData}: Sender): Promise<CartActionResult | undefined> {
  const cart = getCart();
  const updateCartPageStateRequired = Boolean(cart?.id) && (blockData as {id?: unknown} | null | undefined)?.id === cart?.id;
  const old = linesOf(cart).find(isPlan);
  if (old) {
    const variant = variantOf(old);
    const params = {product: variant?.product, variant, quantity: 0, lineItemId: old.id, updateCartPageStateRequired};
    await onAction({action: 'UPDATE_CART_V2', params});
    // A removal answers nothing, whether or not it has worked.
    if (linesOf(getCart()).some(({id}) => id === old.id)) return undefined;
  }
  const params = {quantity: 1, customAttributes: [PLAN_MARK], updateCartPageStateRequired, ...adding.params};
  return (await onAction({...adding, action: 'ADD_TO_CART_V2', params})) as CartActionResult | undefined;
}

let isRunning = false;

/** Tells the shopper how it went, and answers whether the plan is in the cart. A call while another runs is dropped. */
export async function putPlanInCart(adding: Action, sender: Sender): Promise<boolean> {
  if (isRunning) return false;
  isRunning = true;
  try {
    const result = await replace(adding, sender);
    const isAdded = result?.status === 'success';
    await tell(sender.onAction, isAdded ? result.message || 'Cart Updated' : 'Something went wrong, Please try again');
    return isAdded;
  } finally {
    isRunning = false;
  }
}
