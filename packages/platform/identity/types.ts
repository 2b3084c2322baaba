import type {Remove} from '#/platform/types';

export interface IdentityUser {
  uid: string;
  displayName?: string | null;
  email?: string | null;
  photoURL?: string | null;
  /** In international form. */
  phoneNumber?: string | null;
}

/** What the account's provider knows of the person. */
export interface ProviderProfile {
  email?: string;
  given_name?: string;
  family_name?: string;
  name?: string;
}

export interface Credential {
  provider: 'google' | 'facebook';
  token: string;
}

export interface PhoneConfirmation {
  /** Signs the user in; rejects for a wrong or expired code. */
  confirm(code: string): Promise<unknown>;
}

export interface IdentityAdapter {
  signInWithPhone(number: string): Promise<PhoneConfirmation>;
  signInWithCredential(credential: Credential): Promise<{user: IdentityUser; profile: ProviderProfile}>;
  currentUser(): IdentityUser | null;
  /** Rejects when nobody is signed in. */
  idToken(fresh?: boolean): Promise<string>;
  signOut(): Promise<void>;
  onChange(listener: (user: IdentityUser | null) => void): Remove;
}
