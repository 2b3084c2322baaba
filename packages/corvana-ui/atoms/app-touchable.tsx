import {Touchable, type TouchableProps} from '#/platform/views';

/** A pressable area that adds no look of its own. */
export function AppTouchable(props: TouchableProps) {
  return <Touchable accessibilityRole="button" activeOpacity={1} {...props} />;
}
