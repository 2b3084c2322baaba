/*
 * A button that stays disabled while a countdown runs and shows the rest of it in its label.
 */
import {useResendCountdown} from '#/commerce/sign-in/one-time-code/resend-countdown';
import {UiKitButton, type UiKitButtonProps} from '#/corvana-ui/buttons/ui-kit-button';

const SECONDS = 60;

export function ResendOTPButton({onPress, ...button}: UiKitButtonProps) {
  const {isWaiting, rest, restart} = useResendCountdown(SECONDS);
  async function resend() {
    // Awaited, so the new wait starts when sending has ended, not at the tap.
    await onPress?.();
    restart();
  }
  return (
    <UiKitButton {...button} disabled={isWaiting} onPress={resend}>
      {`Resend OTP ${rest}`}
    </UiKitButton>
  );
}
