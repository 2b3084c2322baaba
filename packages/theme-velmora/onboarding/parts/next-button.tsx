import {StyleSheet} from '#/platform/views';
import {type ButtonProps, MainButton} from '../../design/button';
import {colors} from '../colors';

interface NextButtonProps extends ButtonProps {
  /** Round ends in place of round corners. */
  pill?: boolean;
}

/** The wide button that leads on from an onboarding screen. */
export const NextButton = ({pill, style, ...button}: NextButtonProps) => (
  <MainButton
    {...button}
    style={[styles.button, pill && styles.pill, button.disabled && styles.disabled, style]}
    titleStyle={button.disabled && styles.faint}
  />
);

/** Lets the button float over the foot of its screen. */
export const floatingAt = (bottom: number) => ({position: 'absolute', start: 16, end: 16, bottom}) as const;

const styles = StyleSheet.create({
  button: {minHeight: 56, borderRadius: 16},
  pill: {borderRadius: 28},
  disabled: {backgroundColor: colors.btnDisabled},
  faint: {color: colors.btnTextDisabled},
});
