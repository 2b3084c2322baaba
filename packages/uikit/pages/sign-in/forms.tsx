/** Ready-made forms. They send nothing themselves: whoever places one fills it with callbacks. */
import {useState} from 'react';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button, type ButtonProps} from '../../buttons/button';
import {Input, type InputProps} from '../../inputs/text-inputs';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {type Branded, FootBand, MainButton, SignInFrame} from './sign-in-frame';
import {SocialLogin} from './social-login';

/**
 * Makes an optional callback of each name: Presses<'onLogin'> is an object type with an optional
 * onLogin that takes no arguments.
 */
type Presses<Name extends string> = Partial<Record<Name, () => unknown>>;
/**
 * The same for text fields. The callback gets the whole text at each change, not just the letter
 * typed.
 */
type Changes<Name extends string> = Partial<Record<Name, (text: string) => void>>;
type Sign = ButtonProps['accessoryLeft'];

/**
 * Keeps the keyboard from capitalising user names and addresses; props are spread afterwards, so a
 * field can still choose otherwise. It has to stay at module level: created inside a form, it
 * would be a new component at each render, and the inputs would lose their text and focus.
 */
const Field = (props: InputProps) => <Input autoCapitalize="none" {...props} />;

interface LoginProps
  extends Branded,
    Changes<'onChangeUsername' | 'onChangePassword'>,
    Presses<'onLogin' | 'onForgetPassword' | 'onCreateAccount'> {
  loginButtonLeft?: Sign;
  /**
   * An empty string counts as no text, because || picks the fallback 'Login'.
   */
  loginButtonText?: string;
  socialLogin?: boolean;
}

/**
 * Keeps nothing of what is typed. Since onLogin takes no arguments, the caller must have stored
 * the texts from the two change callbacks before the press.
 */
export function Login({socialLogin = true, ...props}: LoginProps) {
  return (
    <SignInFrame
      logoUrl={props.logoUrl}
      foot={<FootBand question="New user?" answer="SIGN UP" onPress={props.onCreateAccount} />}
    >
      <Field label="Username or Email" leftIcon="user" onChangeText={props.onChangeUsername} />
      <Field label="Password" type="password" leftIcon="key" onChangeText={props.onChangePassword} />
      <Button small status="white" wholeContainerStyle={styles.forgotten} onPress={props.onForgetPassword}>
        Forget Password?
      </Button>
      <MainButton label={props.loginButtonText || 'Login'} accessoryLeft={props.loginButtonLeft} onPress={props.onLogin} />
      {socialLogin ? <SocialLogin google apple facebook /> : null}
    </SignInFrame>
  );
}

/**
 * The template type spreads over its four names and yields onChangeUsername, onChangeEmail,
 * onChangePassword and onChangeRePassword; another name added to the union makes another callback.
 */
interface SignUpProps
  extends Branded,
    Changes<`onChange${'Username' | 'Email' | 'Password' | 'RePassword'}`>,
    Presses<'onRegister' | 'onLogin'> {
  /**
   * Left out, it counts as true; pass false to end the form at the repeated password.
   */
  showMobileField?: boolean;
  registerButtonLeft?: Sign;
  registerButtonText?: string;
}

/**
 * The two passwords go out through separate callbacks and are not compared here, nor are the
 * starred fields checked for content. Whoever handles onRegister has to do both.
 */
export function SignUp({showMobileField = true, ...props}: SignUpProps) {
  return (
    <SignInFrame
      logoUrl={props.logoUrl}
      foot={<FootBand question="Already have an account?" answer="SIGN IN" onPress={props.onLogin} />}
    >
      <Field label="Username*" leftIcon="user" onChangeText={props.onChangeUsername} />
      <Field label="Email*" leftIcon="mail" onChangeText={props.onChangeEmail} />
      <Field label="Password*" type="password" leftIcon="key" onChangeText={props.onChangePassword} />
      <Field label="Repeat Password*" type="password" leftIcon="key" onChangeText={props.onChangeRePassword} />
      {showMobileField ? <Field label="Mobile Number" leftIcon="phone" /> : null}
      <MainButton
        label={props.registerButtonText || 'Register'}
        accessoryLeft={props.registerButtonLeft}
        onPress={props.onRegister}
      />
    </SignInFrame>
  );
}

/** A demonstration of the two steps: neither number nor code leaves it. */
export function OtpLogin({logoUrl}: Branded) {
  // False is the step for the number, true the step for the code. Send OTP moves forward and Login
  // moves back, so the demonstration can go round any number of times.
  const [asksForCode, setAsksForCode] = useState(false);
  // Built ahead of the choice below, so both steps share the same foot.
  const foot = (
    <View style={[arrange.padded, arrange.lines]}>
      <CorvanaText status="demiDark" style={arrange.centred}>
        Sign in using email
      </CorvanaText>
      <MainButton label="Sign In" outline />
    </View>
  );
  // The two keys make React replace one step by the other. Without them both would be a View with
  // a Field first in the same place, and React would keep that input, carrying the typed number
  // over into the code field.
  return (
    <SignInFrame logoUrl={logoUrl} foot={foot}>
      {asksForCode ? (
        <View key="code">
          <Field label="Enter OTP" leftIcon="key" type="number" caption="Enter OTP send to your Mobile Number" />
          <MainButton label="Login" onPress={() => setAsksForCode(false)} />
          <Button small status="white">
            Resend OTP
          </Button>
        </View>
      ) : (
        <View key="phone">
          <Field label="Mobile Number" leftIcon="phone" />
          <MainButton label="Send OTP" onPress={() => setAsksForCode(true)} />
        </View>
      )}
    </SignInFrame>
  );
}

interface ForgotPasswordProps extends Branded, Changes<'onEmailChange'>, Presses<'onEmailSubmit' | 'onLogin'> {
  /** Only false shows the form. */
  isSuccessSubmit?: boolean;
  submitButtonLeft?: Sign;
  submitButtonText?: string;
}

/**
 * The step lies with the caller: after onEmailSubmit it has to change isSuccessSubmit from false
 * to true to bring up the notice. When the prop is left out, undefined === false fails and the
 * notice shows at once.
 */
export function ForgotPassword(props: ForgotPasswordProps) {
  return props.isSuccessSubmit === false ? (
    <SignInFrame logoUrl={props.logoUrl}>
      <Field
        label="Email Id"
        leftIcon="mail"
        caption="Enter your registered email id, You'll Receive an email with instructions to reset password."
        captionIcon="info"
        onChangeText={props.onEmailChange}
      />
      <MainButton
        label={props.submitButtonText || 'Submit'}
        accessoryLeft={props.submitButtonLeft}
        onPress={props.onEmailSubmit}
      />
    </SignInFrame>
  ) : (
    <SignInFrame logoUrl={props.logoUrl}>
      <CorvanaText status="demiDark" style={[arrange.centred, {paddingVertical: spacing.lg}]}>
        Instructions to reset password has been send to your email Address. Please check your email.
      </CorvanaText>
      <MainButton label="Login" onPress={props.onLogin} />
    </SignInFrame>
  );
}

/**
 * The negative margin pulls the button up towards the password field, and the equal margin below
 * gives that distance back before the main button.
 */
const styles = StyleSheet.create({forgotten: {alignSelf: 'flex-end', marginTop: -spacing.base, marginBottom: spacing.base}});
