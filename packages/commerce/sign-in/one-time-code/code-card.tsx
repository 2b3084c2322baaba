/*
 * Fits the state of a sign-in by code to the card that takes the code, with the digit count turned
 * into a number.
 */
import {OtpInputCard} from '#/corvana-ui/sign-in/otp-input-card';
import type {useEmailOtpLogin} from './use-email-otp-login';

interface CodeCardProps {
  /**
   * Without email the type also accepts the phone sign-in's state, which PhoneSignIn passes with
   * its own resendCode.
   */
  login: Omit<ReturnType<typeof useEmailOtpLogin>, 'email'>;
  /** Where the code went. */
  address: string;
  type: 'mobile' | 'email';
}

/** The second step of both sign-ins by code. */
export function CodeCard({login, address, type}: CodeCardProps) {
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
