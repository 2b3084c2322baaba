/*
 * Draws a minus button, the quantity and a plus button in one bordered row. The number is the
 * caller's `quantity`: a press only reports a step of 1 through the matching callback, and the
 * figure moves when the caller passes a new one. While loading, a spinner takes the number's place
 * and both buttons are disabled.
 */
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View, type ViewStyle} from '#/platform/views';

interface StepperButtonProps {
  quantity?: number;
  increaseQuantity?(step: number): unknown;
  decreaseQuantity?(step: number): unknown;
  isLoading?: boolean;
  textColor?: string;
  containerStyle?: ViewStyle;
  /** Begins the marks of its parts. */
  testId?: string;
}

/** Minus, the quantity, plus. Beyond the most the caller answers, so plus stays free. */
export function StepperButton({quantity = 1, isLoading = false, textColor = '#000000', ...props}: StepperButtonProps) {
  const {increaseQuantity, decreaseQuantity, containerStyle, testId} = props;
  // An absent `testId` is dropped before joining: with "cart" the plus is marked
  // "cart-quantity-increment", without it "quantity-increment", with no leading dash.
  const mark = (part: string) => [testId, part].filter(Boolean).join('-');
  // Without a callback the press does nothing. `void` drops whatever the callback returns, so a
  // promise is not awaited here.
  const button = (part: string, label: string, icon: string, step?: (step: number) => unknown) => (
    <AppTouchable
      testID={mark(part)}
      accessibilityLabel={label}
      disabled={isLoading}
      hitSlop={6}
      onPress={() => void step?.(1)}
      style={styles.button}
    >
      <Icon name={icon} size={14} color={textColor} />
    </AppTouchable>
  );
  return (
    <View style={[styles.box, containerStyle]}>
      {button('quantity-decrement', 'Decrease quantity', 'minus', decreaseQuantity)}
      <View style={styles.number}>
        {isLoading ? (
          <Spinner size={12} color={textColor} />
        ) : (
          <ThemeText testID={mark('quantity')} size="base" fontFamily="bold" color={textColor}>
            {quantity}
          </ThemeText>
        )}
      </View>
      {button('quantity-increment', 'Increase quantity', 'plus', increaseQuantity)}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: '#000000', borderRadius: 6},
  button: {padding: 10},
  number: {width: 28, alignItems: 'center'},
});
