/** The foot of the pages that cancel an order or ask for another delivery. */
import type {ReactNode} from 'react';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face, onOrange} from '../../design/face';
import {color, spacing} from '../../design/tokens';

export const ActionBar = ({height, children}: {height?: number; children: ReactNode}) => (
  <View style={[styles.bar, {height}]}>{children}</View>
);

interface ActionButtonProps {
  title: string;
  onPress(): unknown;
  disabled?: boolean;
  isLight?: boolean;
}

export const ActionButton = ({title, onPress, disabled, isLight}: ActionButtonProps) => (
  <Touchable
    accessibilityRole="button"
    activeOpacity={0.7}
    disabled={disabled}
    onPress={() => onPress()}
    style={[styles.button, isLight && styles.light, disabled && styles.disabled]}
  >
    <Text style={[isLight ? face('bold', 'semi', color.orange_text) : onOrange, styles.label]}>{title}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  label: {textAlign: 'center'},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.base,
    paddingHorizontal: '5%',
    paddingVertical: spacing.md,
    backgroundColor: color.white,
    boxShadow: '0 -2px 8px #00000014',
  },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 10,
    backgroundColor: color.dark_orange,
  },
  light: {backgroundColor: color.light_orange},
  disabled: {opacity: 0.35},
});
