import {UiKitButton, type UiKitButtonProps} from '#/corvana-ui/buttons/ui-kit-button';
import {useCvThemeState} from '../theme/theme-provider';

export type {CustomStyleOverrides} from '#/corvana-ui/buttons/ui-kit-button-look';

export type ButtonProps = Omit<UiKitButtonProps, 'tokens'>;

/** The kit's push button, in the colours of its theme. */
export function Button(props: ButtonProps) {
  return <UiKitButton {...props} tokens={useCvThemeState()} />;
}
