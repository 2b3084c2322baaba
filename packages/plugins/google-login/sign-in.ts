/*
 * Signs a shopper in with Google and hands the result to the shop's own login. Google's ID token
 * becomes a credential for the identity service, whose user and profile then go into a multipass
 * token and the details sent along with it. The last step is the LOGIN_USER_MULTIPASS action, and
 * the whole run goes through whileLoading under one loading key.
 */
import {emitEvent} from '#/corvana-core/hooks/events';
import type {Action, ActionContext} from '#/corvana-core/types';
import {identity} from '#/platform/identity';
import {googleLogin} from '#/platform/social-login';
import {multipassTokenFor, whileLoading} from '../sign-in-rules/social-sign-in';

export const GOOGLE_LOADING = 'googleLoginLoading';

async function onGoogleButtonPress() {
  // Or Google would not offer its choice of accounts again.
  if (await googleLogin.isSignedIn()) googleLogin.signOut().catch((error) => console.warn('Google did not sign out:', error));
  const answer = await googleLogin.signIn();
  // An answer with a status has no ID token to go on with, so the run ends before the event is
  // emitted.
  if ('status' in answer) throw new Error(`Google says "${answer.status}"`);
  const credential = identity.googleCredential(answer.idToken);
  emitEvent('GoogleLogin', {});
  return identity.signInWithCredential(credential);
}

export const LOGIN_USER_VIA_GOOGLE = (_: Action, context: ActionContext) =>
  whileLoading(GOOGLE_LOADING, context, async () => {
    const {user, profile} = await onGoogleButtonPress();
    const {email, given_name: firstName, family_name: lastName, name: displayName} = profile;
    const multipassToken = await multipassTokenFor(
      {emailId: email, jwtToken: await identity.idToken(true)},
      context.handleAction,
    );
    // Without a token nothing is dispatched, and the run ends here without throwing.
    if (!multipassToken) return;
    const multipassUserData = {firstName, lastName, email, phone: user.phoneNumber, displayName};
    await context.handleAction(
      {action: 'LOGIN_USER_MULTIPASS', params: {multipassToken, method: 'google', multipassUserData}},
      context,
    );
  });
