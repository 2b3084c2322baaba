import {useResendCountdown} from '#/commerce/sign-in/one-time-code/resend-countdown';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {UiKitButton, type UiKitButtonProps} from '#/corvana-ui/buttons/ui-kit-button';
import {useBusy} from '#/corvana-ui/buttons/use-busy';

type Attributes = UiKitButtonProps & {timerLimit?: number | string; corvanaAction?: Action};

const container = {backgroundColor: 'transparent', marginTop: 12};

/** Waits anew after each press, whatever came of it. */
export function ResendButton({attributes, onAction, coreDispatch}: BlockViewProps<Attributes>) {
  const {isWaiting, rest, restart} = useResendCountdown(wholeNumber(attributes.timerLimit, 0));
  const [, oneAtATime] = useBusy();

  async function resend(): Promise<void> {
    coreDispatch({type: 'SET_VALUE', name: 'loadingButton', value: true});
    await onAction(attributes.corvanaAction).catch((error) => console.warn('No new code was asked for:', error?.message));
    coreDispatch({type: 'SET_VALUE', name: 'loadingButton', value: false});
    restart();
  }

  return (
    <UiKitButton {...attributes} small disabled={isWaiting} wholeContainerStyle={container} onPress={() => oneAtATime(resend)}>
      {`Resend OTP ${rest}`.trim()}
    </UiKitButton>
  );
}
