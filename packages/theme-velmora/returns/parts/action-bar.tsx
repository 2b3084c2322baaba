/** The foot of the pages that cancel an order or ask for another delivery. */
import type {ReactNode} from 'react';
import {StyleSheet, View} from '#/platform/views';
import {type ButtonProps, MainButton, QuietButton} from '../../design/button';
import {color, font, spacing} from '../../design/tokens';

/**
 * Without a `height` the bar is as tall as its buttons and padding.
 */
export const ActionBar = ({height, children}: {height?: number; children: ReactNode}) => (
  <View style={[styles.bar, {height}]}>{children}</View>
);

/**
 * `isLight` is taken out before the rest is handed on. A `style` or `titleStyle` from the caller
 * is replaced, not merged, since both are set after the spread.
 */
export function ActionButton({isLight, ...button}: ButtonProps & {isLight?: boolean}) {
  // Changing `isLight` swaps the component type, so React mounts the button anew.
  const Button = isLight ? QuietButton : MainButton;
  return (
    <Button
      {...button}
      style={[styles.button, isLight && styles.light, button.disabled && styles.disabled]}
      titleStyle={isLight && styles.lightTitle}
    />
  );
}

const styles = StyleSheet.create({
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
  button: {flex: 1},
  light: {backgroundColor: color.light_orange},
  lightTitle: {fontSize: font.size.semi},
  disabled: {opacity: 0.35},
});
