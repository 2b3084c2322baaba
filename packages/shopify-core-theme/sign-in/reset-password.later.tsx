/*
 * Asks for an email address and has a reset link sent to it, in two views of one screen.
 * `useForgotPassword` holds the field and the state of the request, and its `isSuccess` picks the
 * view: the form until the request has succeeded, then `LinkSent`, whose button leads back to the
 * login page.
 */
import {useNavigationActions} from '#/commerce/navigation/use-navigation-actions';
import {useForgotPassword} from '#/commerce/sign-in/forms/use-forgot-password';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {InputFormItem} from '../forms/form-items';
import {DarkButton, Form, filled} from '../forms/parts';

/**
 * Needs nothing from the form: the notice speaks of "an email" without repeating the address.
 */
function LinkSent() {
  const {openLoginPage} = useNavigationActions();
  return (
    <Form>
      <View style={styles.sent}>
        <Icon name="check-circle" size={40} color="#A9AEB7" />
        <ThemeText role="heading" size="xl" fontFamily="medium">
          Reset Link Sent
        </ThemeText>
        <ThemeText color="#6A707C" style={styles.centred}>
          We've sent you an email with a link to update your password. Please check your inbox.
        </ThemeText>
      </View>
      <DarkButton title="Back to Login" onPress={openLoginPage} />
    </Form>
  );
}

export default function ResetPassword() {
  const {control, isLoading, submit, isSuccess} = useForgotPassword({defaultValues: {email: ''}});
  // Stands below the hook, which has to run on every render. A failed request leaves `isSuccess`
  // false, so the form stays mounted with the typed address and can be sent again.
  if (isSuccess) return <LinkSent />;
  return (
    <Form>
      <ThemeText role="heading" size="2xl" fontFamily="medium">
        Reset Password
      </ThemeText>
      <ThemeText color="#6A707C" style={styles.explanation}>
        Enter your email address below and we'll send you a link to reset your password.
      </ThemeText>
      <InputFormItem
        {...filled}
        control={control}
        name="email"
        label="Email"
        keyboardType="email-address"
        textContentType="emailAddress"
      />
      <DarkButton title="Reset Password" onPress={submit} isLoading={isLoading} />
    </Form>
  );
}

const styles = StyleSheet.create({
  explanation: {marginTop: 8, marginBottom: 24},
  sent: {alignItems: 'center', gap: 12, marginBottom: 16},
  centred: {textAlign: 'center'},
});
