import {AccessToken, LoginManager} from 'react-native-fbsdk-next';
import {connectSocialLogin} from '#/platform/social-login';

export function connect(): void {
  const {logInWithPermissions} = LoginManager;
  connectSocialLogin({
    facebook: {
      login: async (permissions) => ({cancelled: (await logInWithPermissions(permissions)).isCancelled}),
      accessToken: async () => (await AccessToken.getCurrentAccessToken())?.accessToken ?? null,
    },
  });
}
