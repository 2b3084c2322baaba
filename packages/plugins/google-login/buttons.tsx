/*
 * Draws the Google sign-in control in two forms: a row for the login page, registered as a block,
 * and a tile for the row below the password form. Both start the same action and watch the same
 * loading key, so on a page that has both, a sign-in begun with one shows as busy on the other.
 */
import {pictures} from '#/commerce/pages/pictures';
import {getOption} from '#/corvana-core/settings/build-config';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {BlockViewProps} from '#/corvana-core/types';
import {useAction} from '#/corvana-screens/actions/use-action';
import {Image} from '#/platform/images';
import {Spinner, StyleSheet, Touchable} from '#/platform/views';
import {loginRowLook} from '../sign-in-rules/login-rows';
import {SocialRow} from '../sign-in-rules/social-row';
import google from './google.svg';
import {GOOGLE_LOADING} from './sign-in';

const TITLE = 'Continue with Google';
const signIn = {action: 'LOGIN_USER_VIA_GOOGLE'};

/**
 * An icon address configured as '' falls through the `||` to the built-in picture, just as a
 * missing one does.
 */
export const googleRowLook = () =>
  loginRowLook(TITLE, getOption('googleLoginIconUrl', '') || pictures.letterG(), '#0099FF', signIn);

export function GoogleLoginComponent({onAction}: BlockViewProps) {
  // The size comes after the spread, so 28 wins over any imageSize in the common look.
  return <SocialRow look={{...googleRowLook(), imageSize: 28}} loadingKey={GOOGLE_LOADING} onAction={onAction} />;
}

/** A tile of the row below the password form. */
export function GoogleLoginButton() {
  // Unlike the row, the tile is given no props, so it gets its action handler and its loading
  // state from hooks.
  const onAction = useAction();
  const isLoading = usePageValue((state) => Boolean(state[GOOGLE_LOADING]));
  function press() {
    console.log('google login button pressed');
    // The press does not wait for the sign-in; progress comes back through the page value read
    // above.
    void onAction(signIn);
  }
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={TITLE} aria-busy={isLoading} onPress={press} style={styles.tile}>
      {isLoading ? <Spinner color="#4285F4" /> : <Image source={google} style={styles.icon} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    marginHorizontal: 4,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: '#E8ECF4',
    borderRadius: 6,
  },
  icon: {width: 20, height: 20},
});
