import {useEffect, useEffectEvent, useState} from 'react';
import {tell} from '#/commerce/customer/tell';
import {errorText} from '#/commerce/sign-in/one-time-code/use-code-steps';
import {useOtpLogin} from '#/commerce/sign-in/one-time-code/use-otp-login';
import type {BlockViewProps} from '#/corvana-core/types';
import {MobileInputCard} from '#/corvana-ui/sign-in/mobile-input-card';
import {CodeCard} from './code-card';

/** Sign-in with a code that is sent to a phone. */
export function MobileInput({attributes: {label = 'Login With OTP'}, onAction}: BlockViewProps<{label?: string}>) {
  const login = useOtpLogin({handleAction: onAction});
  const {currentStep, sendStatus, countryCodes, autoSubmitPhone = true} = login;
  const digitCount = Number(login.phoneDigitCount) || undefined;
  // One record, so that the code can only go to the number that is shown.
  const [{typed, international}, setNumber] = useState({typed: '', international: ''});
  const [sendings, setSendings] = useState(0);

  async function receive(): Promise<void> {
    if (!typed || (digitCount && typed.length !== digitCount)) return tell(onAction, 'Please enter a valid mobile number');
    await login.sendCode(international);
    setSendings((count) => count + 1);
  }

  const receiveAtOnce = useEffectEvent(receive);
  useEffect(() => {
    if (autoSubmitPhone && typed.length === digitCount) void receiveAtOnce();
  }, [typed, autoSubmitPhone, digitCount]);

  const tellFailure = useEffectEvent(() => {
    if (sendStatus === 'error') void tell(onAction, errorText(login.sendErrorMessage) ?? 'Unable to send otp');
  });
  useEffect(() => {
    if (sendings > 0) tellFailure();
  }, [sendings]);

  const isSent = currentStep !== 'send' && sendStatus === 'success';
  if (isSent) return <CodeCard login={login} address={international} type="mobile" />;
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
