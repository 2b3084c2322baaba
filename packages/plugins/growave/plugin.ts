import {storefrontAddress} from '#/commerce/shop/domains';
import {currentLanguage} from '#/corvana-core/state/language';
import type {PluginDefinition} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {consumeSignIns, type OnGoogleAuthInput, signCustomerIn} from '../sign-in-rules/social-sign-in';

async function signIn({authResponse, handleAction}: OnGoogleAuthInput): Promise<void> {
  const body = new FormData();
  for (const [name, value] of Object.entries(authResponse)) body.append(name, value || '');
  const address = `${storefrontAddress()}/apps/ssw/lite2/auth/glogin`;
  const headers = {'Accept-Language': currentLanguage()};
  const {email, password} = (await request<{email?: string; password?: string}>('POST', address, {headers, body})).data;
  // The data source would fill in the shop's own fallback account for what is missing.
  if (!email || !password) throw new Error('Growave has named no account');
  await signCustomerIn(['customerAccessTokenCreate', {email, password}], handleAction, 'GO_BACK');
}

/** Turns a social sign-in into a customer's, by way of the store's Growave app. */
export const growavePlugin: PluginDefinition = {id: 'growave', name: 'Growave', activate: () => consumeSignIns(signIn)};
