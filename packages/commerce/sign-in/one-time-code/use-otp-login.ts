import {applyFilters} from '#/corvana-core/hooks/hooks';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {CODE_ATTEMPTS} from '#/corvana-ui/sign-in/otp-input-card';
import {useTimer} from '#/platform/time';
import {customActionOf, errorText, type OtpLoginProps, useCodeSteps} from './use-code-steps';

/** The number entry comes back once the screen that the sign-in has opened covers it. */
const BACK_TO_NUMBER_AFTER = 500;

/** Sign-in with a code that is sent to a phone. A sending that fails shows no message: `sendStatus` tells the screen. */
export function useOtpLogin(props: OtpLoginProps) {
  const {handleAction} = props;
  const {address, state, step, ask, verify, signIn, reset} = useCodeSteps('phone', props);
  const after = useTimer();
  // A second code would void the first, and a second check spend an attempt. A check that takes long holds up no new code.
  const [, sendOnce] = useBusy();
  const [, checkOnce] = useBusy();

  async function sendCode(phone: string): Promise<void> {
    if (!phone) return tell(handleAction, 'Please enter valid mobile number');
    step({type: 'SEND_CODE', address: phone});
    try {
      const {data, error} = await ask('send', {phone});
      step(error ? {type: 'SEND_CODE_ERROR', error} : {type: 'SEND_CODE_SUCCESS', data});
    } catch (error) {
      step({type: 'SEND_CODE_ERROR', error});
    }
  }

  async function verifyCode(code: string): Promise<void> {
    step({type: 'VERIFY_CODE', code});
    try {
      const answer = await verify(code);
      if (answer.error) {
        const message = errorText(answer.error) ?? 'Unable to verify otp!';
        // The card shows it, until one wrong code too many takes the card away.
        if (state.failedAttemptCount + 1 >= CODE_ATTEMPTS) await tell(handleAction, message);
        return step({type: 'VERIFY_CODE_ERROR', error: {message}});
      }
      const customAction = customActionOf(answer);
      if (answer.multipassToken) await signIn(answer.multipassToken);
      else if (customAction) await handleAction(customAction);
      step({type: 'VERIFY_CODE_SUCCESS', answer});
      after(BACK_TO_NUMBER_AFTER, reset);
    } catch (error) {
      step({type: 'VERIFY_CODE_ERROR', error});
    }
  }

  async function resendCode(phone: string): Promise<void> {
    step({type: 'RESEND_CODE'});
    try {
      const {data, error} = await ask('re-send', {phone});
      step(error ? {type: 'RESEND_CODE_ERROR', error} : {type: 'RESEND_CODE_SUCCESS', data});
    } catch (error) {
      console.error('The code was not sent again:', error);
      step({type: 'RESEND_CODE_ERROR', error});
    }
  }

  return {
    ...state,
    phone: address,
    sendCode: (phone: string) => sendOnce(() => sendCode(phone)),
    verifyCode: (code: string) => checkOnce(() => verifyCode(code)),
    resendCode: (phone: string) => sendOnce(() => resendCode(phone)),
    reset,
    otpDigitCount: applyFilters<number | string>('corvana-otp-digit-count', 4),
    phoneDigitCount: applyFilters<number | string | null | undefined>('corvana-phone-digit-count', 10),
    countryCodes: applyFilters<string[] | null>('corvana-otp-login-country-codes', null),
    autoSubmitPhone: applyFilters<boolean | undefined>('corvana-otp-login-auto-submit-phone', true),
  };
}
