/*
 * Sends a change of the cart's buyer to the Storefront API and reads back either the whole cart or
 * a small part of it. The caller's variables fill the document, the hook sends it under its
 * operation name, and the answer is typed as that one step of `CartChangeData`.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {mutationHook} from '../../storefront/operation-hooks';
import {cartAndErrorFragments} from './fragments';
import type {CartChangeData} from './manage';

export interface CartBuyerIdentityUpdateVariables {
  cartId: string;
  buyerIdentity: Storefront.CartBuyerIdentityInput;
  collectionsFirst?: number;
  /** The answer's cart then holds its id and checkout address alone, and is never stored. */
  lite?: boolean;
}

export type CartBuyerIdentityUpdateData = Pick<CartChangeData, 'cartBuyerIdentityUpdate'>;

export const CartBuyerIdentityUpdateDocument = `
mutation cartBuyerIdentityUpdate(
  $cartId: ID!
  $buyerIdentity: CartBuyerIdentityInput!
  $collectionsFirst: Int = 0
  $lite: Boolean = false
) {
  cartBuyerIdentityUpdate(cartId: $cartId, buyerIdentity: $buyerIdentity) {
    cart {
      ...cartResponse @skip(if: $lite)
      checkoutUrl @include(if: $lite)
      id @include(if: $lite)
    }
    userErrors {...cartError}
  }
}
${cartAndErrorFragments}`;

export const useCartBuyerIdentityUpdateMutation = mutationHook<CartBuyerIdentityUpdateData, CartBuyerIdentityUpdateVariables>(
  'cartBuyerIdentityUpdate',
  CartBuyerIdentityUpdateDocument,
);
