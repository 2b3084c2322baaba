/*
 * Signs a shopper in with a mailed code, in two steps drawn by one component. First comes a field
 * for the address, or a choice where the page data lists registered ones; the button checks the
 * address and passes it to login.sendCode. Once the login reports success, CodeCard takes the
 * place of the form. The chosen address is kept above that switch, so it is still there after
 * going back.
 */
import {useState} from 'react';
import {isEmailAddress} from '#/commerce/customer/email';
import {CodeCard} from '#/commerce/sign-in/one-time-code/code-card';
import {useEmailOtpLogin} from '#/commerce/sign-in/one-time-code/use-email-otp-login';
import type {BlockViewProps} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button, easyToRead} from '#/corvana-ui/controls/button';
import {Input} from '#/corvana-ui/controls/input';
import {Radio} from '#/corvana-ui/controls/radio';
import {StyleSheet, View} from '#/platform/views';
import {InPageColors} from '../../forms/page-colors';
import {filled} from '../../forms/parts';

interface PageData {
  email?: string;
  /**
   * Only true locks the field; a missing value leaves it open.
   */
  email_disabled?: boolean;
  /** Registered for the phone number with which the shopper began. */
  existingEmails?: string[];
}

/**
 * These colours count only where the theme has none for its primary button, or an empty one.
 */
type Props = BlockViewProps & {buttonColor?: string; buttonTextColor?: string};

/** Sign-in with a code that is mailed. */
export function EmailOTP({blockData, onAction, buttonColor = '#000', buttonTextColor = '#fff'}: Props) {
  // A page that was opened without data gets an empty field.
  const {email: known, email_disabled, existingEmails} = (blockData ?? {}) as PageData;
  const login = useEmailOtpLogin({handleAction: onAction, initialData: blockData});
  const {colors} = useStyles().theme;
  const [chosen, choose] = useState<string>();
  // With the list [a, b], a known b stays marked, while a known c gives way to a. Without a list
  // the known address is used as it is.
  const offered = existingEmails ?? [];
  // With a list, the address that is sent is always the one that is marked.
  const first = offered.length > 0 && !offered.includes(known ?? '') ? offered[0] : known;
  // A field that was cleared gives an empty text, which ?? keeps. Otherwise the known address
  // would come back as soon as the last letter was deleted.
  const email = chosen ?? first ?? '';

  // The step alone is not enough, the sending must have succeeded too. This return stands after
  // the hooks, which have to run on every render.
  if (login.currentStep !== 'send' && login.sendStatus === 'success')
    return <CodeCard login={login} address={login.email ?? email} type="email" />;

  // Checked at the tap and not while typing. The address is sent as it was written, capitals
  // included.
  const receive = () => (isEmailAddress(email) ? login.sendCode(email) : tell(onAction, 'Please enter a valid email address'));
  // The choice and the field both write to chosen, so receive need not know which of them was
  // shown.
  return (
    <InPageColors>
      <View style={styles.form}>
        {offered.length > 0 ? (
          <>
            <ThemeText fontFamily="medium" style={styles.question}>
              Multiple emails are already registered for this phone. Kindly choose the default email
            </ThemeText>
            <Radio
              options={offered.map((address) => ({label: address, value: address}))}
              initialSelectedValue={email}
              onPress={(address) => choose(String(address))}
            />
          </>
        ) : (
          <Input
            {...filled}
            label="Email"
            placeholder="Enter your email"
            keyboardType="email-address"
            value={email}
            onChange={choose}
            editable={email_disabled !== true}
            autoFocus
          />
        )}
        <Button
          {...easyToRead}
          title="Receive OTP"
          size="md"
          color={colors.primaryButtonBackground || buttonColor}
          textColor={colors.primaryButtonText || buttonTextColor}
          isLoading={login.sendStatus === 'loading' || login.resendStatus === 'loading'}
          onPress={receive}
          buttonStyle={styles.button}
        />
      </View>
    </InPageColors>
  );
}

const styles = StyleSheet.create({
  form: {paddingVertical: 16},
  question: {marginBottom: 12},
  button: {marginTop: 18},
});
