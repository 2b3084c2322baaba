/*
 * Draws a bordered row that is either a single ADD button or a minus, the quantity and a plus. It
 * keeps no state: the quantity comes in as a prop and a press only calls back, so the number
 * changes once the caller passes a new one. The loading flag works the same way in both forms,
 * putting a spinner where the text was and disabling the buttons until the caller clears it.
 */
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {SwapCover} from '#/platform/overlays/cover';
import {joinParts} from '#/platform/values';
import {KeepsFocus, Spinner, type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {ThemeText} from '../atoms/theme-text';

const INK = '#000000';

interface StepperButtonProps {
  quantity?: number;
  increaseQuantity?(step: number): unknown;
  decreaseQuantity?(step: number): unknown;
  isLoading?: boolean;
  /** Below `min` it is an "ADD" button. */
  groceryMode?: boolean;
  min?: number;
  onAddToCart?(): unknown;
  /** The stepper limits nothing: plus stays free, so that the caller can say why there is no more. */
  max?: number;
  maxReached?: boolean;
  textColor?: string;
  size?: string;
  fullWidth?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  extensionStyles?: {stepper_container?: ViewStyle; iconButton?: ViewStyle & {color?: string}};
  /** Begins the marks of its parts. */
  testId?: string;
}

/** Minus, the quantity, plus. */
export function StepperButton({quantity = 1, min = 1, ...props}: StepperButtonProps) {
  // With `min` at 1, a quantity of 0 gives the ADD button in grocery mode and a stepper showing 0
  // outside it. A quantity equal to `min` already gets the stepper, and an absent one counts as 1.
  const isAddButton = Boolean(props.groceryMode && quantity < min);
  return (
    <KeepsFocus>
      <View style={[styles.box, props.containerStyle, props.extensionStyles?.stepper_container]}>
        {isAddButton ? <AddButton {...props} /> : <Steps {...props} quantity={quantity} />}
        <SwapCover control={isAddButton} />
      </View>
    </KeepsFocus>
  );
}

const markOf = ({testId}: StepperButtonProps, part: string) => joinParts([testId, part], '-');

function AddButton({isLoading = false, textColor = INK, onAddToCart, ...props}: StepperButtonProps) {
  return (
    <AppTouchable testID={markOf(props, 'add')} disabled={isLoading} onPress={() => void onAddToCart?.()} style={styles.add}>
      {isLoading ? (
        <Spinner size={12} color={textColor} />
      ) : (
        <ThemeText size="sm" color={textColor}>
          ADD
        </ThemeText>
      )}
    </AppTouchable>
  );
}

function Steps({quantity, isLoading = false, textColor = INK, ...props}: StepperButtonProps) {
  const {t} = useTexts();
  // The colour goes to the icon and the rest is a view style for both buttons. It comes after the
  // padding in the style list, so a padding given here replaces the 8 or 6.
  const {color: iconColor, ...ownButton} = props.extensionStyles?.iconButton ?? {};
  // The callback gets the size of the step, 1 in both directions, and not the new quantity. Its
  // result is dropped, so a promise is not awaited here.
  const button = (part: string, label: string, icon: string, step?: (step: number) => unknown) => (
    <AppTouchable
      testID={markOf(props, part)}
      accessibilityLabel={t(label)}
      disabled={isLoading}
      hitSlop={10}
      onPress={() => void step?.(1)}
      style={[{padding: props.size === 'lg' ? 8 : 6}, ownButton]}
    >
      <Icon name={icon} size={14} color={iconColor || textColor} />
    </AppTouchable>
  );
  return (
    <>
      {button('quantity-decrement', 'Decrease quantity', 'minus', props.decreaseQuantity)}
      <View style={props.fullWidth ? styles.wideNumber : styles.number}>
        {isLoading ? (
          <Spinner size={12} color={textColor} />
        ) : (
          <ThemeText testID={markOf(props, 'quantity')} size="sm" fontFamily="bold" color={textColor}>
            {quantity}
          </ThemeText>
        )}
      </View>
      {button('quantity-increment', 'Increase quantity', 'plus', props.increaseQuantity)}
    </>
  );
}

const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: '#000000', borderRadius: 6},
  add: {flexGrow: 1, minHeight: 26, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center'},
  number: {width: 26, alignItems: 'center'},
  wideNumber: {flexGrow: 1, alignItems: 'center'},
});
