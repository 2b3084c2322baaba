/*
 * Draws a pressable button, filled or outlined, whose title gives way to a spinner while it loads.
 * The caller's `color` replaces the theme's fill; on an outlined button it colours the border and
 * the title instead. Loading and `disabled` both block presses, but only `disabled` fades the
 * button.
 */
import type {ReactNode} from 'react';
import {useUiTheme} from '#/corvana-screens/styles/theme';
import {useTexts} from '#/corvana-screens/texts/translations';
import {
  type GestureResponderEvent,
  Spinner,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {type FontFamily, type TextSize, ThemeText} from '../atoms/theme-text';

export interface ButtonProps {
  title?: string;
  onPress?(event: GestureResponderEvent): unknown;
  /** Cannot change the fill or an outline's colour: those are `color`. */
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  isLoading?: boolean;
  isOutline?: boolean;
  activityIndicatorColor?: string;
  /** Of the padding and of the title. */
  size?: TextSize;
  color?: string;
  textColor?: string;
  fontType?: FontFamily;
  testId?: string;
  disabled?: boolean;
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
}

/** For white words on a colour that is not dark: when large and bold everyone can read them. */
export const easyToRead = {fontType: 'bold', textStyle: {fontSize: 19}} as const;

export function Button({title, size, color, isOutline, isLoading, disabled, ...props}: ButtonProps) {
  const {t} = useTexts();
  const {colors} = useUiTheme();
  // `textColor` counts for filled buttons alone, which fall back to white. An outline without
  // `color` passes undefined and leaves the choice to `ThemeText`.
  const titleColor = isOutline ? color || undefined : props.textColor || '#FFFFFF';
  // Stands after `buttonStyle` in the style list, which is why it wins over a fill or border
  // colour given there. An outline without `color` has a transparent border that still takes up
  // its width of 1.
  const paint = isOutline
    ? {backgroundColor: 'transparent', borderColor: color || 'transparent'}
    : {backgroundColor: color || colors.primaryButtonBackground};
  // Three sizes have a padding of their own and the rest share `normal`: "lg" gives 15 by 20, "md"
  // or no size gives 10 by 15. The title still receives the size as it was passed.
  const padding = size === 'sm' || size === 'lg' || size === 'xl' ? styles[size] : styles.normal;
  // The accessibility label comes from the title even while the spinner hides it, so a loading
  // button keeps its name. Without a title the test id serves as the name.
  return (
    <AppTouchable
      testID={props.testId}
      accessibilityLabel={title ? t(title) : props.testId}
      aria-busy={Boolean(isLoading)}
      activeOpacity={0.85}
      disabled={Boolean(isLoading || disabled)}
      onPress={props.onPress}
      style={[styles.button, isOutline && styles.outline, padding, props.buttonStyle, paint, disabled && styles.disabled]}
    >
      {isLoading ? (
        <Spinner color={props.activityIndicatorColor || titleColor} />
      ) : (
        <View style={styles.row}>
          {props.leftIcon}
          <ThemeText
            size={size}
            color={titleColor}
            fontFamily={props.fontType || 'medium'}
            style={[styles.title, props.textStyle]}
          >
            {title}
          </ThemeText>
          {props.rightIcon}
        </View>
      )}
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center'},
  outline: {borderWidth: 1},
  sm: {paddingVertical: 5, paddingHorizontal: 10, borderRadius: 5},
  normal: {paddingVertical: 10, paddingHorizontal: 15, borderRadius: 6},
  lg: {paddingVertical: 15, paddingHorizontal: 20, borderRadius: 8},
  xl: {paddingVertical: 20, paddingHorizontal: 25, borderRadius: 10},
  disabled: {opacity: 0.7},
  row: {maxWidth: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5},
  title: {flexShrink: 1, textAlign: 'center'},
});
