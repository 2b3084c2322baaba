/** A cart for a shopper who has none: their first one, or one in place of a cart that the store has forgotten. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {getUser} from '#/corvana-core/state/user';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {hasLeft} from '../customer/same-customer';
import {shouldAssociateAddressToCart, shouldDeleteEmptyCart} from '../settings/switches';
import type {Attribute, CartMutationPayload, CartUserError, DeliveryAddress, ManageCartInput, ShopifyCart} from '../types';
import {mergeAgain, plainAttributes} from './attributes';
import {buyerIdentity, isWholeAddress} from './buyer-details';
import {lineChanges} from './change-lines';
import {createCart, deliverTo, identifyBuyer} from './create-cart';
import {expectedQuantities, shortages} from './line-quantities';
import {saveAnswer} from './save-answer';
import {clearCart, clearRestoreCart, saveCart} from './stored-cart';

export interface Collections {
  collectionsFirst: number;
}

export interface CartContents {
  lines: Storefront.CartLineInput[];
  attributes: Attribute[];
  codes: string[];
  note?: string | null;
  /** Nobody asked for these lines just now: one that the store refuses is left out. */
  isRestored?: boolean;
}

interface NewCart extends CartContents {
  buyer: Storefront.CartBuyerIdentityInput;
}

const create = ({lines, attributes, codes, note, buyer}: NewCart, collections: Collections) =>
  createCart(
    {buyerIdentity: buyer, lines, ...(note && {note}), ...(codes.length > 0 && {discountCodes: codes}), attributes},
    collections,
  );

/** The place in the request's lines that an error is about. */
const placeOf = ({field}: CartUserError) => Number(field?.[field.indexOf('lines') + 1]);

/**
 * The store may refuse a whole cart for a sign-in that has ended, or a product of the forgotten cart that is no longer
 * sold. Without these the shopper could never add anything again.
 */
function withoutRefused(cart: NewCart, errors: CartUserError[]): NewCart | undefined {
  const {customerAccessToken, ...guest} = cart.buyer;
  const isSignInRefused = customerAccessToken && errors.some(({field}) => field?.includes('customerAccessToken'));
  const places = new Set(cart.isRestored ? errors.map(placeOf) : []);
  const lines = cart.lines.filter((_, place) => !places.has(place));
  if (!isSignInRefused && lines.length === cart.lines.length) return undefined;
  return {...cart, lines, buyer: isSignInRefused ? guest : cart.buyer};
}

/** The cart is there: what else the store is told of its buyer may fail. */
async function optional<Result>(request: Promise<Result>): Promise<Result | undefined> {
  try {
    return await request;
  } catch (error) {
    console.error('[Shopify] The store was not told whose the new cart is - ', error);
    return undefined;
  }
}

async function tellBuyer(cart: ShopifyCart, buyer: NewCart['buyer'], collections: Collections) {
  const address = getUser()?.defaultAddress as DeliveryAddress | null | undefined;
  if (shouldAssociateAddressToCart() && isWholeAddress(address)) await optional(deliverTo(cart.id, address));
  const identified = await optional(identifyBuyer(cart.id, buyer, collections));
  const saved = identified && saveAnswer(cart, identified);
  return !saved || saved === 'outdated' ? cart : saved;
}

/** Opens and stores a cart. Where the store makes none, only what it has said comes back. */
export async function openCartWith(
  contents: CartContents,
  collections: Collections,
): Promise<{cart?: ShopifyCart; userErrors: CartUserError[]}> {
  const customer = getUser();
  let cart: NewCart = {...contents, buyer: buyerIdentity()};
  let payload = await create(cart, collections);
  const rest = payload && !payload.cart && withoutRefused(cart, payload.userErrors);
  if (rest) {
    cart = rest;
    payload = await create(cart, collections);
  }
  if (!payload?.cart || hasLeft(customer)) return {userErrors: payload?.userErrors ?? []};
  const created = saveCart(payload.cart);
  clearRestoreCart();
  return {cart: await tellBuyer(created, cart.buyer, collections), userErrors: payload.userErrors};
}

/** The first change makes the cart. */
export async function changeNewCart(change: ManageCartInput, collections: Collections): Promise<CartMutationPayload | undefined> {
  const {linesToAdd: lines, linesToUpdate, lineIdsToRemove} = lineChanges(change, undefined);
  const {applyDiscountCode, cartNoteToUpdate: note, cartCustomAttributes, mergedAgainst} = change;
  const codes = applyDiscountCode ? [applyDiscountCode] : [];
  // The cart that the change was made for may have ended since: what belonged to that one ends with it.
  const attributes = mergeAgain(plainAttributes(cartCustomAttributes), plainAttributes(mergedAgainst), []);
  const {cart, userErrors} = await openCartWith({lines, attributes, codes, note}, collections);
  if (!cart) return userErrors.length > 0 ? {cart: null, userErrors} : undefined;

  const isTrimmed = linesToUpdate.length + lineIdsToRemove.length > 0;
  if (isTrimmed && cart.lines.nodes.length === 0 && shouldDeleteEmptyCart()) clearCart();
  // A line that should go is gone; one that should change is in no cart any more.
  const lost = linesToUpdate.filter(({quantity}) => quantity !== 0);
  const code = 'INVALID_MERCHANDISE_LINE';
  const known = [...userErrors, ...lost.map(() => ({code, field: ['lines'], message: SOMETHING_WENT_WRONG}))];
  const expected = expectedQuantities([], {linesToAdd: lines, linesToUpdate: [], lineIdsToRemove: []});
  return {cart, userErrors: known.length > 0 ? known : shortages(expected, cart)};
}
