/*
 * Binds the registration fields to `useRegister`, which owns the values, the busy flag and the
 * submission; this component holds no state of its own. Each text field but the last names its
 * successor through `leadsTo`, so that chain has to follow the order in which the fields stand on
 * the page. The link at the bottom takes those who already have an account to the login page.
 */
import {useNavigationActions} from '#/commerce/navigation/use-navigation-actions';
import {useRegister} from '#/commerce/sign-in/forms/use-register';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet} from '#/platform/views';
import {CheckBoxFormItem, InputFormItem, leadsTo} from '../forms/form-items';
import {DarkButton, Form, filled, OtherWay, SideBySide} from '../forms/parts';

export default function Register() {
  const {control, isLoading, submitRegister, setFocus} = useRegister();
  const {openLoginPage} = useNavigationActions();
  // Spread first into every text field, so a prop written after it wins over one that comes from
  // `filled`.
  const field = {control, ...filled};
  // Without `as const` the value would widen to `string`, which does not fit a prop that takes a
  // fixed set of words.
  const nameField = {...field, autoCapitalize: 'words'} as const;
  return (
    <Form>
      <ThemeText role="heading" size="2xl" fontFamily="medium" style={styles.title}>
        Hello! Register now to get started
      </ThemeText>
      <SideBySide>
        <InputFormItem {...nameField} name="first_name" label="First Name" autoFocus {...leadsTo(setFocus, 'last_name')} />
        <InputFormItem {...nameField} name="last_name" label="Last Name" {...leadsTo(setFocus, 'email')} />
      </SideBySide>
      <InputFormItem {...field} name="email" label="Email" autoComplete="email" {...leadsTo(setFocus, 'password')} />
      <InputFormItem
        {...field}
        name="password"
        label="Password"
        secureTextEntry
        textContentType="password"
        {...leadsTo(setFocus, 'repeat_password')}
      />
      <InputFormItem {...field} name="repeat_password" label="Confirm Password" secureTextEntry />
      <CheckBoxFormItem control={control} name="accepts_marketing" label="Agree to receive promotions and news by email" />
      <CheckBoxFormItem control={control} name="agree_terms" label="I agree to the Terms of Service" />
      <DarkButton title="Register" onPress={submitRegister} isLoading={isLoading} />
      <OtherWay question="Already have an account?" link="Login Now" onPress={openLoginPage} />
    </Form>
  );
}

const styles = StyleSheet.create({title: {marginBottom: 24}});
