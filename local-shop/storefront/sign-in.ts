/*
 * Lets customers sign in, register, change their details and reset passwords, all by way of
 * customer access tokens. Each mutation first finds the customer by email, id or token, then
 * checks the input, and only then changes anything. Expected failures are returned as lists of
 * user errors in the payload, not thrown, so the GraphQL operation itself succeeds. Creating,
 * ending and redeeming tokens is left to the token functions; the order in which they are called
 * is decided here.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {AccessToken, Customer} from '../types';
import {addCustomer, applyDetails, type CustomerError, customerByEmail, detailErrors, passwordErrors} from './customer-details';
import {customerAnswer} from './customers';
import {globalId, numberOf} from './ids';
import type {RootFields, StorefrontRequest} from './schema';
import {customerOfToken, endToken, endTokensOf, giveResetToken, giveToken, redeemPass} from './tokens';
import {dateTime} from './values';

const tokenAnswer = ({token, expiresAt}: AccessToken) => ({accessToken: token, expiresAt: dateTime(expiresAt)});

/** `userErrors` is the older name of the same list. */
export const withErrors = (customerUserErrors: CustomerError[]) => ({customerUserErrors, userErrors: customerUserErrors});

/**
 * Shared, so that a bad access token gets the same answer from every mutation that uses it.
 */
export const refusedToken: CustomerError = {
  code: 'TOKEN_INVALID',
  field: ['customerAccessToken'],
  message: 'Customer access token is invalid',
};

/** A new password ends every sign-in; the answer brings the one that goes on. */
function afterNewPassword(customer: Customer, request: StorefrontRequest) {
  // Must come before the new token is given, or that one would be ended as well.
  endTokensOf(request.shop, customer);
  return {
    customer: customerAnswer(customer, request),
    customerAccessToken: tokenAnswer(giveToken(request.shop, customer)),
    ...withErrors([]),
  };
}

export const signInMutations: RootFields<Storefront.Mutation> = {
  customerAccessTokenCreate({input}: Storefront.MutationCustomerAccessTokenCreateArgs, {shop}) {
    const customer = customerByEmail(shop, input.email);
    // An unknown email and a wrong password get the same answer. An account without a password
    // cannot sign in this way, since undefined never equals the text given.
    if (!customer || customer.password !== input.password) {
      return withErrors([{code: 'UNIDENTIFIED_CUSTOMER', field: ['input'], message: 'Unidentified customer'}]);
    }
    // Checked after the password, so only someone who knows it learns that the account is
    // disabled.
    if (customer.disabled) return withErrors([{code: 'CUSTOMER_DISABLED', field: ['input'], message: 'Customer is disabled'}]);
    return {customerAccessToken: tokenAnswer(giveToken(shop, customer)), ...withErrors([])};
  },

  /** Whoever comes with a good token gets an account, and a disabled one back. */
  customerAccessTokenCreateWithMultipass(
    {multipassToken}: Storefront.MutationCustomerAccessTokenCreateWithMultipassArgs,
    {shop},
  ) {
    const email = redeemPass(shop, 'multipass', multipassToken);
    if (!email) {
      const field = ['multipassToken'];
      return withErrors([{code: 'INVALID_MULTIPASS_REQUEST', field, message: 'Invalid Multipass request'}]);
    }
    // A new account made here has only an email.
    const customer = customerByEmail(shop, email) ?? addCustomer(shop, {email});
    // Changes the stored customer, so signing in by password works again too.
    customer.disabled = undefined;
    return {customerAccessToken: tokenAnswer(giveToken(shop, customer)), ...withErrors([])};
  },

  customerAccessTokenRenew({customerAccessToken}: Storefront.MutationCustomerAccessTokenRenewArgs, {shop}) {
    // The customer has to be found while the old token still counts; the next steps end it and
    // give a new one in its place.
    const customer = customerOfToken(shop, customerAccessToken);
    if (!customer) return withErrors([refusedToken]);
    endToken(shop, customerAccessToken);
    return {customerAccessToken: tokenAnswer(giveToken(shop, customer)), ...withErrors([])};
  },

  customerAccessTokenDelete({customerAccessToken}: Storefront.MutationCustomerAccessTokenDeleteArgs, {shop}) {
    // Looked up first, so that a token which no longer leads to a customer is reported as invalid
    // and not as deleted.
    if (!customerOfToken(shop, customerAccessToken)) return withErrors([refusedToken]);
    endToken(shop, customerAccessToken);
    return {
      deletedAccessToken: customerAccessToken,
      deletedCustomerAccessTokenId: globalId('CustomerAccessToken', customerAccessToken),
      ...withErrors([]),
    };
  },

  // Gives no access token: the new customer still has to sign in with `customerAccessTokenCreate`.
  customerCreate({input}: Storefront.MutationCustomerCreateArgs, request) {
    const errors = detailErrors(request.shop, input, 'input');
    if (errors.length > 0) return withErrors(errors);
    return {customer: customerAnswer(addCustomer(request.shop, input), request), ...withErrors([])};
  },

  customerUpdate({customerAccessToken, customer: details}: Storefront.MutationCustomerUpdateArgs, request) {
    const {shop} = request;
    const customer = customerOfToken(shop, customerAccessToken);
    if (!customer) return withErrors([refusedToken]);
    const errors = detailErrors(shop, details, 'customer', customer);
    // One error stops the whole update, so details are never applied in part.
    if (errors.length > 0) return withErrors(errors);
    applyDetails(customer, details, shop.now());
    // Only a new password ends the other sign-ins and brings a new token. After any other change
    // the caller's token goes on, and null says that there is no new one.
    return details.password
      ? afterNewPassword(customer, request)
      : {customer: customerAnswer(customer, request), customerAccessToken: null, ...withErrors([])};
  },

  customerRecover({email}: Storefront.MutationCustomerRecoverArgs, {shop, origin}) {
    const customer = customerByEmail(shop, email);
    if (!customer) return withErrors([{code: 'UNIDENTIFIED_CUSTOMER', field: ['email'], message: 'Could not find customer'}]);
    // The link goes out through `shop.tell` and is not part of the answer. Its last two parts are
    // the customer's id and the reset token, the two things that `customerReset` needs.
    shop.tell(`A new password for ${customer.email}: ${origin}/account/reset/${customer.id}/${giveResetToken(shop, customer)}`);
    return withErrors([]);
  },

  customerReset({id, input}: Storefront.MutationCustomerResetArgs, request) {
    const {shop} = request;
    // Comes before the token is redeemed, so a password that is refused leaves the reset token
    // untouched.
    const errors = passwordErrors(input.password, ['input', 'password']);
    if (errors.length > 0) return withErrors(errors);
    const customer = shop.world.customers.find((candidate) => candidate.id === numberOf('Customer', id));
    // The last argument ties the token to the customer whose id was sent: a token given for
    // another email does not pass. An unknown id gets the same error as a bad token.
    if (!customer || !redeemPass(shop, 'reset', input.resetToken, (email) => email === customer.email)) {
      return withErrors([{code: 'TOKEN_INVALID', field: ['input', 'resetToken'], message: 'Invalid reset token'}]);
    }
    applyDetails(customer, {password: input.password}, shop.now());
    return afterNewPassword(customer, request);
  },
};

export const customerQueries: RootFields<Storefront.QueryRoot> = {
  // A token that leads to no customer gives null and not an error, as this is a query without a
  // list of user errors.
  customer({customerAccessToken}: Storefront.QueryRootCustomerArgs, request) {
    const customer = customerOfToken(request.shop, customerAccessToken);
    return customer ? customerAnswer(customer, request) : null;
  },
};
