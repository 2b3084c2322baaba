/*
 * Signs a shopper in with Facebook and hands the resulting identity to the plugins behind the
 * 'on-google-auth' filter. Inside whileLoading the steps run in a fixed order: tracking
 * permission, Facebook login, access token, credential, identity sign-in, and last the filter with
 * the profile and the stored cart. Each step needs the one before it, and a throw in any of them
 * keeps the filter from being applied.
 */
import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {identity} from '#/platform/identity';
import {requestPermissions} from '#/platform/permissions';
import {facebookLogin} from '#/platform/social-login';
import {type OnGoogleAuthInput, whileLoading} from '../sign-in-rules/social-sign-in';

export const FACEBOOK_LOADING = 'facebookLoginLoading';

const NEEDS_TRACKING = 'To sign in with Facebook, allow tracking in the settings of your phone';

async function onFacebookButtonPress({handleAction}: ActionContext) {
  // Only iPhones ask. Facebook would let the shopper sign in after a no, and then give the app no token.
  const {tracking} = await requestPermissions(['tracking']);
  if (tracking === 'blocked') {
    await tell(handleAction, NEEDS_TRACKING);
    // Throwing after the message is what stops LOGIN_USER_VIA_FACEBOOK; a plain return would let
    // it go on to read a user that does not exist.
    throw new Error('The shopper has refused tracking');
  }
  // Only 'granted' passes true. An answer that is neither 'granted' nor 'blocked' still goes on,
  // with false.
  const {cancelled} = await facebookLogin.login(['public_profile', 'email'], tracking === 'granted');
  if (cancelled) throw new Error('User cancelled the login process');
  const accessToken = await facebookLogin.accessToken();
  if (!accessToken) {
    await tell(handleAction, SOMETHING_WENT_WRONG);
    throw new Error('Something went wrong obtaining access token');
  }
  const credential = identity.facebookCredential(accessToken);
  emitEvent('FacebookLogin', {});
  return identity.signInWithCredential(credential);
}

/** Making a customer of the account is up to the plugins that answer the filter. */
export const LOGIN_USER_VIA_FACEBOOK = (_: Action, context: ActionContext) =>
  whileLoading(FACEBOOK_LOADING, context, async () => {
    const {displayName, email, photoURL, uid} = (await onFacebookButtonPress(context)).user;
    const {runDataSource, handleAction, coreDispatch, appState} = context;
    // The access_token sent here is the ID token of the identity service, not the token that
    // Facebook gave.
    await applyFilters<unknown>('on-google-auth', {
      authResponse: {access_token: await identity.idToken(true), first_name: displayName, email, image: photoURL, user_id: uid},
      cart: appStorageApi().getState().cart,
      appId: appState?.appId,
      ...{runDataSource, handleAction, coreDispatch},
    } satisfies OnGoogleAuthInput);
  });
