import {type StyleProp, View, type ViewProps, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';

/** A box that is a button only where a press does something: screen readers announce no others. */
export function PressRow({
  onPress,
  disabled,
  ...props
}: ViewProps & {onPress?(): unknown; disabled?: boolean; style?: StyleProp<ViewStyle>}) {
  return onPress ? (
    <AppTouchable {...props} activeOpacity={0.85} disabled={disabled} onPress={() => void onPress()} />
  ) : (
    <View {...props} />
  );
}
