import type {ComponentProps} from 'react';
import {View, type ViewProps} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';

type PressAreaProps = ViewProps & Pick<ComponentProps<typeof AppTouchable>, 'onPress' | 'activeOpacity'>;

/** A block that may have an action. Without one it is a plain view: quicker to draw, and no button to screen readers. */
export function PressArea({onPress, activeOpacity, ...props}: PressAreaProps) {
  return onPress ? <AppTouchable {...props} onPress={onPress} activeOpacity={activeOpacity} /> : <View {...props} />;
}
