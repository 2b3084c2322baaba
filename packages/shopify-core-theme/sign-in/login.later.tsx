/*
 * Draws the form for signing in with an email address and a password. The state of the fields and
 * the sending belong to useLogin; this component ties both fields to its control and gives
 * submitLogin to the keyboard's done key as well as to the button. The links below lead to the
 * other pages through the navigation actions.
 */
import {useNavigationActions} from '#/commerce/navigation/use-navigation-actions';
import {useLogin} from '#/commerce/sign-in/forms/use-login';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, Touchable} from '#/platform/views';
import {InputFormItem, leadsTo} from '../forms/form-items';
import {DarkButton, Form, filled, OtherWay} from '../forms/parts';
import {SocialLogin} from './social-login';

export default function Login() {
  const {control, isLoading, submitLogin, socialButtons, setFocus} = useLogin();
  const {openResetPassword, openRegister} = useNavigationActions();
  // Spread into both fields, so they belong to one form. The name given to leadsTo has to be that
  // of the second field.
  const field = {control, ...filled};
  return (
    <Form>
      <InputFormItem {...field} name="email" label="Email" autoFocus autoComplete="email" {...leadsTo(setFocus, 'password')} />
      <InputFormItem
        {...field}
        name="password"
        label="Password"
        secureTextEntry
        returnKeyType="done"
        onSubmitEditing={() => submitLogin()}
      />
      <Touchable role="link" onPress={() => openResetPassword()} style={styles.forgotten}>
        <ThemeText size="sm" color="#6A707C">
          Forgot Password?
        </ThemeText>
      </Touchable>
      <DarkButton title="Login" onPress={submitLogin} isLoading={isLoading} />
      <SocialLogin socialButtons={socialButtons} />
      <OtherWay question="Don't have an account?" link="Sign up" onPress={openRegister} />
    </Form>
  );
}

/**
 * flex-end also shrinks the link to its words, so the rest of the line does not react to taps.
 */
const styles = StyleSheet.create({forgotten: {alignSelf: 'flex-end', paddingTop: 4, paddingBottom: 12}});
