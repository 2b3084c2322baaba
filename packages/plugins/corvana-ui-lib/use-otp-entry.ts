/*
 * Holds the state of a login by phone number and code, and guards the two actions that do the
 * work. The order is setNumber, send, then enterCode or check. Both actions run through the same
 * busy guard, so sending and checking share one loading state. Problems are told to the user
 * through onAction instead of being thrown.
 */
import {useState} from 'react';
import {errorText} from '#/commerce/sign-in/one-time-code/use-code-steps';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {hideKeyboard, type PhoneNumber} from '#/platform/input';

export interface OtpEntryAttributes {
  onSubmitPhoneNumberAction?: Action;
  onVerifyOTPAction?: Action;
  /** A code of this length is checked without a tap; never when it is no number. */
  otpMaxLength?: number | string;
}

const CODE_LENGTH = 6;

/** First the number, then the code. Sending and checking are up to the two actions. */
export function useOtpEntry(
  {onSubmitPhoneNumberAction, onVerifyOTPAction, otpMaxLength = CODE_LENGTH}: OtpEntryAttributes,
  onAction: OnAction,
) {
  const [number, setNumber] = useState<PhoneNumber>({typed: '', international: '', valid: false});
  // Starts as true so that an untouched field is not marked as wrong.
  const [isNumberValid, setNumberValid] = useState(true);
  const [isSent, setSent] = useState(false);
  const [code, setCode] = useState('');
  const [isLoading, oneAtATime] = useBusy();
  const params = {phone: number.typed, formatedPhone: number.international};
  const say = (text: string | undefined) => void tell(onAction, text);

  async function send(): Promise<void> {
    hideKeyboard();
    if (!number.typed || !number.international) return say('Enter your mobile number to continue');
    // Only the first send checks the number; a resend repeats one that has already passed.
    if (!isSent) {
      // Without a filter the default lets every number pass, and number.valid alone decides.
      const isAllowed = applyFilters<(international: string) => boolean>('otp-phone-validator', () => true);
      const isValid = number.valid && isAllowed(number.international);
      setNumberValid(isValid);
      if (!isValid) return say('Please enter a valid mobile number.');
    }
    // Only a resolved action moves on to the code step. After a failure the number stays in place
    // for another try.
    await oneAtATime(() =>
      onAction({...onSubmitPhoneNumberAction, params}).then(
        () => setSent(true),
        (error) => say(errorText(error)),
      ),
    );
  }

  async function check(otp: string): Promise<void> {
    if (!otp) return say('Please enter OTP');
    hideKeyboard();
    await oneAtATime(() =>
      onAction({...onVerifyOTPAction, params: {...params, otp}}).catch((error) => {
        say(errorText(error));
        // Emptied so that typing the same code again counts as a change and is checked again.
        setCode('');
      }),
    );
  }

  function enterCode(typed: string): void {
    // With the default of 6, a pasted 12345678 is cut to 123456. A setting that is no number also
    // cuts at 6.
    const next = typed.slice(0, wholeNumber(otpMaxLength, CODE_LENGTH));
    setCode(next);
    // Compared with the old code, so a seventh digit, which is cut off again, starts no second
    // check. The new text is passed along because the code state changes only with the next
    // render.
    if (next !== code && next.length === wholeNumber(otpMaxLength)) void check(next);
  }

  // Wrapped so that a button's press event is not taken for the code.
  return {number, setNumber, isNumberValid, isSent, isLoading, code, enterCode, send, check: () => check(code)};
}
