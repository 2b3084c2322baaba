/*
 * Asks the store service to delete a customer's account. The data source method adds the shop's
 * address and the app's token to what the customer gives, and deleteAccount posts it all. Bad
 * input and failed requests come back as an object with an error, so callers must look at the
 * answer as well as catch.
 */
import {getProjectId} from '#/corvana-core/configuration/addresses';
import {appSettings} from '#/corvana-core/settings/build-config';
import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {osName} from '#/platform/device';
import {type Answer, HttpError, request} from '#/platform/http';
import {store} from '#/platform/storage';
import type {ShopifySource} from '../data-source/frame';

interface AccountToDelete {
  email?: string;
  /** The customer's own. */
  accessToken?: string;
  storeUrl?: string;
  /** The app's. */
  storeAccessToken?: string;
}

/** Only an answer with status 200 means that the account will be deleted. */
export async function deleteAccount({
  email,
  accessToken,
  storeUrl,
  storeAccessToken,
}: AccountToDelete): Promise<Answer<unknown> | {error: string}> {
  // All four are needed, and without one of them nothing is sent.
  if (!email || !accessToken || !storeUrl || !storeAccessToken) return {error: 'Invalid input'};
  try {
    const url = `${appSettings.getOption('storeServiceBaseUrl', '')}/account-delete`;
    const headers = {'x-corvana-project-id': getProjectId(), 'x-shopify-storefront-access-token': storeAccessToken};
    const appVersion = await store.get<string>('_corvana_app_version');
    const body = {customerAccessToken: accessToken, shopUrl: storeUrl, email, platform: osName(), appVersion};
    return await request('POST', url, {headers, body});
  } catch (error) {
    // A failure that is no HttpError, such as one from reading the storage, has no status and is
    // logged with undefined.
    const status = error instanceof HttpError ? error.status : undefined;
    console.error('Error deleting account', status, (error as Error).message);
    return {error: SOMETHING_WENT_WRONG};
  }
}

export const accountDeletionMethods = {
  deleteUserAccount(this: ShopifySource, {email, accessToken}: {email?: string; accessToken?: string}) {
    // Rejects with a plain string only when both are missing. With just one of them the call goes
    // on and resolves to the 'Invalid input' error.
    if (!email && !accessToken) return Promise.reject('Email or Access Token is required');
    return deleteAccount({email, accessToken, storeUrl: this.baseUrl, storeAccessToken: this.config.accessToken});
  },
};
