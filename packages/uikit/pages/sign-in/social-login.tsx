/*
 * Draws the invitation to sign in and the row of provider buttons. ToSignIn offers creating an
 * account or logging in, and puts SocialLogin below them if asked. SocialLogin walks through a
 * fixed table and uses each provider's name to find its switch, its press callback and its styles
 * among the props. No signing in happens here: presses go to the callbacks passed in.
 */
import {t} from '#/corvana-screens/texts/translations';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button, type ButtonProps} from '../../buttons/button';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';
import appleSign from './apple.svg';
import facebookSign from './facebook.svg';
import googleSign from './google.svg';

/**
 * The order here is the order of the buttons. Without `as const` the names would widen to string,
 * and the prop names derived from them would no longer be checked.
 */
const providers = [
  {name: 'google', sign: googleSign, caption: 'Sign in with Google'},
  {name: 'apple', sign: appleSign, caption: 'Sign in with Apple'},
  {name: 'facebook', sign: facebookSign, caption: 'Login with Facebook'},
] as const;

/**
 * Follows the table, so a new row there also brings its props into being.
 */
type Provider = (typeof providers)[number]['name'];

/**
 * For google this gives the switch `google` and the callback `googleOnPress`. The switch may hold
 * any value, and a truthy one turns the button on.
 */
export interface SocialLoginProps extends Partial<Record<Provider, unknown> & Record<`${Provider}OnPress`, () => unknown>> {
  loading?: boolean;
  /**
   * Styles are looked up by the name plus LoginButton, such as googleLoginButton.
   */
  __corvanaCustomStyles?: Partial<Record<`${Provider}LoginButton`, ButtonProps['__corvanaCustomStyles']>>;
}

/** A button for each provider that is switched on. Only a lone one has room for its caption. */
export function SocialLogin(props: SocialLoginProps) {
  // With google alone the length is 1 and its caption shows; with apple as well it is 2, and both
  // captions are hidden.
  const shown = providers.filter(({name}) => props[name]);
  // The translated caption is also set as accessibility label, so a screen reader still has words
  // for a button that shows only its sign. One loading flag serves the whole row.
  return (
    <View style={styles.row}>
      {shown.map(({name, sign, caption}) => (
        <Button
          key={name}
          outline
          baseSize
          status="light"
          accessibilityLabel={t(caption)}
          loading={props.loading}
          style={styles.content}
          __corvanaCustomStyles={props.__corvanaCustomStyles?.[`${name}LoginButton`]}
          onPress={props[`${name}OnPress`]}
        >
          <AppImage src={sign} style={styles.sign} />
          <CorvanaText category="actionTitle" hideText={shown.length > 1}>
            {caption}
          </CorvanaText>
        </Button>
      ))}
    </View>
  );
}

export interface ToSignInProps {
  loginAction?(): unknown;
  createAccountAction?(): unknown;
  showSocialLogin?: boolean;
}

/**
 * The default replaces undefined only, which lets a caller pass on an optional prop of its own
 * without checking it first.
 */
export function ToSignIn({loginAction, createAccountAction, showSocialLogin = true}: ToSignInProps) {
  return (
    <WhiteBox>
      <CorvanaText style={styles.prompt}>Sign In to your account to get personalised features</CorvanaText>
      <View style={styles.buttons}>
        <Button baseSize outline status="dark" wholeContainerStyle={styles.half} onPress={createAccountAction}>
          Create Account
        </Button>
        <Button baseSize status="dark" wholeContainerStyle={styles.half} onPress={loginAction}>
          Login
        </Button>
      </View>
      {showSocialLogin ? <SocialLogin google apple facebook /> : null}
    </WhiteBox>
  );
}

/**
 * Equal flex gives the two account buttons the same width, whatever the length of their words.
 */
const styles = StyleSheet.create({
  row: {alignSelf: 'center', minWidth: 200, marginTop: 2 * spacing.base, flexDirection: 'row', justifyContent: 'space-evenly'},
  content: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  sign: {width: 20, height: 20},
  prompt: {marginBottom: spacing.base, textAlign: 'center'},
  buttons: {flexDirection: 'row', gap: spacing.small},
  half: {flex: 1},
});
