/** Plays the identity service. Its tokens read `local.<phone or e-mail>.<counter>`, which the local shop accepts. */
import {testPeople, tokenOf} from './test-people';
import type {IdentityAdapter, IdentityUser} from './types';

const CODE = '123456';

const listeners = new Set<(user: IdentityUser | null) => void>();
let user: IdentityUser | null = null;
let issued = 0;
/**
 * Counts on through `forgetAll`, so a later sending never gets the number of an earlier one.
 */
let sendings = 0;

function become(next: IdentityUser | null): void {
  user = next;
  // Goes over a copy, so a listener that adds or removes others does not change who hears of this
  // user.
  for (const listener of [...listeners]) listener(next);
}

/** As a phone does that reads the message by itself. */
export const verifyPhone = (phoneNumber: string): void => become({uid: `phone-${phoneNumber}`, phoneNumber});

export const controls = {verifyPhone};

export function forgetAll(): void {
  listeners.clear();
  user = null;
  issued = 0;
}

export const standIn: IdentityAdapter = {
  async signInWithPhone(number) {
    const sending = ++sendings;
    return {
      async confirm(code) {
        // Only the latest sending counts: after two calls the first confirmation holds 1 while
        // `sendings` is 2, so even the right code is refused there.
        if (code !== CODE || sending !== sendings) throw new Error('The code is wrong or has expired');
        verifyPhone(number);
      },
    };
  },
  async signInWithCredential({provider, token}) {
    const profile = testPeople.find((person) => tokenOf(person) === token);
    if (!profile) throw new Error('The credential is not valid');
    // The provider is part of `uid`, so one person has a different one with Google than with
    // Facebook.
    const signedIn = {uid: `${provider}-${profile.email}`, displayName: profile.name, email: profile.email};
    become(signedIn);
    return {user: signedIn, profile};
  },
  currentUser: () => user,
  async idToken(fresh) {
    if (!user) throw new Error('Nobody is signed in');
    // The first call gives counter 1, further ones repeat it, and `fresh` moves on to 2. Signing
    // out does not set it back.
    if (fresh || !issued) issued += 1;
    return `local.${user.phoneNumber ?? user.email}.${issued}`;
  },
  async signOut() {
    if (user) become(null);
  },
  // The first call comes a microtask later, when the caller already holds the remover; a listener
  // removed by then hears nothing.
  onChange(listener) {
    listeners.add(listener);
    // Like the real service, it begins with whoever is signed in.
    void Promise.resolve().then(() => listeners.has(listener) && listener(user));
    return () => void listeners.delete(listener);
  },
};
