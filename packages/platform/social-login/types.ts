export type GoogleSignIn = {idToken: string} | {status: 'cancelled' | 'in-progress' | 'no-play-services'};

export interface GoogleAdapter {
  configure(webClientId: string): void;
  isSignedIn(): Promise<boolean>;
  signIn(): Promise<GoogleSignIn>;
  signOut(): Promise<void>;
}

export interface FacebookAdapter {
  /** `mayTrack`: the shopper has said yes to iOS's question about tracking. Without it iPhones get no token. */
  login(permissions: string[], mayTrack: boolean): Promise<{cancelled: boolean}>;
  accessToken(): Promise<string | null>;
}
