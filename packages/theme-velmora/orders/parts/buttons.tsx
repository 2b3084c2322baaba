import {Icon} from '#/platform/icons';
import {Spinner, type StyleProp, StyleSheet, Text, Touchable, type ViewStyle} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {OrderStatusColors} from '../model/colors';
import {Caret} from './card';
import {ink, look} from './look';

interface ButtonProps {
  title: string;
  onPress(): void;
  /** A spinner stands in place of its title. */
  isBusy?: boolean;
  style?: StyleProp<ViewStyle>;
}

type Kind = 'filled' | 'light' | 'small';

export function OrderButton({title, kind, isBusy, disabled, onPress, style}: ButtonProps & {kind: Kind; disabled?: boolean}) {
  const textColor = kind === 'filled' ? color.white : ink.link;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={isBusy}
      activeOpacity={0.7}
      hitSlop={kind === 'small' ? 10 : 4}
      disabled={disabled || isBusy}
      onPress={onPress}
      style={[look.middle, styles.button, styles[kind], disabled && styles.off, style]}
    >
      {isBusy ? (
        <Spinner color={textColor} />
      ) : (
        <Text style={face('bold', kind === 'small' ? 'mini' : 'base', textColor)}>{title}</Text>
      )}
    </Touchable>
  );
}

/** Orange words, with an icon before them or a caret behind. */
export function OrderLink({title, icon, caret, isBusy, onPress, style}: ButtonProps & {icon?: string; caret?: boolean}) {
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={isBusy}
      hitSlop={spacing.base}
      disabled={isBusy}
      onPress={onPress}
      style={[look.row, styles.link, style]}
    >
      {isBusy ? (
        <Spinner color={ink.orange} />
      ) : (
        <>
          {icon ? <Icon name={icon} size={16} color={ink.link} /> : null}
          <Text style={look.link}>{title}</Text>
          {caret ? <Caret /> : null}
        </>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {minHeight: 36, paddingHorizontal: spacing.base, borderRadius: 8, backgroundColor: OrderStatusColors.Orange_200},
  filled: {flex: 1, backgroundColor: ink.orange},
  light: {flex: 1},
  small: {minWidth: 99, minHeight: 25},
  off: {opacity: 0.5},
  link: {justifyContent: 'center', gap: spacing.mini, minHeight: 24},
});
