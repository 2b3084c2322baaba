/*
 * Turns a block's attributes into the kit's button: the look is passed on by name, the content
 * becomes the label and the icon attributes the accessory on the right. A press runs the block's
 * action through `useSpinner`, whose state drives the button's loading look.
 */
import type {Action, OnAction} from '#/corvana-core/types';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import type {ButtonLookProps} from '#/corvana-ui/buttons/ui-kit-button-look';
import {type ButtonIconAttributes, useIconAccessory} from '#/corvana-ui/buttons/use-icon-accessory';
import {useCvThemeState} from '../theme/theme-provider';
import {Button} from './button';
import {useSpinner} from './use-spinner';

interface AttrButtonProps {
  attributes: ButtonLookProps & ButtonIconAttributes & {content?: string; testId?: string; corvanaAction?: Action};
  onAction?: OnAction;
  clientId?: string;
}

/** A button as a block; it spins while its action runs. */
export function AttrButton({attributes, onAction, clientId}: AttrButtonProps) {
  const {status, outline, small, baseSize, link, block, fontColor, wholeContainerStyle, testId, corvanaAction} = attributes;
  // If the block has no action or the page gives no `onAction`, a press hands `run` undefined and
  // starts nothing.
  const [isRunning, run] = useSpinner("A button's action");
  return (
    <Button
      {...{status, outline, small, baseSize, link, block, fontColor, wholeContainerStyle, testId, clientId}}
      loading={isRunning}
      accessoryRight={useIconAccessory(attributes, useCvThemeState())}
      onPress={() => run(() => corvanaAction && onAction?.(corvanaAction))}
    >
      {textOf(attributes.content)}
    </Button>
  );
}
