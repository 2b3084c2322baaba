import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {mutationHook} from '../../storefront/operation-hooks';
import type {CartMutationPayload} from '../../types';
import {CartResponseFragmentDoc} from './fragments';

export interface CartCreateVariables {
  input?: Storefront.CartInput;
  country?: string;
  language?: string;
  collectionsFirst?: number;
}

export interface CartCreateData {
  cartCreate?: CartMutationPayload | null;
}

/**
 * The error fields are written out because only the cart's fragments are appended: a spread of
 * `cartError` would have no definition here.
 */
export const CartCreateDocument = `
mutation CartCreate($input: CartInput = {}, $country: CountryCode, $language: LanguageCode, $collectionsFirst: Int = 0)
@inContext(country: $country, language: $language) {
  cartCreate(input: $input) {
    cart {...cartResponse}
    userErrors {code field message}
  }
}
${CartResponseFragmentDoc}`;

export const useCartCreateMutation = mutationHook<CartCreateData, CartCreateVariables>('CartCreate', CartCreateDocument);
