/**
 * When a connection closes without a word, browsers and phones send the request again by themselves and tell nobody; the
 * store may then have carried it out twice. More of a product than expected proves nothing, since the same cart can be
 * open elsewhere. So a change of lines ends by leaving a mark on the cart: an answer that shows its own mark is a repeat's.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {randomId} from '#/platform/values';
import type {RequestLimits} from '../storefront/request';
import type {ShopifyCart} from '../types';
import {collectionsWanted} from './collections-limit';
import {LAST_CHANGE} from './documents/fragments';
import {CartLinesUpdateDocument, useCartLinesUpdateMutation} from './documents/lines';
import type {CartChangeData, CartManageVariables} from './documents/manage';
import {expectedQuantities, type LineChanges, lineOf, updatesToReach} from './line-quantities';
import {sendCartChange} from './requests';

export interface SentChange {
  before: ShopifyCart;
  variables: CartManageVariables & LineChanges;
}

export const newMark = (cartId: string): Storefront.CartMetafieldsSetInput => ({
  ownerId: cartId,
  key: `${LAST_CHANGE.namespace}.${LAST_CHANGE.key}`,
  type: 'single_line_text_field',
  value: randomId(),
});

/** The store has carried the change out, once or more, before it told this cart. */
export const bearsMark = (cart: ShopifyCart, {variables}: SentChange): boolean =>
  variables.marks?.some(({value}) => value === cart.last_change?.value) ?? false;

/**
 * The cart as if the change had been carried out once. It sets quantities, so it may be repeated itself. Null when the
 * store has forgotten the cart.
 */
export async function takeBackRepeats(
  cart: ShopifyCart,
  change: SentChange,
  limits: RequestLimits,
): Promise<ShopifyCart | null | undefined> {
  if (!bearsMark(cart, change)) return cart;
  const lines = updatesToReach(expectedQuantities(change.before.lines.nodes.map(lineOf), change.variables), cart);
  if (lines.length === 0) return cart;
  const data = await sendCartChange<CartChangeData | null | undefined>(
    CartLinesUpdateDocument,
    {cartId: cart.id, lines, ...collectionsWanted()},
    useCartLinesUpdateMutation.getKey(),
    limits,
  );
  return data?.cartLinesUpdate?.cart;
}
