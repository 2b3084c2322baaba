/*
 * Asks the shop for the shipping address of a customer's latest order and hands back the whole
 * response, so callers dig through `data` and `edges` themselves.
 */
import {shopResponse} from '#/commerce/data-source/ask';
import type {Edges} from '#/commerce/types';

type ShippingAddress = Record<'address1' | 'address2' | 'city' | 'province' | 'zip' | 'country' | 'id', string | null>;

/**
 * `reverse` turns the list round before `first: 1` takes one, hence the newest order. The token is
 * declared `String!`, so null cannot be sent for it.
 */
const query = `query LastShippingAddress($customerAccessToken: String!) {
  customer(customerAccessToken: $customerAccessToken) {
    orders(first: 1, reverse: true) { edges { node { shippingAddress { address1 address2 city province zip country id } } } }
  }
}`;

/** Where the customer's newest order went. The answer to a guest names no customer. */
export const getLastUsedShippingAddress = (customerAccessToken: string | null | undefined) =>
  shopResponse<{customer: {orders: Edges<{shippingAddress: ShippingAddress | null}>} | null}>('gqlQuery', {
    query,
    variables: {customerAccessToken: customerAccessToken ?? ''},
  });
