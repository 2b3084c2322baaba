/*
 * Adds delivery addresses to a cart, or changes those that it has, and reads back the whole cart
 * with the store's refusals. The two mutations differ in their inputs and in the field that holds
 * the answer; the selection and the fragments are shared.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {mutationHook} from '../../storefront/operation-hooks';
import type {CartMutationPayload} from '../../types';
import {cartAndErrorFragments, cartAndErrors} from './fragments';

export interface CartDeliveryAddressesAddVariables {
  cartId: string;
  addresses: Storefront.CartSelectableAddressInput[];
  collectionsFirst?: number;
}

export interface CartDeliveryAddressesUpdateVariables {
  cartId: string;
  /**
   * Unlike an address to add, each of these names by its id one that the cart already has. That is
   * the id beside `selected` in the cart's `delivery.addresses`, not the id of an address of the
   * account.
   */
  addresses: Storefront.CartSelectableAddressUpdateInput[];
  collectionsFirst?: number;
}

export interface CartDeliveryAddressesAddData {
  cartDeliveryAddressesAdd?: CartMutationPayload | null;
}

export interface CartDeliveryAddressesUpdateData {
  cartDeliveryAddressesUpdate?: CartMutationPayload | null;
}

/**
 * `cartAndErrors` only spreads the fragments, so their definitions have to follow the operation;
 * without them the store rejects the document.
 */
export const CartDeliveryAddressesAddDocument = `
mutation cartDeliveryAddressesAdd($addresses: [CartSelectableAddressInput!]!, $cartId: ID!, $collectionsFirst: Int = 0) {
  cartDeliveryAddressesAdd(addresses: $addresses, cartId: $cartId) ${cartAndErrors}
}
${cartAndErrorFragments}`;

export const CartDeliveryAddressesUpdateDocument = `
mutation cartDeliveryAddressesUpdate($addresses: [CartSelectableAddressUpdateInput!]!, $cartId: ID!, $collectionsFirst: Int = 0) {
  cartDeliveryAddressesUpdate(addresses: $addresses, cartId: $cartId) ${cartAndErrors}
}
${cartAndErrorFragments}`;

export const useCartDeliveryAddressesAddMutation = mutationHook<CartDeliveryAddressesAddData, CartDeliveryAddressesAddVariables>(
  'cartDeliveryAddressesAdd',
  CartDeliveryAddressesAddDocument,
);

export const useCartDeliveryAddressesUpdateMutation = mutationHook<
  CartDeliveryAddressesUpdateData,
  CartDeliveryAddressesUpdateVariables
>('cartDeliveryAddressesUpdate', CartDeliveryAddressesUpdateDocument);
