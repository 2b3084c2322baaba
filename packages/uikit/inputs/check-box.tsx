/*
 * Gives the shared check box the kit's colours, text look and alignment, and leaves its state and
 * ticking to the core component.
 */
import {CheckBox as Core, type CheckBoxProps as CoreProps} from '#/corvana-ui/controls/check-box';
import {StyleSheet} from '#/platform/views';
import {useTextLook} from '../primitives/use-text-look';
import {useCvThemeState} from '../theme/theme-provider';

/**
 * Callers cannot set the omitted props; `emptyBoxStyle` is among them because the theme decides it
 * below.
 */
export type CheckBoxProps = Omit<CoreProps, 'disable' | 'error' | 'boxStyle' | 'emptyBoxStyle'> & {checkedStatus?: boolean};

/** Follows a tap at once. Either of `checkedStatus` and `value` ticks it. */
export function CheckBox({activeColor, containerStyle, labelStyles, ...props}: CheckBoxProps) {
  // The kit's values follow the spread of the props, so they hold, while the caller's styles come
  // last in each list and win.
  const {color} = useCvThemeState();
  const label = useTextLook()('bodyParagraph');
  return (
    <Core
      {...props}
      activeColor={activeColor || color.success}
      emptyBoxStyle={{borderColor: color.demiDark, backgroundColor: color.white}}
      containerStyle={[styles.row, containerStyle]}
      labelStyles={[label.style, {color: label.color}, labelStyles]}
    />
  );
}

const styles = StyleSheet.create({row: {alignItems: 'flex-start'}});
