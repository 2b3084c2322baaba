/*
 * Runs the e-mail side of a sign-in with a one-time code: it asks the provider through
 * `useCodeSteps`, shows failures to the shopper and reports each outcome to the shared reducer.
 * Sending can already end in a sign-in or an action of the provider's; otherwise the shopper goes
 * on to `verifyCode`, which needs the address and the answer that the sending left in the state.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {tell} from '#/corvana-screens/actions/tell';
import {CODE_ATTEMPTS} from '#/corvana-ui/sign-in/otp-input-card';
import type {NextStep} from './state';
import {customActionOf, errorText, type OtpLoginProps, useCodeSteps} from './use-code-steps';

/** An exception has no members that JSON would show: its message stands for it. */
export function makeErrorToString(error: unknown): string | undefined {
  if (error instanceof Error) return errorText(error);
  // A plain object is shown as its JSON, so `{code: 7}` reads `{"code":7}`. For `undefined` the
  // result is `undefined`, and `notSent` falls back to its own text.
  return typeof error === 'string' ? error : JSON.stringify(error);
}

/** Sign-in with a code that is mailed. The provider gets `initialData` with each sending. */
export function useEmailOtpLogin({initialData = {}, ...props}: OtpLoginProps & {initialData?: unknown}) {
  const {handleAction} = props;
  const {address, state, step, ask, verify, signIn, reset} = useCodeSteps('email', props);

  async function notSent(type: 'SEND_CODE_ERROR' | 'RESEND_CODE_ERROR', error: unknown): Promise<void> {
    // The status stays "loading" until `tell` has settled, since the event follows it.
    await tell(handleAction, makeErrorToString(error) || 'Unable to send otp');
    step({type, error});
  }

  function startCustomAction(next: NextStep): void {
    const action = customActionOf(next);
    // Not awaited: the sign-in goes on while the action runs, and a failing action is only logged
    // instead of counting as a wrong code.
    if (action) handleAction(action).catch((error) => console.error("The provider's action failed:", error));
  }

  async function sendCode(email: string): Promise<void> {
    if (!email) return tell(handleAction, 'Please enter a valid email address');
    step({type: 'SEND_CODE', address: email});
    try {
      const {data, error} = await ask('send', {email, data: initialData});
      // For a sending the next step lies inside `data`; for a check it lies on the answer itself.
      const next = (data ?? {}) as NextStep;
      if (error) await notSent('SEND_CODE_ERROR', error);
      else if (next.multipassToken) await signIn(next.multipassToken);
      else if (next.nextStep === 'custom_action') startCustomAction(next);
      else step({type: 'SEND_CODE_SUCCESS', data});
    } catch (error) {
      await notSent('SEND_CODE_ERROR', error);
    }
  }

  async function verifyCode(code: string): Promise<void> {
    step({type: 'VERIFY_CODE', code});
    try {
      const answer = await verify(code);
      if (answer.error) {
        const message = errorText(answer.error) ?? 'Unable to verify otp';
        // This does not change `state` in the running function, which still holds the count from
        // its render. Hence the `+ 1` below, which adds the present failure.
        step({type: 'VERIFY_CODE_ERROR', error: {message}});
        // The card shows it, until one wrong code too many takes the card away.
        return state.failedAttemptCount + 1 >= CODE_ATTEMPTS ? await tell(handleAction, message) : undefined;
      }
      // Awaited before the success is reported, so a sign-in that throws ends as a failed check in
      // the catch.
      if (answer.multipassToken) await signIn(answer.multipassToken);
      else startCustomAction(answer);
      step({type: 'VERIFY_CODE_SUCCESS', answer});
    } catch (error) {
      step({type: 'VERIFY_CODE_ERROR', error});
    }
  }

  async function resendCode(email: string): Promise<void> {
    step({type: 'RESEND_CODE'});
    try {
      const {data, error} = await ask('re-send', {email, data: initialData});
      if (error) await notSent('RESEND_CODE_ERROR', error);
      else step({type: 'RESEND_CODE_SUCCESS', data});
    } catch (error) {
      await notSent('RESEND_CODE_ERROR', error);
    }
  }

  const otpDigitCount = applyFilters<number | string>('corvana-email-otp-digit-count', 4);
  return {...state, email: address, sendCode, verifyCode, resendCode, reset, otpDigitCount};
}
