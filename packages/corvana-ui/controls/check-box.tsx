import {isValidElement, type ReactNode, useEffect, useState} from 'react';
import {Icon} from '#/platform/icons';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {useSurface} from '../atoms/surface';
import {ThemeText} from '../atoms/theme-text';

export interface CheckBoxProps {
  /** A view is drawn as it is. */
  label?: ReactNode;
  value?: boolean;
  onValueChange?(isTicked: boolean): void;
  small?: boolean;
  activeColor?: string;
  disable?: boolean;
  error?: string;
  noMargin?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  boxStyle?: StyleProp<ViewStyle>;
  /** Of the box while it is not ticked. */
  emptyBoxStyle?: StyleProp<ViewStyle>;
  labelStyles?: StyleProp<TextStyle>;
  testId?: string;
  /** What screen readers call a box without a label. */
  accessibilityLabel?: string;
}

/** Changes only when the caller passes another value. */
export function ControlledCheckBox({label, value, small, activeColor, disable, error, ...props}: CheckBoxProps) {
  const {ink, isDark} = useSurface();
  const fill = activeColor || '#212121';
  // On a dark screen the black fill needs its light border to be seen.
  const border = disable ? '#A1A1AA' : value && (activeColor || !isDark) ? fill : ink();
  return (
    <AppTouchable
      accessibilityRole="checkbox"
      aria-checked={Boolean(value)}
      accessibilityLabel={props.accessibilityLabel}
      testID={props.testId}
      disabled={disable}
      onPress={() => props.onValueChange?.(!value)}
      style={[styles.row, !props.noMargin && styles.margin, props.containerStyle]}
    >
      <View
        style={[
          styles.box,
          small && styles.small,
          {borderColor: border},
          value ? {backgroundColor: fill} : props.emptyBoxStyle,
          props.boxStyle,
        ]}
      >
        {value ? <Icon name="check" size={small ? 14 : 16} color="#FFFFFF" /> : null}
      </View>
      <View style={styles.texts}>
        {isValidElement(label) ? (
          label
        ) : (
          <ThemeText fontFamily="medium" color={ink()} style={props.labelStyles}>
            {label}
          </ThemeText>
        )}
        {error ? (
          <ThemeText size="sm" color="#E03131">
            {error}
          </ThemeText>
        ) : null}
      </View>
    </AppTouchable>
  );
}

/** Follows a tap at once, before the caller answers. Either of `checkedStatus` and `value` ticks it. */
export function CheckBox({checkedStatus, value, onValueChange, ...props}: CheckBoxProps & {checkedStatus?: boolean}) {
  const given = Boolean(checkedStatus || value);
  const [isTicked, setTicked] = useState(given);
  useEffect(() => setTicked(given), [given]);
  const change = (next: boolean) => {
    setTicked(next);
    onValueChange?.(next);
  };
  return <ControlledCheckBox {...props} value={isTicked} onValueChange={change} />;
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  margin: {marginBottom: 12},
  box: {width: 20, height: 20, marginEnd: 10, borderWidth: 1, borderRadius: 4, alignItems: 'center', justifyContent: 'center'},
  small: {width: 18, height: 18},
  texts: {flexShrink: 1},
});
