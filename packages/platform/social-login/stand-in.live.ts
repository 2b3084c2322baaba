import {absent} from '#/platform/sdk/absent';
import type {FacebookAdapter, GoogleAdapter} from './types';

export const googleStandIn: GoogleAdapter = {
  configure() {},
  isSignedIn: async () => false,
  signIn: absent('google-login'),
  async signOut() {},
};

export const facebookStandIn: FacebookAdapter = {login: absent('facebook-login'), accessToken: absent('facebook-login')};

/**
 * With undefined, `createPort` offers nothing.
 */
export const controls = undefined;

export function forgetAll(): void {}
