import {pause} from '#/platform/time';
import {changeCartBy} from '../cart-changes/engine';
import {isJudged} from '../cart-changes/judged';
import {earlierCartChanges} from '../cart-changes/turns';
import {dropConnectionGaps} from '../data-source/answers';
import {changeMethod} from '../data-source/change';
import {getCartFields} from '../data-source/field-trees/cart';
import type {ShopifySource} from '../data-source/frame';
import {runCachedQuery} from '../storefront/request';
import type {Attribute, ShopifyCart} from '../types';
import {collectionsWanted} from './collections-limit';
import {type CurrentCartData, CurrentCartDocument, useCurrentCartQuery} from './documents/current';
import {mendGoneCart} from './gone-cart';
import {cartRequestLimits} from './requests';
import {storeRead} from './reread';
import {getCart} from './stored-cart';

const answer = () => `cart { ${getCartFields()} } userErrors { code field message }`;

const cartChange = (field: string, types: Record<string, string>, operation = field) =>
  changeMethod({field, operation, types: {...types, cartId: 'ID!'}, answer});

const updateDiscountCodes = cartChange('cartDiscountCodesUpdate', {discountCodes: '[String!]! = []'});

const updateBuyerIdentity = cartChange('cartBuyerIdentityUpdate', {buyerIdentity: 'CartBuyerIdentityInput!'});

/** On a slow network the page shows the cart without them. What comes later is told at the press. */
const PATIENCE_FOR_GIFTS = 2000;

/** What the cart has earned and a bad network has lost comes when the shopper is about to order. */
const giveLostGifts = (newest: () => ShopifyCart | null | undefined) =>
  changeCartBy(async () => {
    const cart = newest();
    return cart ? {cart, userErrors: []} : undefined;
  });

async function readNewestCart(id: string): Promise<{data: CurrentCartData}> {
  const before = getCart();
  const variables = {id, ...collectionsWanted()};
  const key = useCurrentCartQuery.getKey({id});
  const data = dropConnectionGaps(await runCachedQuery<CurrentCartData>(CurrentCartDocument, variables, key, cartRequestLimits));
  if (before?.id !== id) return {data};
  if (data.cart === null) await mendGoneCart(before);
  // A change made on another screen does not tell the cart page when it ends, and is newer than what was read.
  await earlierCartChanges();
  const stored = await storeRead(before, data.cart);
  // The page gets the record that was read: by it the page knows that this is news, and no answer to a change.
  const newest = () => (getCart() === stored ? data.cart : getCart());
  const cart = newest();
  if (cart && !isJudged(cart)) await Promise.race([giveLostGifts(newest), pause(PATIENCE_FOR_GIFTS)]);
  return {data: {cart: newest() ?? data.cart}};
}

/** By cart id. The cache gives a later caller the answer of a read under way, and only that read knows how old it is. */
const reads = new Map<string, Promise<{data: CurrentCartData}>>();

/**
 * Single changes for plugins that hold a cart of their own. Nothing is stored, and nobody waits for anybody: the
 * shopper's cart is changed through the queue alone.
 */
export const cartMethods = {
  cartCreate(this: ShopifySource, {lines, attributes}: {lines?: unknown[]; attributes?: Attribute[]}) {
    const query = `mutation createCart($cartInput: CartInput) { cartCreate(input: $cartInput) { ${answer()} } }`;
    return this.gqlQuery({query, variables: {cartInput: {lines, attributes}}});
  },
  cartLinesAdd: cartChange('cartLinesAdd', {lines: '[CartLineInput!]!'}),
  cartLinesRemove: cartChange('cartLinesRemove', {lineIds: '[ID!]!'}),
  cartLinesUpdate: cartChange('cartLinesUpdate', {lines: '[CartLineUpdateInput!]!'}),
  cartSetAttributes: cartChange('cartAttributesUpdate', {attributes: '[AttributeInput!]!'}, 'MyMutation'),
  cartNoteUpdate: cartChange('cartNoteUpdate', {note: 'String!'}),

  /** Replaces all codes; without any it takes them away. */
  cartDiscountCodesUpdate(this: ShopifySource, {cartId, discountCodes}: {cartId?: string; discountCodes?: string[] | null}) {
    // The store refuses a null, and takes a list that is left out for an empty one.
    return updateDiscountCodes.call(this, {cartId, discountCodes: discountCodes ?? undefined});
  },

  cartBuyerIdentityUpdate(this: ShopifySource, {cartId, customerAccessToken}: {cartId?: string; customerAccessToken?: string}) {
    return updateBuyerIdentity.call(this, {cartId, buyerIdentity: {customerAccessToken}});
  },

  /**
   * The whole cart as the app stores it, and does where it is the shopper's; null when the store has forgotten it. Not for a change
   * under way: it waits for those.
   */
  cartById(id: string): Promise<{data: CurrentCartData}> {
    const read = reads.get(id) ?? readNewestCart(id).finally(() => reads.delete(id));
    reads.set(id, read);
    return read;
  },
};
