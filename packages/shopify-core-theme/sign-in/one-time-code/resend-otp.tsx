/*
 * Draws a button that sends the block's own action and then counts down before it can be used
 * again.
 */
import {useResendCountdown} from '#/commerce/sign-in/one-time-code/resend-countdown';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {UiKitButton, type UiKitButtonProps} from '#/corvana-ui/buttons/ui-kit-button';
import {useBusy} from '#/corvana-ui/buttons/use-busy';

type Attributes = UiKitButtonProps & {timerLimit?: number | string; corvanaAction?: Action};

const container = {backgroundColor: 'transparent', marginTop: 12};

/** Asks for a new code, at most every `timerLimit` seconds. Without a limit it never has to wait. */
export function ResendOTP({attributes, onAction, coreDispatch}: BlockViewProps<Attributes>) {
  // The limit may be a text, such as "3" in the block's attributes.
  const {isWaiting, rest, restart} = useResendCountdown(wholeNumber(attributes.timerLimit, 0));
  const [, oneAtATime] = useBusy();

  async function resend(): Promise<void> {
    coreDispatch({type: 'SET_VALUE', name: 'loadingButton', value: true});
    try {
      await onAction(attributes.corvanaAction);
      // Reached only when the action has succeeded; after a failure the shopper can try again
      // without a wait.
      restart();
    } catch (error) {
      console.error('No new code was asked for:', error);
    }
    // The catch lets both outcomes arrive here, so loadingButton does not stay set after a
    // failure.
    coreDispatch({type: 'SET_VALUE', name: 'loadingButton', value: false});
  }

  // onPress and the container style follow the attributes, which therefore cannot replace them.
  return (
    <UiKitButton disabled={isWaiting} {...attributes} small wholeContainerStyle={container} onPress={() => oneAtATime(resend)}>
      {`Resend OTP ${rest}`}
    </UiKitButton>
  );
}
