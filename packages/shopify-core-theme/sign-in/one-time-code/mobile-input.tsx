/*
 * Reads the settings of the phone sign-in from its login and hands both to PhoneSignIn, which
 * draws it.
 */
import {PhoneSignIn} from '#/commerce/sign-in/one-time-code/phone-sign-in';
import {useOtpLogin} from '#/commerce/sign-in/one-time-code/use-otp-login';
import type {BlockViewProps} from '#/corvana-core/types';

/** Sign-in with a code that is sent to a phone. */
export function MobileInput({attributes: {label = 'Login With OTP'}, onAction}: BlockViewProps<{label?: string}>) {
  const login = useOtpLogin({handleAction: onAction});
  // Without the setting, a complete number is sent without a tap.
  const {autoSubmitPhone = true, phoneDigitCount} = login;
  // A count that is missing, zero or no number becomes undefined.
  return (
    <PhoneSignIn {...{login, onAction, label}} digitCount={Number(phoneDigitCount) || undefined} sendsAtOnce={autoSubmitPhone} />
  );
}
