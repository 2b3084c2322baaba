/**
 * The theme's buttons. All main ones have the colour `main_button` of the tokens; what differs from place to place, such as
 * height, corners and the look while disabled, comes with `style`.
 */
import {Icon} from '#/platform/icons';
import {
  Spinner,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  Touchable,
  type TouchableProps,
  type ViewStyle,
} from '#/platform/views';
import {face, mostOnOrange, onOrange} from './face';
import {color, font, spacing} from './tokens';

export interface ButtonProps extends Omit<TouchableProps, 'children' | 'onPress' | 'style'> {
  title: string;
  icon?: string;
  /** A spinner stands in place of the title. */
  isBusy?: boolean;
  onPress?(): unknown;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

interface Look {
  ink: string;
  /** How far the title grows with the phone's texts. */
  most?: number;
}

function Button({title, icon, isBusy, ink, most, onPress, style, titleStyle, ...touchable}: ButtonProps & Look) {
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={isBusy}
      activeOpacity={0.7}
      {...touchable}
      onPress={() => onPress?.()}
      style={[styles.button, style]}
    >
      {icon ? <Icon name={icon} size={18} color={ink} /> : null}
      {isBusy ? (
        <Spinner color={ink} />
      ) : (
        <Text maxFontSizeMultiplier={most} style={[styles.title, titleStyle]}>
          {title}
        </Text>
      )}
    </Touchable>
  );
}

/** The step that most shoppers take next. */
export const MainButton = ({style, titleStyle, ...button}: ButtonProps) => (
  <Button {...button} ink={color.white} most={mostOnOrange} style={[styles.main, style]} titleStyle={[onOrange, titleStyle]} />
);

/** The other answer, beside a main button or alone in a row. */
export const QuietButton = ({style, titleStyle, ...button}: ButtonProps) => (
  <Button {...button} ink={color.orange_text} style={[styles.quiet, style]} titleStyle={[styles.quietTitle, titleStyle]} />
);

export const OutlinedButton = ({style, titleStyle, ...button}: ButtonProps) => (
  <Button {...button} ink={color.orange_text} style={[styles.outlined, style]} titleStyle={[styles.outlinedTitle, titleStyle]} />
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.small,
    minHeight: 48,
    paddingVertical: spacing.nano,
    paddingHorizontal: spacing.md,
    borderRadius: 10,
  },
  title: {flexShrink: 1, textAlign: 'center'},
  main: {backgroundColor: color.main_button},
  quiet: {backgroundColor: '#FFEEE6'},
  quietTitle: face('bold', 'base', color.orange_text),
  outlined: {borderWidth: 1, borderColor: color.dark_orange, backgroundColor: color.white},
  outlinedTitle: {fontFamily: font.family.lato_bold, fontSize: font.size.semi, color: color.orange_text},
});
