/**
 * Every change of the cart's lines, codes and attributes passes through here. Functions of plugins and theme may rewrite
 * a change before it is sent, and answer the new cart with a further one, such as a gift that it has earned.
 * Each change has its turn, so the functions see the cart as all earlier changes have left it.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import {editableLegacyCart, shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCurrentCart, isStored} from '../cart/stored-cart';
import {getCartParams} from '../catalogue/product-analytics';
import type {CartLineChange, CartMutationPayload, ShopifyCart} from '../types';
import {mergeAttributes} from './cart-attributes';
import {type CartChange, type CartChangeContext, type Messages, runFunctions} from './functions';
import {noteJudged} from './judged';
import {takeTurn} from './turns';

export type {CartChange, CartChangeContext};

/** False when the change has failed altogether. */
export type CartChangeResult = (CartMutationPayload & {messages?: Messages}) | false;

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

/** What the changes of one turn share. */
interface Turn {
  context?: CartChangeContext;
  /** The changes that the store has answered, the latest first. */
  answered: CartChange[];
}

/** Functions hear of the answered changes only afterwards: they may well change the cart again. */
async function inTurn(context: CartChangeContext | undefined, work: (turn: Turn) => Promise<CartChangeResult>) {
  const turn: Turn = {context, answered: []};
  const result = await takeTurn(() => work(turn));
  for (const change of turn.answered) await runFunctions('cart-after-response', change, context);
  return result;
}

/** Nobody sees that a gift was lost, and so nobody asks for it again: what has failed is sent once more. */
async function sendFurther(change: CartChange, turn: Turn, cart: ShopifyCart): Promise<CartChangeResult> {
  const result = await updateCart(change, turn, true);
  return result || !isStored(cart) ? result : updateCart(change, turn, true);
}

/**
 * One further change, in answer to the new cart. Where it has set lines back, the gifts that came with it were judged on
 * the cart before that: functions are asked once more, and not again about what comes of it.
 */
async function followUp(result: Exclude<CartChangeResult, false>, turn: Turn, isLast = false): Promise<CartChangeResult> {
  const cart = result.cart ?? getCurrentCart();
  const offered = {currentCart: viewOf(cart), lineItemsToAdd: [], lineItemsToUpdate: []};
  const change = await runFunctions('manage-cart-after-response', offered, turn.context);
  // An order or a sign-out may have ended the cart meanwhile: its gift must not open the next one.
  if (!cart || !isStored(cart)) return result;
  const isWanted = hasLines(change) || Boolean(change.cartCustomAttributes?.length);
  const further = isWanted ? await sendFurther(change, turn, cart) : false;
  const messages = [...(result.messages ?? []), ...(change.messages ?? [])];
  const newer = further ? further.cart : undefined;
  // A change that has failed is still due, as is what a function could not tell.
  if (!change.isUndecided && (further || !isWanted)) noteJudged(newer ?? cart);
  const after = {...result, cart: newer ?? result.cart, ...(messages.length > 0 && {messages})};
  const hasSetBack = newer && change.lineItemsToUpdate?.length;
  return hasSetBack && !isLast ? followUp(after, turn, true) : after;
}

async function updateCart(request: CartChange, turn: Turn, skipHooks: boolean): Promise<CartChangeResult> {
  const stored = getCurrentCart();
  const {attributes, deletedKeys, mergedAgainst} = mergeAttributes(stored?.attributes, request.cartCustomAttributes);
  const asked = {currentCart: stored, ...request, cartCustomAttributes: attributes};
  const {change, messages, isEmptied} = skipHooks
    ? {change: asked, messages: undefined, isEmptied: false}
    : await prepare({...asked, currentCart: viewOf(stored)}, turn.context);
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
  turn.answered.unshift(change);

  const result = {cart, userErrors, ...messages};
  return skipHooks ? result : followUp(result, turn);
}

/** `skipHooks` sends the change as it is, and nothing after it. */
export function updateCartHandler(
  request: CartChange,
  context?: CartChangeContext,
  skipHooks = false,
): Promise<CartChangeResult> {
  return inTurn(context, (turn) => updateCart(request, turn, skipHooks));
}

/** For a change with a request of its own, such as a list of codes: it has its turn, and functions answer its cart. */
export function changeCartBy(
  send: () => Promise<CartMutationPayload | undefined>,
  context?: CartChangeContext,
): Promise<CartChangeResult> {
  return inTurn(context, async (turn) => {
    const payload = await send();
    return payload?.cart ? followUp(payload, turn) : (payload ?? false);
  });
}

async function manageCart(
  request: CartChange,
  context: CartChangeContext | undefined,
  skipHooks: boolean,
): Promise<CartChangeResult> {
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
  return {...payload, ...messages};
}

/** Any mix of changes at once, the note among them. The cart's attributes stay, and no function answers the new cart. */
export async function manageCartHandler(
  request: CartChange,
  context?: CartChangeContext,
  skipHooks = false,
  {updateCartPageStateRequired}: {updateCartPageStateRequired?: boolean} = {},
): Promise<CartChangeResult> {
  analytics.track('update_cart_multiple', {}, {...request});
  const result = await takeTurn(() => manageCart(request, context, skipHooks));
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
