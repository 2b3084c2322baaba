/*
 * Replaces the discount codes of a cart and reads back the cart with the store's refusals. The
 * answer is typed as the matching step of `CartChangeData`.
 */
import {mutationHook} from '../../storefront/operation-hooks';
import {cartAndErrorFragments, cartAndErrors} from './fragments';
import type {CartChangeData} from './manage';

export interface CartDiscountCodesUpdateVariables {
  cartId: string;
  /** All codes that the cart then has. */
  discountCodes: string[];
  collectionsFirst?: number;
}

export type CartDiscountCodesUpdateData = Pick<CartChangeData, 'cartDiscountCodesUpdate'>;

/**
 * A cart with SAVE10 that is sent only SAVE20 is left with SAVE20 alone, so whoever adds a code
 * sends the present ones too.
 */
export const CartDiscountCodesUpdateDocument = `
mutation cartDiscountCodesUpdate($cartId: ID!, $discountCodes: [String!]!, $collectionsFirst: Int = 0) {
  cartDiscountCodesUpdate(cartId: $cartId, discountCodes: $discountCodes) ${cartAndErrors}
}
${cartAndErrorFragments}`;

export const useCartDiscountCodesUpdateMutation = mutationHook<CartDiscountCodesUpdateData, CartDiscountCodesUpdateVariables>(
  'cartDiscountCodesUpdate',
  CartDiscountCodesUpdateDocument,
);
