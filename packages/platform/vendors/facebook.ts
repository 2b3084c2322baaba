/*
 * Puts Facebook's login behind the social login port; the login tells only whether it was
 * cancelled, and the token is fetched by a call of its own.
 */
import {AccessToken, LoginManager, Settings} from 'react-native-fbsdk-next';
import {connectSocialLogin} from '#/platform/social-login';

export function connect(): void {
  const {logInWithPermissions} = LoginManager;
  connectSocialLogin({
    facebook: {
      async login(permissions, mayTrack) {
        // Awaited, so that the setting is made before the login opens.
        if (mayTrack) await Settings.setAdvertiserTrackingEnabled(true);
        return {cancelled: (await logInWithPermissions(permissions)).isCancelled};
      },
      accessToken: async () => (await AccessToken.getCurrentAccessToken())?.accessToken ?? null,
    },
  });
}
