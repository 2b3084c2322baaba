/*
 * Draws the wide button at the foot of a sheet and passes its taps through `run`, which holds back
 * a second tap while the first is at work. Look and behaviour come from separate props, so a
 * caller sets them together.
 */
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {Spinner, Text, Touchable} from '#/platform/views';
import {mostIn, onOrange} from '../../design/face';
import {color} from '../../design/tokens';
import {styles} from './sheet-styles';

export interface SheetButtonProps {
  /**
   * Governs only the colour and the cart icon; left out, the button is grey but still takes taps
   * unless `isDisabled` is set.
   */
  isAvailable?: boolean;
  /**
   * Puts a spinner in place of the cart icon, and does not itself disable the button.
   */
  isBusy?: boolean;
  isDisabled?: boolean;
  /** Taps until it has ended do nothing. */
  onPress(): unknown;
}

export function SheetButton({
  label,
  hasIcon,
  isAvailable,
  isBusy,
  isDisabled,
  onPress,
}: SheetButtonProps & {label: string; hasIcon?: boolean}) {
  const [, run] = useBusy();
  return (
    <Touchable
      accessibilityRole="button"
      aria-busy={isBusy}
      disabled={isDisabled}
      activeOpacity={0.7}
      onPress={() => run(onPress)}
      style={[styles.button, !isAvailable && styles.unavailableButton]}
    >
      {isBusy ? <Spinner size={20} color={color.white} /> : null}
      {hasIcon && isAvailable && !isBusy ? <Icon name="shopping-cart" size={24} color={color.white} /> : null}
      <Text maxFontSizeMultiplier={mostIn(styles.button.height, onOrange.fontSize)} style={onOrange}>
        {label}
      </Text>
    </Touchable>
  );
}
