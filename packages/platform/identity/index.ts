/** Who the shopper is to the identity service; the shop's own customer record lies in the app storage. */
import {createPort} from '#/platform/sdk';
import {controls, forgetAll, standIn} from './stand-in';
import type {Credential} from './types';

export type {Credential, IdentityAdapter, IdentityUser, PhoneConfirmation, ProviderProfile} from './types';

const {port, connect} = createPort('identity', standIn, {
  invents: ['signInWithPhone', 'signInWithCredential', 'idToken'],
  patient: [],
  controls,
  reset: forgetAll,
});

export const identity = {
  ...port,
  googleCredential: (idToken: string): Credential => ({provider: 'google', token: idToken}),
  facebookCredential: (accessToken: string): Credential => ({provider: 'facebook', token: accessToken}),
};

/** For the live build. */
export const connectIdentity = connect;
