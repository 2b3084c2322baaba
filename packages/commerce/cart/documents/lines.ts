/** Changes of lines alone. The app's own cart changes go out as one `CartManage`; these serve plugins. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {mutationHook} from '../../storefront/operation-hooks';
import {cartAndErrorFragments, cartAndErrors} from './fragments';
import type {CartChangeData} from './manage';

/**
 * The cart to change, and the number of collections that the shared cart fragment needs. The
 * document's default of 0 stands in when that is left out.
 */
interface OfCart {
  cartId: string;
  collectionsFirst?: number;
}

export type CartLinesAddVariables = OfCart & {lines: Storefront.CartLineInput[]};
/**
 * An update names a line of the cart by the line's id, while a line to add names its merchandise.
 */
export type CartLinesUpdateVariables = OfCart & {lines: Storefront.CartLineUpdateInput[]};
/**
 * These too are ids of cart lines, not of variants: the same variant can stand on two lines with
 * different attributes.
 */
export type CartLinesRemoveVariables = OfCart & {lineIds: string[]};

/**
 * A refusal arrives in `userErrors` beside the cart, not as a failed request, so a caller has to
 * look at both.
 */
export const CartLinesAddDocument = `
mutation CartLinesAdd($cartId: ID!, $lines: [CartLineInput!]!, $collectionsFirst: Int = 0) {
  cartLinesAdd(cartId: $cartId, lines: $lines) ${cartAndErrors}
}
${cartAndErrorFragments}`;

export const CartLinesUpdateDocument = `
mutation CartLinesUpdate($cartId: ID!, $lines: [CartLineUpdateInput!]!, $collectionsFirst: Int = 0) {
  cartLinesUpdate(cartId: $cartId, lines: $lines) ${cartAndErrors}
}
${cartAndErrorFragments}`;

export const CartLinesRemoveDocument = `
mutation cartLinesRemove($cartId: ID!, $lineIds: [ID!]!, $collectionsFirst: Int = 0) {
  cartLinesRemove(cartId: $cartId, lineIds: $lineIds) ${cartAndErrors}
}
${cartAndErrorFragments}`;

/**
 * The operation is `CartLinesAdd`, but its answer lies under the field's name, `cartLinesAdd`,
 * which is the key picked here.
 */
export const useCartLinesAddMutation = mutationHook<Pick<CartChangeData, 'cartLinesAdd'>, CartLinesAddVariables>(
  'CartLinesAdd',
  CartLinesAddDocument,
);
export const useCartLinesUpdateMutation = mutationHook<Pick<CartChangeData, 'cartLinesUpdate'>, CartLinesUpdateVariables>(
  'CartLinesUpdate',
  CartLinesUpdateDocument,
);
/**
 * The name given repeats that of the operation in the document, here with a small first letter,
 * unlike its two neighbours.
 */
export const useCartLinesRemoveMutation = mutationHook<Pick<CartChangeData, 'cartLinesRemove'>, CartLinesRemoveVariables>(
  'cartLinesRemove',
  CartLinesRemoveDocument,
);
