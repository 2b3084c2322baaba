/*
 * Takes a social sign-in, trades its identity token for a multipass token at the helper service,
 * and signs the customer in to the store with that.
 */
import type {PluginDefinition} from '#/corvana-core/types';
import {consumeSignIns, multipassTokenFor, type OnGoogleAuthInput, signCustomerIn} from '../sign-in-rules/social-sign-in';

async function signIn({authResponse, handleAction}: OnGoogleAuthInput): Promise<void> {
  const token = await multipassTokenFor({emailId: authResponse.email, jwtToken: authResponse.access_token}, handleAction);
  // Without a token the shopper has already been told, so nothing more happens. Otherwise a
  // successful sign-in leads to the home page, unless onboarding is due.
  if (token) await signCustomerIn(['customerAccessTokenCreateWithMultipass', {token}], handleAction, 'GO_TO_HOME');
}

/** Turns a social sign-in into a customer's, by way of the helper service. */
export const multipassPlugin: PluginDefinition = {
  id: 'shopify_multipass',
  name: 'Multipass',
  activate: () => consumeSignIns(signIn),
};
