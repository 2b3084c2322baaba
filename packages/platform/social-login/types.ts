export type GoogleSignIn = {idToken: string} | {status: 'cancelled' | 'in-progress' | 'no-play-services'};

export interface GoogleAdapter {
  configure(webClientId: string): void;
  isSignedIn(): Promise<boolean>;
  signIn(): Promise<GoogleSignIn>;
  signOut(): Promise<void>;
}

export interface FacebookAdapter {
  login(permissions: string[]): Promise<{cancelled: boolean}>;
  accessToken(): Promise<string | null>;
}
