/*
 * Takes a one-time code in cells, has it verified when it is complete, and lets a new one be sent
 * after a countdown. The cells report each change to enter, which stores the digits and passes a
 * full code to verify; the verdict comes back from the caller through verifyErrorMessage and
 * failedAttemptCount. A code completed during a check is tried after a refusal, and too many
 * refusals lead back to the number. A resend clears the code and the error and restarts both the
 * cells and the countdown.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {useUiTheme} from '#/corvana-screens/styles/theme';
import {useTexts} from '#/corvana-screens/texts/translations';
import {hideKeyboard} from '#/platform/input';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {ThemeText} from '../atoms/theme-text';
import {useBusy} from '../buttons/use-busy';
import {Button, easyToRead} from '../controls/button';
import {CustomOtpBar} from './otp-cells';

export interface OtpInputCardProps {
  verifyCode(code: string): unknown;
  /** Shown when it is a record with a `message`. */
  verifyErrorMessage?: unknown;
  onEditNumber(): void;
  /** Where the code went; an address for the type "email". */
  phoneNumber: string;
  resendCode(phoneNumber: string): unknown;
  /**
   * Only 'loading' and 'error' matter here: the first shows the spinner, and both hold back the
   * notice of a new code.
   */
  resendLoading?: string;
  /**
   * Counted by the caller; the card only compares it with CODE_ATTEMPTS.
   */
  failedAttemptCount?: number;
  otpLength: number;
  type?: 'mobile' | 'email';
}

/**
 * In seconds. It also runs when the card first appears, since a code is then already on its way.
 */
const RESEND_WAIT = 30;
/** So many wrong codes lead back to the number. */
export const CODE_ATTEMPTS = 3;
const INK = '#374151';

/** Takes a one-time code, and has it verified as soon as it is complete. */
export function OtpInputCard({verifyErrorMessage, phoneNumber, failedAttemptCount = 0, otpLength, ...props}: OtpInputCardProps) {
  const {t} = useTexts();
  const {colors} = useUiTheme();
  const [code, setCode] = useState('');
  const [resends, setResends] = useState(0);
  const [isResent, setResent] = useState(false);
  const [secondsLeft, setSecondsLeft] = useState(RESEND_WAIT);
  const [error, setError] = useState<string>();
  const [isVerifying, run] = useBusy();
  // The code that verifyCode was last called with. A ref, because it is only compared and never
  // drawn.
  const lastSent = useRef('');
  const isWaiting = secondsLeft > 0;
  const isComplete = (digits: string) => digits.trim().length === otpLength;

  // Kept in state so that a resend can clear it. It is set again only when the caller passes a
  // different value: the very same object would not bring a cleared message back.
  useEffect(() => setError(textOf(recordOf(verifyErrorMessage)?.message)), [verifyErrorMessage]);

  // Calls the newest onEditNumber without making it a dependency, so a new function from the
  // caller does not leave the card a second time.
  const leave = useEffectEvent(() => props.onEditNumber());
  // Needs the shown error as well as the count, so three failures without a readable message do
  // not lead away.
  const isOutOfAttempts = Boolean(error) && failedAttemptCount >= CODE_ATTEMPTS;
  useEffect(() => {
    if (isOutOfAttempts) leave();
  }, [isOutOfAttempts]);

  // Depends on isWaiting, not on the seconds, so one interval serves the whole countdown. At 0 it
  // is cleared, and a resend, which sets 30 again, starts the next.
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => setSecondsLeft((left) => Math.max(left - 1, 0)), 1000);
    return () => clearInterval(timer);
  }, [isWaiting]);

  // An incomplete code is ignored, so enter can call this at every change. A thrown failure is
  // only logged: what the user reads comes from verifyErrorMessage.
  const verify = (digits: string) => {
    if (!isComplete(digits)) return;
    hideKeyboard();
    run(() => {
      lastSent.current = digits;
      return props.verifyCode(digits);
    }).catch((failure: unknown) => console.warn('The code could not be verified:', failure));
  };
  // The next code can be complete before the last one is refused.
  const verifyNext = useEffectEvent(() => {
    // After 0000 is refused, a 1234 typed meanwhile is sent; a 0000 still in the cells is not, as
    // it would only cost another attempt.
    if (code !== lastSent.current) verify(code);
  });
  // A refusal can arrive before the check itself has ended, so both are awaited. Each further
  // check turns this false and then true again, which lets the effect below run once for each
  // refusal.
  const mayTryNext = Boolean(error) && !isVerifying && !isOutOfAttempts;
  useEffect(() => {
    if (mayTryNext) verifyNext();
  }, [mayTryNext]);

  // Hands the digits on directly, because code still holds the old value until the next render.
  const enter = (digits: string) => {
    setCode(digits);
    verify(digits);
  };
  const resend = async () => {
    // The old code is void, and would cost an attempt.
    setCode('');
    // The count is the key of the cells: a new one builds them afresh, so they take the focus and
    // wait for a message again.
    setResends(resends + 1);
    setError(undefined);
    setSecondsLeft(RESEND_WAIT);
    setResent(false);
    try {
      // The notice waits for this to succeed. After a failure the countdown runs on, and the next
      // try is possible when it ends.
      await props.resendCode(phoneNumber);
      setResent(true);
    } catch (failure) {
      console.warn('No new code was sent:', failure);
    }
  };

  const isSending = props.resendLoading === 'loading';
  // The notice goes when the 30 seconds are over. While the caller still reports 'loading', a
  // press that has resolved is not yet told as a sent code.
  const tellsResent = isResent && isWaiting && !isSending && props.resendLoading !== 'error';
  return (
    <View style={styles.card}>
      <ThemeText color={INK} style={styles.centred}>
        {[
          'You will receive OTP on ',
          <ThemeText key="number" fontFamily="bold" color={INK}>
            {phoneNumber}
          </ThemeText>,
        ]}
      </ThemeText>
      <AppTouchable hitSlop={8} onPress={() => props.onEditNumber()} style={styles.edit}>
        <ThemeText color={INK}>{props.type === 'email' ? 'Edit email address' : 'Edit phone number'}</ThemeText>
      </AppTouchable>
      <ThemeText aria-live="polite" color={tellsResent ? INK : colors.error} style={[styles.centred, styles.status]}>
        {tellsResent ? 'OTP has been resent' : error}
      </ThemeText>
      <CustomOtpBar key={resends} code={code} onFinalText={enter} lengthInput={otpLength} showError={Boolean(error)} />
      <Button
        {...easyToRead}
        title="Submit"
        size="default"
        color={isComplete(code) ? undefined : 'grey'}
        disabled={!isComplete(code)}
        isLoading={isVerifying}
        activityIndicatorColor="#fff"
        onPress={() => verify(code)}
        buttonStyle={styles.submit}
      />
      <View style={styles.resend}>
        {isSending ? <Spinner color="#000000" /> : null}
        <AppTouchable disabled={isWaiting} hitSlop={8} onPress={resend}>
          <ThemeText color={INK}>{isWaiting ? `${t('Resend OTP in')} ${secondsLeft}s` : "Didn't Receive OTP? Resend"}</ThemeText>
        </AppTouchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {width: '100%', alignItems: 'center', paddingVertical: 18, paddingHorizontal: 12, backgroundColor: '#FFFFFF'},
  centred: {textAlign: 'center'},
  edit: {marginTop: 8, borderBottomWidth: 1, borderBottomColor: INK},
  status: {marginTop: 30, marginBottom: 6, fontSize: 15},
  submit: {alignSelf: 'stretch', minHeight: 44, marginTop: 18},
  resend: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 18},
});
