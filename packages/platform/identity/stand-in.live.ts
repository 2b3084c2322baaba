/*
 * Fills the adapter without playing a service: nobody is ever signed in, and listeners are dropped
 * without being called.
 */
import {absent} from '#/platform/sdk/absent';
import type {IdentityAdapter} from './types';

export const standIn: IdentityAdapter = {
  signInWithPhone: absent('identity'),
  signInWithCredential: absent('identity'),
  idToken: absent('identity'),
  currentUser: () => null,
  async signOut() {},
  onChange: () => () => {},
};

export const controls = undefined;

export function forgetAll(): void {}
