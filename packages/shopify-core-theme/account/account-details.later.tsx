/*
 * Asks a new customer for name, email and phone, and submits them to open the account. What is
 * already known from the block's data fills the fields, and useAccountDetailUpdateV2 owns the
 * form's state, the submission and the choice of which contact fields are locked. The return key
 * leads from first name to last name, email and phone, where it submits like the button does.
 */
import type {ReactNode} from 'react';
import {useAccountDetailUpdateV2} from '#/commerce/sign-in/forms/use-account-details-form';
import {knownDetails} from '#/commerce/sign-in/one-time-code/account-details';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {View} from '#/platform/views';
import {InputFormItem, leadsTo} from '../forms/form-items';
import {Form, SideBySide} from '../forms/parts';

/**
 * Puts a visible caption above a field. It reads the sheet at render time, so the sheet may be
 * declared further down.
 */
function Labelled({label, children}: {label: string; children: ReactNode}) {
  const {styles} = useStyles(sheet);
  return (
    <View>
      <ThemeText size="sm" style={styles.label}>
        {label}
      </ThemeText>
      {children}
    </View>
  );
}

/** Follows a sign-in by code when the number or address has no account yet. */
export default function OtpLoginAccountDetails(props: BlockViewProps) {
  const {styles, theme} = useStyles(sheet);
  // The details may be known in part, for instance a phone number without a name. Missing ones
  // become empty strings, so every field starts with a string.
  const {email, first_name, last_name, phone, redirectAction} = knownDetails(props.blockData);
  const defaultValues = {email: email ?? '', first_name: first_name ?? '', last_name: last_name ?? '', phone: phone ?? ''};
  const form = useAccountDetailUpdateV2({defaultValues, redirectAction, props});
  const {control, setFocus} = form;
  // The wrapper keeps the press or keyboard event from being passed to handleSubmit as an
  // argument.
  const submit = () => form.handleSubmit();
  return (
    <Form style={styles.form}>
      <SideBySide>
        <Labelled label="First Name">
          <InputFormItem control={control} name="first_name" label="First Name" autoFocus {...leadsTo(setFocus, 'last_name')} />
        </Labelled>
        <Labelled label="Last Name">
          <InputFormItem control={control} name="last_name" label="Last Name" {...leadsTo(setFocus, 'email')} />
        </Labelled>
      </SideBySide>
      <Labelled label="Email Id">
        <InputFormItem
          control={control}
          name="email"
          label="Email"
          editable={!form.isEmailDisabled}
          {...leadsTo(setFocus, 'phone')}
        />
      </Labelled>
      <Labelled label="Phone Number">
        <InputFormItem
          control={control}
          name="phone"
          label="Phone"
          autoComplete="tel"
          editable={!form.isPhoneDisabled}
          returnKeyType="done"
          onSubmitEditing={submit}
        />
      </Labelled>
      <Button
        title="SIGN UP"
        size="md"
        color={theme.colors.primaryButtonBackground}
        textColor={theme.colors.primaryButtonText}
        isLoading={form.isLoading}
        onPress={submit}
      />
    </Form>
  );
}

/**
 * Built from the theme's colours, so the captions follow the theme.
 */
const sheet = createStyleSheet(({colors}) => ({
  form: {paddingHorizontal: 12, paddingTop: 24},
  label: {color: colors.lightText, marginBottom: 4},
}));
