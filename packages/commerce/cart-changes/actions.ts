/** The actions through which blocks, links and plugins change the cart. */
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext, ActionHandler} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {tell} from '#/corvana-screens/actions/tell';
import {addCartDeliveryAddress, type DeliveryAddressResult} from '../cart/buyer';
import {clearCart, getLegacyCart} from '../cart/stored-cart';
import {generateCartPermalink} from '../checkout/options';
import type {CartActionResult, CartLineChange, DeliveryAddress, ManageCartInput} from '../types';
import {addProduct, addVariant} from './add-to-cart';
import {refusalOf} from './answers';
import {changeLine, changeQuantity} from './change-quantity';
import {getCheckoutFromResponse, manageCartHandler} from './engine';

type ManageParams = ManageCartInput & {showMessage?: boolean; updateCartPageStateRequired?: boolean};

/**
 * Takes the two page options out of the parameters and builds the request from named fields.
 * `given` is not passed on whole, so a new field of the input has no effect until it is copied
 * below.
 */
async function manageCart({params}: Action, context: ActionContext): Promise<Partial<CartActionResult>> {
  const {showMessage, updateCartPageStateRequired, ...given} = (params ?? {}) as ManageParams;
  const {lineItemsToAdd, lineItemsToRemove, lineItemsToUpdate} = given;
  // Lists that a page has evaluated arrive as records.
  const request = {
    ...(lineItemsToAdd && {lineItemsToAdd: asList<CartLineChange>(lineItemsToAdd)}),
    ...(lineItemsToRemove && {lineItemsToRemove: asList<string>(lineItemsToRemove)}),
    ...(lineItemsToUpdate && {lineItemsToUpdate: asList<CartLineChange>(lineItemsToUpdate)}),
    applyDiscountCode: given.applyDiscountCode,
    removeDiscountCode: given.removeDiscountCode ?? false,
    cartNoteToUpdate: given.cartNoteToUpdate,
  };
  const result = await manageCartHandler(request, context, false, {updateCartPageStateRequired});
  const cartResponse = getCheckoutFromResponse(result);
  const refusal = refusalOf(result);
  // With a message the answer holds only the cart, even after a refusal; such a caller cannot read
  // the outcome from a status.
  if (showMessage) {
    await tell(handleAction, refusal ?? 'Added to cart');
    return {cartResponse};
  }
  if (!refusal) return {status: 'success', message: 'Added to cart', cartResponse};
  // A refusal without user errors answers 'fail' and hands over the cart if there is one. User
  // errors, or no result at all as after a lost request, answer 'error'.
  const isCut = result && result.userErrors.length === 0;
  return isCut ? {status: 'fail', message: refusal, ...(cartResponse && {cartResponse})} : {status: 'error', message: refusal};
}

function shareCart({params}: Action): CartActionResult | undefined {
  const lines = getLegacyCart()?.lineItems?.edges;
  if (!lines?.length) return {status: 'fail', message: 'Cart is empty'};
  const permalink = generateCartPermalink({lines});
  if (!permalink) return undefined;
  // Not awaited: the permalink is answered at once, and a share that fails is only logged.
  handleAction({action: 'SHARE_ITEM', params: {message: params?.message ?? '', url: permalink}}).catch((error) =>
    console.error('The cart could not be shared:', error),
  );
  return {status: 'success', permalink};
}

const deliverTo = ({params}: Action): Promise<DeliveryAddressResult> =>
  addCartDeliveryAddress(params?.address as DeliveryAddress);

/**
 * Each handler gets the action and the context. What it returns is the answer to the sender, so
 * the shapes above are relied on by blocks and plugins.
 */
export const cartActions: Record<string, ActionHandler> = {
  ADD_CART_DELIVERY_ADDRESS: deliverTo,
  ADD_TO_CART: addProduct,
  ADD_TO_CART_V2: addVariant,
  // Wrapped so that the action and the context are not handed to `clearCart` as its arguments.
  CLEAR_CART: () => clearCart(),
  MANAGE_CART: manageCart,
  SHARE_CART: shareCart,
  UPDATE_CART_QUANTITY: changeQuantity,
  UPDATE_CART_V2: changeLine,
};
