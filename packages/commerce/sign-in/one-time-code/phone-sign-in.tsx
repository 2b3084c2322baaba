import {useEffect, useEffectEvent, useState} from 'react';
import type {OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {MobileInputCard} from '#/corvana-ui/sign-in/mobile-input-card';
import {CodeCard} from './code-card';
import {errorText} from './use-code-steps';
import type {useOtpLogin} from './use-otp-login';

interface PhoneSignInProps {
  login: ReturnType<typeof useOtpLogin>;
  onAction: OnAction;
  label: string;
  /** Of a number without its calling code; any length unless told. */
  digitCount?: number;
  /** A number of that length is sent without a tap. */
  sendsAtOnce?: boolean;
}

/** Asks for a phone number, then for the code that was sent to it. */
export function PhoneSignIn({login, onAction, label, digitCount, sendsAtOnce}: PhoneSignInProps) {
  const {currentStep, sendStatus, resendStatus, countryCodes} = login;
  // One record, so that the code can only go to the number that is shown. It can be edited while the code is on its way.
  const [{typed, international}, setNumber] = useState({typed: '', international: ''});
  const [ended, setEnded] = useState<{request: 'send' | 'resend'}>();

  const hasLength = typed.length === digitCount && /^\d+$/.test(typed);
  // With a "0" or the country's code before it, a number has that length too early, and may be somebody else's.
  const mayGoOn = typed.startsWith('0') || typed.startsWith(international.slice(1, -typed.length));
  const complete = hasLength && !mayGoOn && typed;

  async function receive(): Promise<void> {
    if (!typed || (digitCount && !hasLength)) return tell(onAction, 'Please enter a valid mobile number');
    await login.sendCode(international);
    setEnded({request: 'send'});
  }

  async function resendCode(phone: string): Promise<void> {
    await login.resendCode(phone);
    setEnded({request: 'resend'});
  }

  const receiveAtOnce = useEffectEvent(receive);
  useEffect(() => {
    if (sendsAtOnce && complete) void receiveAtOnce();
  }, [sendsAtOnce, complete]);

  const tellFailure = useEffectEvent((request: 'send' | 'resend') => {
    const [status, error] = request === 'send' ? [sendStatus, login.sendErrorMessage] : [resendStatus, login.resendErrorMessage];
    if (status === 'error') void tell(onAction, errorText(error) ?? 'Unable to send otp');
  });
  useEffect(() => {
    if (ended) tellFailure(ended.request);
  }, [ended]);

  const isSent = currentStep !== 'send' && sendStatus === 'success';
  if (isSent) return <CodeCard login={{...login, resendCode}} address={login.phone ?? international} type="mobile" />;
  return (
    <MobileInputCard
      label={label}
      // With its calling code, so that the country comes back too after the code card.
      defaultValue={international}
      countryCodes={countryCodes ?? undefined}
      maxDigits={digitCount}
      onChangeNumber={setNumber}
      onPress={receive}
      isLoading={sendStatus === 'loading'}
    />
  );
}
