import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {joinParts} from '#/platform/values';
import {KeepsFocus, Spinner, type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {AppTouchable} from '../atoms/app-touchable';
import {ThemeText} from '../atoms/theme-text';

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
export const StepperButton = (props: StepperButtonProps) => (
  <KeepsFocus>
    <Controls {...props} />
  </KeepsFocus>
);

function Controls({quantity = 1, min = 1, isLoading = false, textColor = '#000000', ...props}: StepperButtonProps) {
  const {t} = useTexts();
  const {stepper_container: ownBox, iconButton: {color: iconColor, ...ownButton} = {}} = props.extensionStyles ?? {};
  const box = [styles.box, props.containerStyle, ownBox];
  const mark = (part: string) => joinParts([props.testId, part], '-');
  const spinner = <Spinner size={12} color={textColor} />;

  if (props.groceryMode && quantity < min) {
    return (
      <View style={box}>
        <AppTouchable testID={mark('add')} disabled={isLoading} onPress={() => void props.onAddToCart?.()} style={styles.add}>
          {isLoading ? (
            spinner
          ) : (
            <ThemeText size="sm" color={textColor}>
              ADD
            </ThemeText>
          )}
        </AppTouchable>
      </View>
    );
  }

  const button = (part: string, label: string, icon: string, step?: (step: number) => unknown) => (
    <AppTouchable
      testID={mark(part)}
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
    <View style={box}>
      {button('quantity-decrement', 'Decrease quantity', 'minus', props.decreaseQuantity)}
      <View style={props.fullWidth ? styles.wideNumber : styles.number}>
        {isLoading ? (
          spinner
        ) : (
          <ThemeText testID={mark('quantity')} size="sm" fontFamily="bold" color={textColor}>
            {quantity}
          </ThemeText>
        )}
      </View>
      {button('quantity-increment', 'Increase quantity', 'plus', props.increaseQuantity)}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderColor: '#000000', borderRadius: 6},
  add: {flexGrow: 1, minHeight: 26, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center'},
  number: {width: 26, alignItems: 'center'},
  wideNumber: {flexGrow: 1, alignItems: 'center'},
});
