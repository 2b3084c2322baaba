/*
 * Puts Google's sign-in behind the social login port. `signIn` answers with a token or a status
 * for the outcomes it expects, and throws on all others, so a caller has to deal with both.
 */
import {GoogleSignin, isErrorWithCode, statusCodes} from '@react-native-google-signin/google-signin';
import {connectSocialLogin, type GoogleSignIn} from '#/platform/social-login';

async function signIn(): Promise<GoogleSignIn> {
  try {
    await GoogleSignin.hasPlayServices();
    const answer = await GoogleSignin.signIn();
    // Cancelling comes as an answer, not as an error, and so is not among the codes below.
    if (answer.type === 'cancelled') return {status: 'cancelled'};
    if (!answer.data.idToken) throw new Error('Google has given no token');
    return {idToken: answer.data.idToken};
  } catch (error) {
    // The error about the missing token lands here too; it has no code of the SDK's and is thrown
    // on.
    const code = isErrorWithCode(error) && error.code;
    if (code === statusCodes.IN_PROGRESS) return {status: 'in-progress'};
    if (code === statusCodes.PLAY_SERVICES_NOT_AVAILABLE) return {status: 'no-play-services'};
    throw error;
  }
}

export function connect(): void {
  const {configure, hasPreviousSignIn, signOut} = GoogleSignin;
  // A page can show Google's button without the plugin that configures it, and iOS ends the app when that one is pressed.
  configure({webClientId: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID});
  connectSocialLogin({
    google: {
      configure: (webClientId) => configure({webClientId}),
      isSignedIn: async () => hasPreviousSignIn(),
      signIn,
      signOut: async () => void (await signOut()),
    },
  });
}
