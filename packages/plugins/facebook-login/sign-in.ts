import {emitEvent} from '#/corvana-core/hooks/events';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, ActionContext} from '#/corvana-core/types';
import {identity} from '#/platform/identity';
import {facebookLogin} from '#/platform/social-login';
import {type OnGoogleAuthInput, whileLoading} from '../sign-in-rules/social-sign-in';

export const FACEBOOK_LOADING = 'facebookLoginLoading';

async function onFacebookButtonPress() {
  const {cancelled} = await facebookLogin.login(['public_profile', 'email']);
  if (cancelled) throw new Error('User cancelled the login process');
  const accessToken = await facebookLogin.accessToken();
  if (!accessToken) throw new Error('Something went wrong obtaining access token');
  const credential = identity.facebookCredential(accessToken);
  emitEvent('FacebookLogin', {});
  return identity.signInWithCredential(credential);
}

/** Making a customer of the account is up to the plugins that answer the filter. */
export const LOGIN_USER_VIA_FACEBOOK = (_: Action, context: ActionContext) =>
  whileLoading(FACEBOOK_LOADING, context, async () => {
    const {displayName, email, photoURL, uid} = (await onFacebookButtonPress()).user;
    const {runDataSource, handleAction, coreDispatch, appState} = context;
    await applyFilters<unknown>('on-google-auth', {
      authResponse: {access_token: await identity.idToken(true), first_name: displayName, email, image: photoURL, user_id: uid},
      cart: appStorageApi().getState().cart,
      appId: appState?.appId,
      ...{runDataSource, handleAction, coreDispatch},
    } satisfies OnGoogleAuthInput);
  });
