/*
 * Draws a login in two steps, a phone number and then the code sent to it. All state lives in
 * useOtpEntry; this view picks the step by isSent and passes the hook's functions to the fields
 * and buttons. A successful send brings up the code step, and the block's actions do the actual
 * sending and checking.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {UiKitButton, type UiKitButtonProps} from '#/corvana-ui/buttons/ui-kit-button';
import {UiKitInput} from '#/corvana-ui/fields/inputs';
import type {FieldSlots} from '#/corvana-ui/fields/text-field';
import {PhoneInput} from '#/platform/input';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {ResendOTPButton} from './resend-otp-button';
import {type OtpEntryAttributes, useOtpEntry} from './use-otp-entry';

interface Attributes extends OtpEntryAttributes {
  /**
   * Read for its truthiness alone, so any text but an empty one shows the button.
   */
  enableResendOTP?: unknown;
  buttonWholeContainerStyle?: ViewStyle;
  __corvanaCustomStyles?: {input?: FieldSlots; button?: UiKitButtonProps['__corvanaCustomStyles']};
}

export function OtpLogin({attributes, onAction}: BlockViewProps<Attributes>) {
  const entry = useOtpEntry(attributes, onAction);
  const {input, button} = attributes.__corvanaCustomStyles ?? {};
  // Shared by the main button of both steps, so that either shows the hook's one loading state.
  const main = {status: 'dark', loading: entry.isLoading, __corvanaCustomStyles: button};

  // The hook never sets isSent back, so the number step does not return while this view stays
  // mounted.
  if (!entry.isSent) {
    // This is the verdict of the last send, not of the text being typed: a red frame stays through
    // corrections until the next send.
    const isValid = entry.isNumberValid;
    return (
      <View style={styles.form}>
        <PhoneInput
          autoFocus
          country="IN"
          testID="mobile-number"
          onChange={entry.setNumber}
          onSubmit={entry.send}
          style={[styles.frame, {borderColor: isValid ? '#212121' : 'red'}, input?.container]}
        />
        <ThemeText size="sm" color={isValid ? '#4F4F4F' : '#CB4141'} style={styles.hint}>
          {isValid ? 'Enter your mobile number to get the OTP.' : 'Please enter a valid mobile number & try again. '}
        </ThemeText>
        <UiKitButton {...main} onPress={entry.send}>
          Send OTP
        </UiKitButton>
      </View>
    );
  }
  // Resending uses the same send as the first step, which skips the number check once a code is
  // out. The number field is gone by then, so the number is still the one that was accepted.
  return (
    <View style={styles.form}>
      <UiKitInput
        clientId="otp-field"
        label="Enter OTP"
        leftIcon="key"
        type="number"
        caption="Enter OTP sent to your Mobile Number"
        value={entry.code}
        onChangeText={entry.enterCode}
        attributes={{autoFocus: true}}
        __corvanaCustomStyles={input}
      />
      <UiKitButton {...main} wholeContainerStyle={attributes.buttonWholeContainerStyle} onPress={entry.check}>
        Login
      </UiKitButton>
      {attributes.enableResendOTP ? (
        <ResendOTPButton
          small
          fontColor="#1B1B1B"
          loading={entry.isLoading}
          wholeContainerStyle={styles.resend}
          onPress={entry.send}
        />
      ) : null}
    </View>
  );
}

/**
 * The frame hides its overflow so that the input inside cannot cover the rounded corners.
 */
const styles = StyleSheet.create({
  form: {padding: 12},
  frame: {width: '100%', height: 50, overflow: 'hidden', borderWidth: 1, borderRadius: 5, backgroundColor: '#fff'},
  hint: {marginTop: 8, marginBottom: 16},
  resend: {marginTop: 12, borderWidth: 0, backgroundColor: 'transparent'},
});
