/** A change while no cart is stored: the first one, and the one after a cart that the store has forgotten. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {isRestoreCartEnabled, shouldAssociateAddressToCart, shouldDeleteEmptyCart} from '../settings/switches';
import type {Attribute, CartMutationPayload, CartUserError, DeliveryAddress, ManageCartInput, ShopifyCart} from '../types';
import {joinRestored, plainAttributes} from './attributes';
import {buyerIdentity} from './buyer-details';
import {lineChanges} from './change-lines';
import {expectedQuantities, type LineChanges, lineKey, shortages} from './line-quantities';
import {createCart, deliverTo, identifyBuyer} from './open-cart';
import {followRestoredLines, type NewLine, restoredLines} from './restored-lines';
import {clearCart, clearRestoreCart, isStored, saveCart} from './stored-cart';

interface NewCart {
  lines: NewLine[];
  attributes: Attribute[];
  codes: string[];
  note?: string | null;
  buyer: Storefront.CartBuyerIdentityInput;
}

function forgottenCart(): ShopifyCart | undefined {
  const cart = appStorageApi().getState().shopifyCartRestore as ShopifyCart | null | undefined;
  return isRestoreCartEnabled() && cart?.id ? cart : undefined;
}

function contentsOf(change: ManageCartInput, changes: LineChanges, forgotten: ShopifyCart | undefined): NewCart {
  const {applyDiscountCode, removeDiscountCode, cartNoteToUpdate: note, mergedAgainst} = change;
  const asked: NewCart = {
    lines: changes.linesToAdd.map((input) => ({input, isAskedFor: true})),
    attributes: plainAttributes(change.cartCustomAttributes),
    codes: applyDiscountCode ? [applyDiscountCode] : [],
    note,
    buyer: buyerIdentity(),
  };
  if (!forgotten) return asked;
  try {
    const keepsCodes = !applyDiscountCode && !removeDiscountCode;
    return {
      ...asked,
      lines: [...asked.lines, ...restoredLines(forgotten, changes)],
      attributes: joinRestored(asked.attributes, mergedAgainst, plainAttributes(forgotten.attributes)),
      codes: keepsCodes ? (forgotten.discountCodes?.map(({code}) => code) ?? []) : asked.codes,
      note: note ?? forgotten.note,
    };
  } catch (error) {
    console.error('[Shopify] Error restoring cart - ', error);
    return asked;
  }
}

/** The place in the request's lines that an error is about. */
function placeOf({field}: CartUserError): number {
  return Number(field?.[field.indexOf('lines') + 1]);
}

/**
 * The store may refuse a whole cart for what nobody asked for now: a sign-in that has ended, a product of the forgotten
 * cart that is no longer sold. Without these the shopper could never add anything again.
 */
function withoutRefused(contents: NewCart, errors: CartUserError[]): NewCart | undefined {
  const {lines, buyer} = contents;
  const places = new Set(errors.map(placeOf));
  const accepted = lines.filter(({isAskedFor}, place) => isAskedFor || !places.has(place));
  const {customerAccessToken, ...guest} = buyer;
  const isSignInRefused = customerAccessToken && errors.some(({field}) => field?.includes('customerAccessToken'));
  if (accepted.length === lines.length && !isSignInRefused) return undefined;
  return {...contents, lines: accepted, buyer: isSignInRefused ? guest : buyer};
}

async function create(contents: NewCart, collections: {collectionsFirst: number}) {
  const {lines, attributes, codes, note, buyer} = contents;
  const input: Storefront.CartInput = {
    buyerIdentity: buyer,
    lines: lines.map((line) => line.input),
    ...(note && {note}),
    ...(codes.length > 0 && {discountCodes: codes}),
    attributes,
  };
  return {contents, payload: await createCart(input, collections)};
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

async function tellBuyer(cart: ShopifyCart, buyer: NewCart['buyer'], collections: {collectionsFirst: number}) {
  const {defaultAddress} = getUser() ?? {};
  if (shouldAssociateAddressToCart() && defaultAddress?.address1) {
    await optional(deliverTo(cart.id, defaultAddress as DeliveryAddress));
  }
  const identified = await optional(identifyBuyer(cart.id, buyer, collections));
  return identified && isStored(cart) ? saveCart(identified) : cart;
}

/** What did not come about of the change itself. */
function failures(errors: CartUserError[], lines: NewLine[], {linesToUpdate}: LineChanges, cart: ShopifyCart) {
  const restored = new Set(lines.map(({formerId}) => formerId));
  const refused = errors.filter((error) => lines[placeOf(error)]?.isAskedFor ?? true);
  // A line that should go is gone; one that should change is in no cart any more.
  const lost = linesToUpdate.filter(({id, quantity}) => quantity !== 0 && !restored.has(id));
  const code = 'INVALID_MERCHANDISE_LINE';
  const known = [...refused, ...lost.map(() => ({code, field: ['lines'], message: 'Something went wrong'}))];
  if (known.length > 0) return known;

  const keyOf = ({input}: NewLine) => lineKey({variantId: input.merchandiseId, attributes: input.attributes});
  const asked = new Set(lines.filter(({isAskedFor}) => isAskedFor).map(keyOf));
  const linesToAdd = lines.map(({input}) => input);
  const expected = expectedQuantities([], {linesToAdd, linesToUpdate: [], lineIdsToRemove: []});
  return shortages(new Map([...expected].filter(([key]) => asked.has(key))), cart);
}

export async function changeNewCart(
  change: ManageCartInput,
  collections: {collectionsFirst: number},
): Promise<CartMutationPayload | undefined> {
  const forgotten = forgottenCart();
  const changes = lineChanges(change, forgotten);
  let {contents, payload} = await create(contentsOf(change, changes, forgotten), collections);
  const rest = payload && !payload.cart && withoutRefused(contents, payload.userErrors);
  if (rest) ({contents, payload} = await create(rest, collections));
  if (!payload?.cart) return undefined;

  const {lines, buyer} = contents;
  const created = saveCart(payload.cart);
  clearRestoreCart();
  followRestoredLines(lines, created);
  const cart = await tellBuyer(created, buyer, collections);

  const isTrimmed = changes.linesToUpdate.length + changes.lineIdsToRemove.length > 0;
  if (isTrimmed && cart.lines.nodes.length === 0 && shouldDeleteEmptyCart()) clearCart();
  return {cart, userErrors: failures(payload.userErrors, lines, changes, cart)};
}
