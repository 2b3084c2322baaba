/*
 * Draws the small pressable controls of the address screens: a text link, a bare icon and a check
 * row. They keep no state of their own, so a check row shows the isChecked it is given and changes
 * only when its parent answers onPress with a new value.
 */
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, Text, Touchable, View, type ViewStyle} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {ink, look} from './look';

interface ButtonProps {
  title: string;
  icon?: string;
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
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

/**
 * The title is not drawn here. It is the name that screen readers speak, so it must still make
 * sense without the icon.
 */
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

/**
 * The icon's box stays 40 by 40 at each size: an 18 icon has 11 of pressable room on every side.
 */
const styles = StyleSheet.create({
  icon: {...middle, width: 40, height: 40},
  box: {...middle, width: 20, height: 20, borderWidth: 1.5, borderColor: ink.faint, borderRadius: 4},
  checked: {borderColor: ink.accent, backgroundColor: ink.accent},
});
