import {Icon} from '#/platform/icons';
import {Spinner, type StyleProp, StyleSheet, Text, Touchable, View, type ViewStyle} from '#/platform/views';
import {onOrange} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {ink, look} from './look';

interface ButtonProps {
  title: string;
  icon?: string;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
}

interface MainButtonProps extends ButtonProps {
  isOutlined?: boolean;
  /** A spinner stands in place of the title. */
  isBusy?: boolean;
  disabled?: boolean;
}

export function MainButton({title, icon, isOutlined, isBusy, disabled, onPress, style}: MainButtonProps) {
  const tint = isOutlined ? ink.link : color.white;
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={isBusy}
      disabled={disabled}
      activeOpacity={0.8}
      onPress={() => onPress?.()}
      style={[look.row, styles.main, isOutlined && styles.outlined, style]}
    >
      {icon ? <Icon name={icon} size={18} color={tint} /> : null}
      {isBusy ? <Spinner color={tint} /> : <Text style={isOutlined ? [look.strong, {color: tint}] : onOrange}>{title}</Text>}
    </Touchable>
  );
}

/** Orange words, perhaps behind an icon. */
export function LinkButton({title, icon, onPress, style}: ButtonProps) {
  return (
    <Touchable accessibilityRole="button" hitSlop={spacing.small} onPress={() => onPress?.()} style={[look.row, style]}>
      {icon ? <Icon name={icon} size={16} color={ink.link} /> : null}
      <Text style={look.link}>{title}</Text>
    </Touchable>
  );
}

export function IconButton({title, icon, size = 18, onPress, style}: ButtonProps & {size?: number}) {
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={title} onPress={() => onPress?.()} style={[styles.icon, style]}>
      <Icon name={icon} size={size} color={ink.text} />
    </Touchable>
  );
}

export function CheckRow({title, isChecked, onPress, style}: ButtonProps & {isChecked: boolean}) {
  return (
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isChecked}
      hitSlop={spacing.small}
      onPress={onPress}
      style={[look.row, style]}
    >
      <View style={[styles.box, isChecked && styles.checked]}>
        {isChecked ? <Icon name="check" size={14} color={color.white} /> : null}
      </View>
      <Text style={look.text}>{title}</Text>
    </Touchable>
  );
}

const middle = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  main: {...middle, minHeight: 48, paddingHorizontal: spacing.md, borderRadius: 10, backgroundColor: ink.accent},
  outlined: {borderWidth: 1, borderColor: ink.accent, backgroundColor: color.white},
  icon: {...middle, width: 40, height: 40},
  box: {...middle, width: 20, height: 20, borderWidth: 1.5, borderColor: ink.faint, borderRadius: 4},
  checked: {borderColor: ink.accent, backgroundColor: ink.accent},
});
