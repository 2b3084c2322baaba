/** One change of the shopper's cart: a step of the queue, which finds the cart that the steps before it have stored. */
import {shouldDeleteEmptyCart} from '../settings/switches';
import type {CartMutationPayload, ManageCartInput, ShopifyCart} from '../types';
import {hasNewAttributes, mergeAgain, plainAttributes} from './attributes';
import {lineChanges} from './change-lines';
import type {CartChangeData, CartManageVariables} from './documents/manage';
import {forgottenCart, restoreCart} from './forgotten-cart';
import {expectedQuantities, hasSameLines, lineOf, shortages} from './line-quantities';
import {hasHappened, isOutcomeOpen, openChange, readAfterLostAnswer} from './lost-answer';
import {type Collections, changeNewCart} from './new-cart';
import {sendMarkedChange} from './refused-mark';
import {bearsMark, newMark, type SentChange} from './repeated-change';
import {joinedPayload, saveAnswer, validateAndSaveCart} from './save-answer';
import {getCart} from './stored-cart';

function attributesAfter({attributes}: ShopifyCart, {cartCustomAttributes, mergedAgainst}: ManageCartInput) {
  const wanted = plainAttributes(cartCustomAttributes);
  return mergedAgainst ? mergeAgain(wanted, plainAttributes(mergedAgainst), plainAttributes(attributes)) : wanted;
}

function variablesFor(cart: ShopifyCart, change: ManageCartInput) {
  const {linesToAdd, linesToUpdate, lineIdsToRemove} = lineChanges(change, cart);
  const {applyDiscountCode, removeDiscountCode, cartNoteToUpdate: note} = change;
  const attributes = attributesAfter(cart, change);
  const shouldMark = linesToAdd.length + linesToUpdate.length + lineIdsToRemove.length > 0;
  return {
    cartId: cart.id,
    linesToAdd,
    linesToUpdate,
    lineIdsToRemove,
    discountCodes: applyDiscountCode ? [applyDiscountCode] : [],
    note,
    attributes,
    shouldAddLines: linesToAdd.length > 0,
    shouldUpdateLines: linesToUpdate.length > 0,
    shouldRemoveLines: lineIdsToRemove.length > 0,
    shouldUpdateDiscountCodes: Boolean(applyDiscountCode) || removeDiscountCode === true,
    shouldUpdateCartAttributes:
      Array.isArray(change.cartCustomAttributes) &&
      hasNewAttributes(attributes, cart.attributes && plainAttributes(cart.attributes)),
    shouldUpdateCartNote: typeof note === 'string',
    marks: shouldMark ? [newMark(cart.id)] : [],
    shouldMark,
  } satisfies CartManageVariables;
}

type ChangeVariables = ReturnType<typeof variablesFor>;

/** The cart is already as the change wants it. */
const isNothing = (variables: ChangeVariables) =>
  !variables.shouldAddLines &&
  !variables.shouldUpdateLines &&
  !variables.shouldRemoveLines &&
  !variables.shouldUpdateDiscountCodes &&
  !variables.shouldUpdateCartAttributes &&
  !variables.shouldUpdateCartNote;

/** Undefined when no usable answer came. */
async function send(variables: ChangeVariables, collections: Collections) {
  try {
    return {data: await sendMarkedChange({...variables, ...collections})};
  } catch (error) {
    console.error('[Shopify] Error managing cart mutation - ', error);
    return undefined;
  }
}

/** The cart as it is now, in place of the answer that told it. */
function answerFrom(cart: ShopifyCart | null, {shouldUpdateLines, shouldRemoveLines}: ChangeVariables): CartChangeData {
  const forgotten = {code: 'INVALID', field: ['cartId'], message: 'The cart does not exist'};
  const payload = {cart, userErrors: cart ? [] : [forgotten]};
  return shouldUpdateLines || shouldRemoveLines ? {cartLinesUpdate: payload} : {cartLinesAdd: payload};
}

/** Of a change that stands; the shelf may have had fewer than it asked for. */
const outcomeOf = ({before, variables}: SentChange, cart: ShopifyCart) => ({
  cart,
  userErrors: shortages(expectedQuantities(before.lines.nodes.map(lineOf), variables), cart),
});

/** "again" when the change may run once more: the cart was forgotten, or the store has answered without doing anything. */
async function changeStoredCart(
  cart: ShopifyCart,
  change: ManageCartInput,
  collections: Collections,
): Promise<CartMutationPayload | 'again' | undefined> {
  const variables = variablesFor(cart, change);
  if (isNothing(variables)) return {cart, userErrors: []};
  const sent = {before: cart, variables};
  const answer = await send(variables, collections);
  const told = answer?.data ? joinedPayload(answer.data) : undefined;
  // The answer that counts was lost, and the one to its repeat has come.
  const repeat = told?.cart && bearsMark(told.cart, sent) ? told.cart : undefined;
  let data = answer?.data;
  let isDone = true;
  let isCarriedOut = true;
  if (!data || repeat) {
    const present = await readAfterLostAnswer(cart.id, sent, repeat);
    if (present === undefined) return undefined;
    data = answerFrom(present, variables);
    isDone = !present || hasHappened(sent, present);
    isCarriedOut = Boolean(present && bearsMark(present, sent));
  }
  const saved = await validateAndSaveCart(cart, data, shouldDeleteEmptyCart());
  if (saved === 'outdated') return undefined;
  if (!saved?.isCartValid) return 'again';
  if (!isDone) {
    if (answer && !isCarriedOut) return 'again';
    return told?.userErrors.length ? {cart: getCart() ?? null, userErrors: told.userErrors} : undefined;
  }
  const payload = saved.cart;
  if (!payload?.cart || payload.userErrors.length > 0) return payload ?? undefined;
  return {...payload, ...outcomeOf(sent, payload.cart)};
}

/** The stored cart; read anew when nobody knows what the last change has done to it. */
export async function presentCart(): Promise<ShopifyCart | null | undefined> {
  const cart = getCart();
  if (!cart?.id || !isOutcomeOpen(cart.id)) return cart;
  const present = await readAfterLostAnswer(cart.id);
  if (present === undefined) throw new Error('The cart cannot be read');
  const saved = present && saveAnswer(cart, present);
  return !saved || saved === 'outdated' ? getCart() : saved;
}

/** The add that was told as a failure although nobody knows, when the shopper has seen nothing of it and asks for it again. */
function addTriedAgain(change: ManageCartInput): SentChange | undefined {
  const shown = getCart();
  const open = shown?.id ? openChange(shown.id) : undefined;
  if (!shown || !open || !change.lineItemsToAdd?.length || !hasSameLines(shown, open.before)) return undefined;
  const wish = ({marks, shouldMark, ...variables}: SentChange['variables']) => JSON.stringify(variables);
  return wish(variablesFor(shown, change)) === wish(open.variables) ? open : undefined;
}

export async function changeCart(change: ManageCartInput, collections: Collections): Promise<CartMutationPayload | undefined> {
  const tried = addTriedAgain(change);
  for (let attempt = 1; attempt <= 2; attempt++) {
    const stored = await presentCart();
    if (attempt === 1 && tried && stored?.id === tried.before.id && hasHappened(tried, stored)) return outcomeOf(tried, stored);
    const forgotten = stored?.id ? undefined : forgottenCart();
    if (!stored?.id && !forgotten) return changeNewCart(change, collections);
    const cart = forgotten ? await restoreCart(forgotten, collections) : stored;
    if (!cart) return undefined;
    // A list that was made for no cart joins the one that has come back.
    const mergedAgainst = change.mergedAgainst ?? (forgotten && []);
    const outcome = await changeStoredCart(cart, {...change, mergedAgainst}, collections);
    if (outcome !== 'again') return outcome;
  }
  return undefined;
}
