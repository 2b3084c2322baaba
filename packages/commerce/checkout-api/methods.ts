/**
 * The older checkout of the store. The shop refuses it by now, and its callers live with an answer that holds errors;
 * the cart itself goes through `cart/`.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isSet} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {pause} from '#/platform/time';
import {getCheckoutFields} from '../data-source/field-trees/checkout';
import type {ShopifySource} from '../data-source/frame';
import type {StorefrontResponse} from '../types';
import {checkoutChangeMethods} from './changes';
import {type ManageCheckoutInput, manageCheckout, validateCart} from './manage-checkout';

const RATES = `
  id webUrl
  availableShippingRates { ready shippingRates { handle price { amount currencyCode } title } }`;

/** The store works rates out in the background; ten seconds must do. */
const ROUNDS = 20;
/**
 * In milliseconds. Twenty requests have nineteen pauses between them, 9.5 seconds in all, plus the
 * time of the requests themselves.
 */
const BETWEEN_ROUNDS = 500;

type RatesAnswer = {availableShippingRates?: {ready?: boolean} | null} | null;

export const checkoutMethods = {
  ...checkoutChangeMethods,

  manageCheckout(this: ShopifySource, input: ManageCheckoutInput) {
    return manageCheckout(this, input);
  },

  validateCart(this: ShopifySource, response: StorefrontResponse, isGetCart?: boolean) {
    // Anything but true counts as false, so a missing argument leaves the answer in the shape of a
    // change.
    return validateCart(this, response, isGetCart === true);
  },

  async checkoutById(this: ShopifySource, id: string): Promise<StorefrontResponse> {
    const inShopCurrency = isSet(appStorageApi().getState().settings?.disable_user_currency_in_cart);
    // The head and the variables follow the same switch. The plain head declares just $id, so the
    // context variables are left out below as well.
    const head = inShopCurrency ? 'query getCheckoutById($id: ID!)' : this.queryInContext('getCheckoutById', ['$id: ID!']);
    const response = await this.gqlQuery({
      query: `${head} { node(id: $id) { ... on Checkout { ${getCheckoutFields()} } } }`,
      variables: {id, ...(!inShopCurrency && this.contextVariables)},
    });
    const found = response.data?.data;
    // The filtered checkout is put back into the response before validateCart runs, so packages
    // judge the version that this filter returned.
    if (found?.node) found.node = await applyFilters('shopify-checkout-cart-page-response', found.node);
    return validateCart(this, response, true);
  },

  async availableShippingRates(this: ShopifySource, id: string): Promise<StorefrontResponse> {
    const query = `${this.queryInContext('getAvailableShippingRates', ['$id: ID!'])} {
      node(id: $id) { ... on Checkout { ${RATES} } }
    }`;
    const ask = () => this.gqlQuery({query, variables: {id, ...this.contextVariables}});
    // Errors end the waiting, since asking again is for rates still being worked out. A node that
    // is missing without an error counts as not ready and is asked for again.
    const isOpen = ({data: {data, errors}}: StorefrontResponse) =>
      !errors && !(data?.node as RatesAnswer)?.availableShippingRates?.ready;

    let response = await ask();
    // The request above is the first of the twenty, so counting starts at 1. When the rounds run
    // out, the last answer is returned even though its rates are not ready.
    for (let round = 1; round < ROUNDS && isOpen(response); round++) {
      await pause(BETWEEN_ROUNDS);
      response = await ask();
    }
    return response;
  },
};
