/** Google's and Facebook's own sign-ins. What they give becomes a credential of `../identity`. */
import {createPort} from '#/platform/sdk';
import {controls, facebookStandIn, forgetAll, googleStandIn} from './stand-in';
import type {FacebookAdapter, GoogleAdapter} from './types';

export type {FacebookAdapter, GoogleAdapter, GoogleSignIn} from './types';

/**
 * `configure` may be told at the start without bringing the SDK; any other method brings it.
 * `forgetAll` clears both providers, so Facebook's port needs no reset of its own.
 */
const google = createPort('google-login', googleStandIn, {
  invents: ['signIn'],
  patient: ['configure'],
  controls,
  reset: forgetAll,
});
/**
 * The empty `patient` matters: each call brings the late SDKs, which a port without the option
 * never does.
 */
const facebook = createPort('facebook-login', facebookStandIn, {invents: ['login', 'accessToken'], patient: [], controls});

export const googleLogin = google.port;
export const facebookLogin = facebook.port;

/** For the live build. */
export function connectSocialLogin(adapters: {google?: GoogleAdapter; facebook?: FacebookAdapter}): void {
  // A provider that is left out keeps what answers for it now.
  if (adapters.google) google.connect(adapters.google);
  if (adapters.facebook) facebook.connect(adapters.facebook);
}
