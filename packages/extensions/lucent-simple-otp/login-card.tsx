/*
 * Draws the sign-in by phone code, joining the shared login flow to the configured number length.
 */
import {PhoneSignIn} from '#/commerce/sign-in/one-time-code/phone-sign-in';
import {useOtpLogin} from '#/commerce/sign-in/one-time-code/use-otp-login';
import type {BlockViewProps} from '#/corvana-core/types';
import {getSettings} from './settings';

export function LoginCard({onAction}: BlockViewProps) {
  const login = useOtpLogin({handleAction: onAction});
  // A missing or unreadable count becomes undefined, which leaves the choice to `PhoneSignIn`.
  const digitCount = Number(getSettings().phone_number_digit_count) || undefined;
  return <PhoneSignIn login={login} onAction={onAction} label="Login With OTP" digitCount={digitCount} />;
}
