import {StyleSheet} from '#/platform/views';
import {MainButton} from '../../design/button';
import {spacing} from '../../design/tokens';

interface BottomButtonProps {
  title: string;
  /**
   * Without it the button is off. Told of every press, also while the button is `disabled`: a page may answer with what is
   * missing.
   */
  onPress?(): unknown;
  /** Changes only the look. */
  disabled?: boolean;
  /** While disabled it is pale instead of grey: its request is on its way. */
  isConfirmReturnButton?: boolean;
  havingShadow?: boolean;
}

/** The wide button at the foot of every return page. */
export function BottomButton({title, onPress, disabled, isConfirmReturnButton, havingShadow = false}: BottomButtonProps) {
  const disabledLook = isConfirmReturnButton ? styles.pale : styles.grey;
  return (
    <MainButton
      title={title}
      disabled={!onPress}
      activeOpacity={disabled ? 1 : 0.7}
      onPress={onPress}
      style={[styles.button, disabled && disabledLook, havingShadow && styles.shadow]}
    />
  );
}

const styles = StyleSheet.create({
  button: {marginHorizontal: spacing.semiLg, marginVertical: spacing.base, borderRadius: 6},
  grey: {backgroundColor: '#D9D9D9'},
  pale: {opacity: 0.5},
  shadow: {boxShadow: '0 2px 8px #00000029'},
});
