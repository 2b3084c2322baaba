import {Spinner, StyleSheet, Text, Touchable, type ViewProps} from '#/platform/views';
import {onOrange} from '../../design/face';
import {colors} from '../colors';

interface MainButtonProps {
  label: string;
  onPress(): unknown;
  disabled?: boolean;
  isBusy?: boolean;
  /** Round ends in place of round corners. */
  pill?: boolean;
  style?: ViewProps['style'];
}

/** The wide orange button that leads on from an onboarding screen. */
export function MainButton({label, onPress, disabled = false, isBusy = false, pill, style}: MainButtonProps) {
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={isBusy}
      disabled={disabled}
      activeOpacity={0.8}
      onPress={() => onPress()}
      style={[styles.button, pill && styles.pill, disabled && styles.disabled, style]}
    >
      {isBusy ? <Spinner color={colors.white} /> : <Text style={[styles.label, disabled && styles.faint]}>{label}</Text>}
    </Touchable>
  );
}

/** Lets the button float over the foot of its screen. */
export const floatingAt = (bottom: number) => ({position: 'absolute', start: 16, end: 16, bottom}) as const;

const styles = StyleSheet.create({
  button: {height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 16, backgroundColor: colors.btnEnabled},
  pill: {borderRadius: 28},
  disabled: {backgroundColor: colors.btnDisabled},
  label: onOrange,
  faint: {color: colors.btnTextDisabled},
});
