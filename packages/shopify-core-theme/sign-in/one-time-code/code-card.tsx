/*
 * Hands the state of a sign-in by code to the card in which the code is typed.
 */
import type {useEmailOtpLogin} from '#/commerce/sign-in/one-time-code/use-email-otp-login';
import {OtpInputCard} from '#/corvana-ui/sign-in/otp-input-card';

interface CodeCardProps {
  /**
   * Without email in the type, a login that lacks it fits too.
   */
  login: Omit<ReturnType<typeof useEmailOtpLogin>, 'email'>;
  /** Where the code went. */
  address: string;
  type: 'mobile' | 'email';
}

/** The second step of both sign-ins by code. */
export function CodeCard({login, address, type}: CodeCardProps) {
  // phoneNumber also carries the email address when the type is "email". Editing resets the login,
  // which leads back to the first step.
  return (
    <OtpInputCard
      type={type}
      phoneNumber={address}
      otpLength={Number(login.otpDigitCount)}
      verifyCode={login.verifyCode}
      verifyErrorMessage={login.verifyErrorMessage}
      failedAttemptCount={login.failedAttemptCount}
      onEditNumber={login.reset}
      resendCode={login.resendCode}
      resendLoading={login.resendStatus}
    />
  );
}
