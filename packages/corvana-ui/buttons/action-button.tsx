import {useState} from 'react';
import {textOr} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {withParams} from '#/corvana-screens/actions/press';
import {answeredText, tell} from '#/corvana-screens/actions/tell';
import {recordOf, textOf} from '#/corvana-screens/core-blocks/attributes';
import {styles} from '#/corvana-ui/theme/tokens';
import {HttpError} from '#/platform/http';
import type {ViewStyle} from '#/platform/views';
import {UiKitButton} from './ui-kit-button';
import type {ButtonLookProps} from './ui-kit-button-look';
import {useBusy} from './use-busy';
import {type ButtonIconAttributes, useIconAccessory} from './use-icon-accessory';

interface ActionButtonAttributes extends Omit<ButtonLookProps, 'block' | 'disabled'>, ButtonIconAttributes {
  corvanaAction?: Action;
  content?: string | number;
  /** Tells how the action went: `successMessage`, or the reason of a refusal. */
  showMessage?: boolean;
  successMessage?: string;
  /** Whether the page value `loadingKey` drives the spinner. */
  loadingRequired?: boolean;
  loadingKey?: string;
}

interface ActionButtonProps extends Pick<BlockViewProps<ActionButtonAttributes>, 'attributes' | 'onAction' | 'clientId'> {
  pageState?: unknown;
  data?: unknown;
  t?(text: string): string;
}

/** Cart and coupon actions answer a refusal instead of failing. */
function outcomeText(answer: unknown, successMessage: unknown): unknown {
  const {status, message} = recordOf(answer) ?? {};
  return status === 'fail' || status === 'error' || status === false ? message : successMessage;
}

function failureText(error: unknown): unknown {
  if (error instanceof HttpError) return answeredText(error);
  const {message, data} = recordOf(error) ?? {};
  return message || recordOf(data)?.message;
}

/** The button through which a page runs an action. A press is dropped while the action of an earlier one runs. */
export function ActionButton({attributes, onAction, clientId, pageState, data, t}: ActionButtonProps) {
  const {corvanaAction, showMessage, successMessage, loadingRequired = true, loadingKey} = attributes;
  const [isBusy, runAlone] = useBusy();
  const watched = usePageValue((state) => (loadingRequired ? state[textOr(loadingKey, 'loadingButton')] : undefined));
  // What the page asked for last; it holds on when the key gets a value that is no boolean.
  const [isAsked, setAsked] = useState(false);
  if (typeof watched === 'boolean' && watched !== isAsked) setAsked(watched);

  function say(title: unknown) {
    if (title && typeof title === 'string') void tell((message) => onAction({...message, t}), title);
  }
  async function send(action: Action) {
    try {
      const answer = await onAction({...withParams(action, {pageState, data, onAction}), t});
      if (showMessage) say(outcomeText(answer, successMessage));
    } catch (error) {
      console.warn(`The button's action "${action.action ?? action.type}" failed:`, error);
      say(failureText(error));
    }
    setAsked(false);
  }

  const {status, outline, small, baseSize, link, fontColor, __corvanaCustomStyles} = attributes;
  return (
    <UiKitButton
      {...{clientId, status, outline, small, baseSize, link, fontColor, __corvanaCustomStyles}}
      wholeContainerStyle={recordOf<ViewStyle>(attributes.wholeContainerStyle)}
      loading={typeof watched === 'boolean' ? watched : isBusy || isAsked}
      accessoryRight={useIconAccessory(attributes, styles)}
      onPress={corvanaAction ? () => runAlone(() => send(corvanaAction)) : undefined}
    >
      {textOf(attributes.content) ?? ''}
    </UiKitButton>
  );
}
