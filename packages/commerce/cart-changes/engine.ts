/**
 * Every change of the cart's lines, codes and attributes passes through here. Functions of plugins and theme may rewrite
 * a change before it is sent, and answer the new cart with a further one, such as a gift that it has earned.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {asList} from '#/corvana-core/templates/values';
import type {ActionContext} from '#/corvana-core/types';
import {editableLegacyCart, shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCurrentCart, isStored} from '../cart/stored-cart';
import {getCartParams} from '../catalogue/product-analytics';
import type {CartLineChange, CartMutationPayload, LegacyCart, ManageCartInput, ShopifyCart} from '../types';
import {mergeAttributes} from './cart-attributes';
import {cartHelpers} from './helpers';

export type CartChangeContext = Partial<ActionContext>;

/** What a function has to tell the shopper about lines that it has cut or left out. */
type Messages = {message: string}[];

export interface CartChange extends ManageCartInput {
  /** For the functions; none before the first add. */
  currentCart?: LegacyCart | ShopifyCart | null;
  messages?: Messages;
}

/** False when the change has failed altogether. */
export type CartChangeResult = (CartMutationPayload & {messages?: Messages}) | false;

type Trigger = 'manage-cart-before-update' | 'manage-cart-after-response' | 'cart-after-response';

/** A function that fails, or hands back nothing, leaves the change as it is. */
async function runFunctions(trigger: Trigger, change: CartChange, context?: CartChangeContext): Promise<CartChange> {
  try {
    return (await corvanaFunctions.runCorvanaFunction(trigger, change, {...context, cartHelpers})) ?? change;
  } catch (error) {
    console.error(`A function on "${trigger}" failed:`, error);
    return change;
  }
}

/** Functions edit it in place. */
const viewOf = (cart: ShopifyCart | null | undefined) => (cart?.id ? editableLegacyCart(cart) : undefined);

const sentLine = ({id, quantity, variantId, customAttributes}: CartLineChange): CartLineChange => ({
  quantity,
  variantId,
  // A list that a page has evaluated arrives as a record.
  customAttributes: customAttributes && asList(customAttributes),
  ...(id && {id}),
});

const sentLines = ({lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove}: CartChange) => ({
  lineItemsToAdd: lineItemsToAdd?.map(sentLine) ?? [],
  lineItemsToUpdate: lineItemsToUpdate?.map(sentLine) ?? [],
  lineItemsToRemove: lineItemsToRemove ?? [],
});

const sentCodes = ({applyDiscountCode, removeDiscountCode}: CartChange) => ({
  applyDiscountCode: applyDiscountCode || '',
  removeDiscountCode: removeDiscountCode || false,
});

const hasLines = ({lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove}: CartChange) =>
  Boolean(lineItemsToAdd?.length || lineItemsToUpdate?.length || lineItemsToRemove?.length);

const hasCodeOrNote = ({applyDiscountCode, removeDiscountCode, cartNoteToUpdate}: CartChange) =>
  Boolean(applyDiscountCode || removeDiscountCode || typeof cartNoteToUpdate === 'string');

/** The change after the functions; without anything to send when they have taken out all of its lines. */
async function prepare(asked: CartChange, context?: CartChangeContext) {
  const hadLines = hasLines(asked);
  const change = await runFunctions('manage-cart-before-update', asked, context);
  const messages = change.messages?.length ? {messages: change.messages} : undefined;
  return {change, messages, isEmptied: hadLines && !hasLines(change) && !hasCodeOrNote(change)};
}

const notSent = (messages: {messages: Messages} | undefined): CartChangeResult =>
  messages ? {cart: null, userErrors: [], ...messages} : false;

const changeEvent = (before: ShopifyCart | null | undefined) => (before?.id ? 'cart_updated' : 'cart_created');

/** One further change, in answer to the new cart. Functions are not asked again about what comes of it. */
async function followUp(cart: ShopifyCart | null | undefined, context?: CartChangeContext): Promise<CartChangeResult> {
  const offered = {currentCart: viewOf(cart), lineItemsToAdd: [], lineItemsToUpdate: []};
  const change = await runFunctions('manage-cart-after-response', offered, context);
  // An order or a sign-out may have ended the cart meanwhile: its gift must not open the next one.
  if (!cart || !isStored(cart)) return false;
  return hasLines(change) || change.cartCustomAttributes?.length ? updateCartHandler(change, context, true) : false;
}

/** `skipHooks` sends the change as it is, and nothing after it. */
export async function updateCartHandler(
  request: CartChange,
  context?: CartChangeContext,
  skipHooks = false,
): Promise<CartChangeResult> {
  const stored = getCurrentCart();
  const {attributes, deletedKeys, mergedAgainst} = mergeAttributes(stored?.attributes, request.cartCustomAttributes);
  const asked = {currentCart: stored, ...request, cartCustomAttributes: attributes};
  const {change, messages, isEmptied} = skipHooks
    ? {change: asked, messages: undefined, isEmptied: false}
    : await prepare({...asked, currentCart: viewOf(stored)}, context);
  if (isEmptied) return notSent(messages);

  const payload = await manageShopifyCartMutation({
    ...sentLines(change),
    ...sentCodes(change),
    cartCustomAttributes: (change.cartCustomAttributes ?? attributes).filter(({key}) => !deletedKeys.has(key)),
    mergedAgainst,
  });
  if (!payload) return false;
  const {cart, userErrors} = payload;
  if (cart) analytics.track(changeEvent(stored), getCartParams(cart), {cart: shopifyCartToLegacyCart(cart)});

  const further = !skipHooks && (await followUp(cart ?? getCurrentCart(), context));
  await runFunctions('cart-after-response', change, context);
  return {cart: (further ? further.cart : undefined) ?? cart, userErrors, ...messages};
}

/** Any mix of changes at once, the note among them. The cart's attributes stay, and no function answers the new cart. */
export async function manageCartHandler(
  request: CartChange,
  context?: CartChangeContext,
  skipHooks = false,
  {updateCartPageStateRequired}: {updateCartPageStateRequired?: boolean} = {},
): Promise<CartChangeResult> {
  analytics.track('update_cart_multiple', {}, {...request});
  const stored = getCurrentCart();
  const {change, messages, isEmptied} = skipHooks
    ? {change: request, messages: undefined, isEmptied: false}
    : await prepare({...request}, context);
  if (isEmptied) return notSent(messages);

  const {cartNoteToUpdate} = change;
  const attributes = stored?.attributes ?? [];
  const payload = await manageShopifyCartMutation({
    ...sentLines(change),
    ...sentCodes(change),
    ...(typeof cartNoteToUpdate === 'string' && {cartNoteToUpdate}),
    cartCustomAttributes: attributes,
    mergedAgainst: attributes,
  });
  if (!payload) return false;
  if (payload.cart) analytics.track(changeEvent(stored), getCartParams(payload.cart));
  const result = {...payload, ...messages};
  if (updateCartPageStateRequired) refreshCartScreen(result, context);
  return result;
}

/** The cart of a result. Callbacks of the filter may look at it or edit it; what they give back is not used. */
export function getCheckoutFromResponse(result: CartChangeResult | undefined): ShopifyCart | undefined {
  const cart = (result ? result.cart : undefined) ?? undefined;
  if (cart) applyFilters('shopify-checkout-cart-page-response', cart);
  return cart;
}

/** Shows the new cart on the screen that sent the change. */
export function refreshCartScreen(result: CartChangeResult, context?: CartChangeContext): void {
  const cart = getCheckoutFromResponse(result);
  if (!cart?.id) return;
  // While functions were at work on this change, a later one may have been stored and shown.
  const stored = getCurrentCart();
  context?.coreDispatch?.({type: 'SET_BLOCK_DATA', blockData: stored?.id === cart.id ? stored : cart});
}
