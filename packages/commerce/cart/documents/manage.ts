/*
 * Sends several changes of a cart as one request. The variables carry the data of each step and a
 * switch for it; the document runs the chosen steps one after another, and each answers with a
 * whole cart and its own refusals. `cartSteps` lists the steps that bring a cart and gives
 * `CartChangeData` its keys, so its order and names have to match the fields in the document.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {mutationHook} from '../../storefront/operation-hooks';
import type {CartMutationPayload} from '../../types';
import {cartAndErrorFragments, cartAndErrors} from './fragments';

/** Each step runs only when its switch is on. The lists of codes and attributes replace those of the cart. */
export interface CartManageVariables {
  cartId: string;
  buyerIdentity?: Storefront.CartBuyerIdentityInput;
  /**
   * Without `shouldAddLines` these lines have no effect, and nothing reports it. The same holds
   * for the data of the other steps.
   */
  linesToAdd?: Storefront.CartLineInput[];
  discountCodes?: string[];
  lineIdsToRemove?: string[];
  linesToUpdate?: Storefront.CartLineUpdateInput[];
  shouldUpdateBuyerIdentity?: boolean;
  shouldAddLines?: boolean;
  shouldUpdateDiscountCodes?: boolean;
  shouldRemoveLines?: boolean;
  shouldUpdateLines?: boolean;
  /**
   * Needed even when `shouldUpdateCartAttributes` is off, because the document declares it as
   * required and gives it no default; an empty list will do then.
   */
  attributes: Storefront.AttributeInput[];
  shouldUpdateCartAttributes?: boolean;
  note?: string;
  shouldUpdateCartNote?: boolean;
  collectionsFirst?: number;
  /** Set after all other steps, so that their carts still show the mark of the request before. */
  marks?: Storefront.CartMetafieldsSetInput[];
  /**
   * The marking step takes no cart id, so each mark names its cart itself. It answers with error
   * codes alone, which is why it is missing from `cartSteps`.
   */
  shouldMark?: boolean;
}

/** In the order in which the store runs them: the last one's cart is the cart after the whole change. */
export const cartSteps = [
  'cartBuyerIdentityUpdate',
  'cartLinesAdd',
  'cartDiscountCodesUpdate',
  'cartLinesRemove',
  'cartLinesUpdate',
  'cartAttributesUpdate',
  'cartNoteUpdate',
] as const;

/**
 * A step that was switched off leaves no key. With lines added and removed, the answer has
 * `cartLinesAdd` and `cartLinesRemove`, and the second holds the final cart.
 */
export type CartChangeData = {[Step in (typeof cartSteps)[number]]?: CartMutationPayload | null};

/**
 * GraphQL runs the top fields of a mutation in the order written, so moving one here changes what
 * the later steps find. A refusal in one step does not stop those after it: lines can be added
 * although the buyer was refused.
 */
export const CartManageDocument = `
mutation CartManage(
  $cartId: ID!
  $buyerIdentity: CartBuyerIdentityInput = {}
  $linesToAdd: [CartLineInput!] = []
  $discountCodes: [String!] = []
  $lineIdsToRemove: [ID!] = []
  $linesToUpdate: [CartLineUpdateInput!] = []
  $shouldUpdateBuyerIdentity: Boolean = false
  $shouldAddLines: Boolean = false
  $shouldUpdateDiscountCodes: Boolean = false
  $shouldRemoveLines: Boolean = false
  $shouldUpdateLines: Boolean = false
  $attributes: [AttributeInput!]!
  $shouldUpdateCartAttributes: Boolean = false
  $note: String = ""
  $shouldUpdateCartNote: Boolean = false
  $collectionsFirst: Int = 0
  $marks: [CartMetafieldsSetInput!] = []
  $shouldMark: Boolean = false
) {
  cartBuyerIdentityUpdate(cartId: $cartId, buyerIdentity: $buyerIdentity) @include(if: $shouldUpdateBuyerIdentity)
    ${cartAndErrors}
  cartLinesAdd(cartId: $cartId, lines: $linesToAdd) @include(if: $shouldAddLines)
    ${cartAndErrors}
  cartDiscountCodesUpdate(cartId: $cartId, discountCodes: $discountCodes) @include(if: $shouldUpdateDiscountCodes)
    ${cartAndErrors}
  cartLinesRemove(cartId: $cartId, lineIds: $lineIdsToRemove) @include(if: $shouldRemoveLines)
    ${cartAndErrors}
  cartLinesUpdate(cartId: $cartId, lines: $linesToUpdate) @include(if: $shouldUpdateLines)
    ${cartAndErrors}
  cartAttributesUpdate(cartId: $cartId, attributes: $attributes) @include(if: $shouldUpdateCartAttributes)
    ${cartAndErrors}
  cartNoteUpdate(cartId: $cartId, note: $note) @include(if: $shouldUpdateCartNote)
    ${cartAndErrors}
  cartMetafieldsSet(metafields: $marks) @include(if: $shouldMark) {userErrors {code}}
}
${cartAndErrorFragments}`;

export const useCartManageMutation = mutationHook<CartChangeData, CartManageVariables>('CartManage', CartManageDocument);
