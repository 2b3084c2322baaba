import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {FloatingButton as Core, type FloatingButtonAttributes} from '#/corvana-ui/pages/floating-button';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/** A button over the lower end of the page. Only the round one runs an action; the pill calls `onPress`. */
export function FloatingButton({attributes, onPress, onAction}: PressableBlockProps<FloatingButtonAttributes>) {
  const {color, font} = useCvThemeState();
  const look = {fill: color.primary, iconSize: font.size.semi, label: useTextLook()('smallButtonText', 'white')};
  return (
    <Core
      attributes={attributes}
      onPress={onPress}
      onAction={attributes.type === 'iconButton' ? onAction : undefined}
      look={look}
    />
  );
}
