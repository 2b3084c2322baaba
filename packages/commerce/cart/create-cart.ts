/** The requests that open a cart at the store. Nothing is stored here: buying one product at once opens one of its own. */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {CartMutationPayload, DeliveryAddress, ShopifyCart} from '../types';
import {chosenCountry, deliveryAddressInput, storeLanguage} from './buyer-details';
import {
  type CartBuyerIdentityUpdateData,
  CartBuyerIdentityUpdateDocument,
  useCartBuyerIdentityUpdateMutation,
} from './documents/buyer-identity';
import {type CartCreateData, CartCreateDocument, useCartCreateMutation} from './documents/create';
import {
  type CartDeliveryAddressesAddData,
  CartDeliveryAddressesAddDocument,
  type CartDeliveryAddressesUpdateData,
  CartDeliveryAddressesUpdateDocument,
  useCartDeliveryAddressesAddMutation,
  useCartDeliveryAddressesUpdateMutation,
} from './documents/delivery-addresses';
import {sendCartChange} from './requests';

/**
 * Left out, the limit adds no key to the variables of the requests below, since spreading
 * undefined or an empty object gives nothing.
 */
interface Collections {
  collectionsFirst?: number;
}

/**
 * Gives back the payload as the store sent it, refusals included, so a caller has to look at both
 * cart and userErrors.
 */
export async function createCart(
  input: Storefront.CartInput,
  collections?: Collections,
): Promise<CartMutationPayload | null | undefined> {
  const country = chosenCountry();
  // Without a chosen country the key is missing altogether, while the language goes along every
  // time.
  const variables = {input, ...collections, ...(country && {country}), language: storeLanguage()};
  const data = await sendCartChange<CartCreateData | null>(CartCreateDocument, variables, useCartCreateMutation.getKey());
  return data?.cartCreate;
}

/** Says once more whose cart it is, and gives back the cart as this buyer sees it. */
export async function identifyBuyer(
  cartId: string,
  identity: Storefront.CartBuyerIdentityInput,
  collections?: Collections,
): Promise<ShopifyCart | null | undefined> {
  // Unlike at creation, a missing country is sent as an explicit null. It is spread after the
  // identity below, so it also wins over a countryCode that the caller passed in.
  const countryCode = (chosenCountry() ?? null) as Storefront.CountryCode | null;
  const data = await sendCartChange<CartBuyerIdentityUpdateData | null>(
    CartBuyerIdentityUpdateDocument,
    {cartId, buyerIdentity: {...identity, countryCode}, ...collections},
    useCartBuyerIdentityUpdateMutation.getKey(),
  );
  // The userErrors are dropped here: a refusal looks to the caller like an answer without a cart.
  return data?.cartBuyerIdentityUpdate?.cart;
}

/**
 * Adds one more address to the cart; to select or reword one that it already has, use
 * changeAddress.
 */
export async function deliverTo(
  cartId: string,
  address: DeliveryAddress,
  collections?: Collections,
): Promise<CartMutationPayload | null | undefined> {
  const data = await sendCartChange<CartDeliveryAddressesAddData | null>(
    CartDeliveryAddressesAddDocument,
    {cartId, addresses: [deliveryAddressInput(address)], ...collections},
    useCartDeliveryAddressesAddMutation.getKey(),
  );
  return data?.cartDeliveryAddressesAdd;
}

/** Selects an address that the cart has, with another text when one is given. */
export async function changeAddress(
  cartId: string,
  id: string,
  address: DeliveryAddress | undefined,
  collections?: Collections,
): Promise<CartMutationPayload | null | undefined> {
  // Without an address the key is left out, so id "a" alone sends {id: "a", selected: true} and
  // says nothing about the text. With one, only the inner address of the input is taken, because
  // id and selected are set here.
  const change = {id, selected: true, ...(address && {address: deliveryAddressInput(address).address})};
  const data = await sendCartChange<CartDeliveryAddressesUpdateData | null>(
    CartDeliveryAddressesUpdateDocument,
    {cartId, addresses: [change], ...collections},
    useCartDeliveryAddressesUpdateMutation.getKey(),
  );
  return data?.cartDeliveryAddressesUpdate;
}
