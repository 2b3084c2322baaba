/*
 * Holds the GraphQL documents about customers and the methods that send them. A method turns its
 * parameters into variables and returns the store's response unread, so refusals must be looked
 * for by the caller. The methods reach the store through `this` and therefore have to be called on
 * a ShopifySource. Reading and updating the customer go through askAsCustomer, the others straight
 * to gqlQuery. The shared selections keep the answers alike for the code that stores them.
 */
import type {ShopifySource, StorefrontQuery} from '../data-source/frame';
import {whilePasswordChanges} from '../sign-in/renewal';
import {askAsCustomer} from './as-customer';

/** What a change answers of the customer; signing in reads the whole record afterwards. */
const CHANGED_CUSTOMER = `customer {
  email firstName lastName id tags displayName phone numberOfOrders updatedAt defaultAddress { address1 }
}`;
/**
 * Also selected by the update, because a new password ends the old token and the answer brings the
 * next one.
 */
const TOKEN = 'customerAccessToken { accessToken expiresAt }';
const ERRORS = 'customerUserErrors { code field message }';

const SIGN_IN = `
  mutation customerAccessTokenCreate($input: CustomerAccessTokenCreateInput!) {
    customerAccessTokenCreate(input: $input) { ${TOKEN} ${ERRORS} }
  }`;

const SIGN_IN_WITH_MULTIPASS = `
  mutation customerAccessTokenCreateWithMultipass($multipassToken: String!) {
    customerAccessTokenCreateWithMultipass(multipassToken: $multipassToken) { ${TOKEN} ${ERRORS} }
  }`;

/**
 * This payload lists its refusals under `userErrors`, not `customerUserErrors`; userErrorsOf reads
 * either.
 */
const RENEW = `
  mutation customerAccessTokenRenew($customerAccessToken: String = "") {
    customerAccessTokenRenew(customerAccessToken: $customerAccessToken) { ${TOKEN} userErrors { field message } }
  }`;

/**
 * `updatedAt` has to stay both here and in CHANGED_CUSTOMER: refreshCustomer compares the two to
 * drop an answer that a profile change has overtaken.
 */
const CUSTOMER = `
  query customer($customerAccessToken: String!) {
    customer(customerAccessToken: $customerAccessToken) {
      email firstName lastName id tags displayName phone createdAt numberOfOrders updatedAt
      defaultAddress {
        address1 address2 city country company countryCode firstName lastName province provinceCode zip phone
      }
    }
  }`;

/**
 * Selects no token, so registering alone signs nobody in.
 */
const REGISTER = `
  mutation customerCreate($input: CustomerCreateInput!) {
    customerCreate(input: $input) { ${CHANGED_CUSTOMER} ${ERRORS} }
  }`;

const UPDATE = `
  mutation customerUpdate($customer: CustomerUpdateInput!, $customerAccessToken: String!) {
    customerUpdate(customer: $customer, customerAccessToken: $customerAccessToken) {
      ${CHANGED_CUSTOMER} ${TOKEN} ${ERRORS}
    }
  }`;

const RESET_PASSWORD = `
  mutation customerReset($id: ID!, $input: CustomerResetInput!) {
    customerReset(id: $id, input: $input) { ${CHANGED_CUSTOMER} ${TOKEN} ${ERRORS} }
  }`;

const RECOVER = `
  mutation customerRecover($email: String!) {
    customerRecover(email: $email) { ${ERRORS} }
  }`;

interface Credentials {
  email?: string;
  password?: string;
}
interface Profile extends Credentials {
  firstName?: string | null;
  lastName?: string | null;
  phone?: string | null;
}

/** Only what the shopper has filled in, so that a change leaves the rest alone. */
const filled = (fields: object) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value));

export const customerMethods = {
  /** The shop may configure credentials for those who give none. */
  customerAccessTokenCreate(this: ShopifySource, {email, password}: Credentials) {
    const {fallbackEmail, fallbackPassword} = this.config;
    // `||` makes an empty string count as not given. Without a configured fallback the given value
    // goes out as it was.
    const input = {email: email || (fallbackEmail ?? email), password: password || (fallbackPassword ?? password)};
    return this.gqlQuery({query: SIGN_IN, variables: {input}});
  },

  customerAccessTokenCreateWithMultipass(this: ShopifySource, {token}: {token?: string}) {
    return this.gqlQuery({query: SIGN_IN_WITH_MULTIPASS, variables: {multipassToken: token}});
  },

  customerAccessTokenRenew(this: ShopifySource, {accessToken}: {accessToken?: string}) {
    return this.gqlQuery({query: RENEW, variables: {customerAccessToken: accessToken}});
  },

  getCustomerInfo(this: ShopifySource, {accessToken}: {accessToken?: string}) {
    return askAsCustomer(this, CUSTOMER, {customerAccessToken: accessToken});
  },

  customerCreate(this: ShopifySource, {email, password, firstName, lastName, phone}: Profile) {
    // Empty names and phone are left out, but `email` and `password` stay outside `filled`, so
    // that an empty one still reaches the store and is judged there.
    const input = {...filled({firstName, lastName, phone}), email, password};
    return this.gqlQuery({query: REGISTER, variables: {input}});
  },

  customerUpdate(
    this: ShopifySource,
    {accessToken, email, password, firstName, lastName, phone}: Profile & {accessToken?: string},
  ) {
    // {firstName: 'Asha', phone: ''} becomes {firstName: 'Asha'}; an empty value therefore cannot
    // clear a field at the store.
    const customer = filled({email, password, firstName, lastName, phone});
    // The arrow function keeps `this` as the data source, although askAsCustomer is handed a plain
    // object with this function as its `gqlQuery`. Only a change with a password takes this way;
    // others pass the source itself.
    const changePassword = (question: StorefrontQuery) => whilePasswordChanges(() => this.gqlQuery(question));
    const variables = {customer, customerAccessToken: accessToken};
    return askAsCustomer(password ? {gqlQuery: changePassword} : this, UPDATE, variables);
  },

  /** `id` and `resetToken` come from the link that the shop has mailed. */
  resetPassword(this: ShopifySource, {id, resetToken, password}: {id?: string; resetToken?: string; password?: string}) {
    return this.gqlQuery({query: RESET_PASSWORD, variables: {id, input: {resetToken, password}}});
  },

  customerRecover(this: ShopifySource, {email}: {email?: string}) {
    return this.gqlQuery({query: RECOVER, variables: {email}});
  },
};
