/*
 * Shows either an add button or a counter in one bordered box, chosen anew at each render from
 * `count`, `adding` and `customizable`. The add button reports to `addToCart`; the counter works
 * out the next quantity with `stepDown` or `stepUp` and reports it to `updateCart` and `onChange`.
 * No quantity is kept here, so the figure changes only when the caller passes a new `count`.
 */
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {SwapCover} from '#/platform/overlays/cover';
import {Spinner, StyleSheet, testProps, View, type ViewStyle} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';
import {Button, type CustomStyleOverrides} from './button';
import {type StepRules, stepDown, stepUp} from './steps';

export type StepperSlots = CustomStyleOverrides<
  'container' | 'stepper_container' | 'buttons' | 'counter_text_container' | 'counter_text'
> & {initial_button?: CustomStyleOverrides<'container' | 'text'>};

export interface StepperProps extends StepRules {
  /**
   * If left out, the counter is drawn rather than the add button, and both of its buttons do
   * nothing, since NaN passes neither limit.
   */
  count?: number;
  /** Shown in place of the count. */
  displayCount?: number | string;
  /**
   * The argument is the same fixed object for each press; the caller must know which product is
   * meant.
   */
  addToCart?(options: {corvanaAction: false}): unknown;
  updateCart?(change: {quantity: number}): unknown;
  onChange?(quantity: number): unknown;
  /** Keeps the add button whatever the count is. */
  customizable?: boolean;
  adding?: boolean;
  buttonText?: string;
  buttonLoadingText?: string;
  fullWidth?: boolean | number | string;
  themeColor?: string;
  __corvanaCustomStyles?: StepperSlots;
}

const WIDTH = 90;

/** An add button that becomes minus, count and plus once the product is in the cart. The count is the caller's. */
export function Stepper(props: StepperProps) {
  const {count, customizable, adding, buttonText = '+ ADD', themeColor, __corvanaCustomStyles: slots} = props;
  const {color, spacing} = useCvThemeState();
  const {t} = useTexts();
  const isWide = isLooselyTrue(props.fullWidth);
  // A customisable product never looks busy and keeps a working add button even while `adding` is
  // true.
  const isBusy = adding === true && !customizable;
  // With `adding` unset, a count of 0 gives the add button and 3 gives the counter. While `adding`
  // is true the busy add button takes the place of either.
  const isCounter = !customizable && !isBusy && !(count === 0 && !adding);
  // Measured on the translated label, since that is what must fit: '+ ADD' has 5 letters and keeps
  // the width of 90, while 10 letters get 120. The busy text is not measured, so the box keeps its
  // width when adding starts.
  const letters = t(buttonText).length;
  const box: ViewStyle = {
    borderColor: color.grey,
    borderRadius: spacing.mini,
    width: letters > 5 ? 12 * letters : WIDTH,
    height: isWide ? 50 : 35,
  };
  // Laid over `box` only while the counter shows, so the counter's width does not follow the
  // length of the add label.
  const counterBox: ViewStyle = {borderColor: themeColor || color.success, width: isWide ? '100%' : WIDTH};
  // `SwapCover` gets a boolean that flips when the count goes between zero and something, but not
  // from 1 to 2, so ordinary counting leaves it unchanged.
  return (
    <View {...testProps('stepper-btn-container')} style={[styles.container, isWide && styles.wide, slots?.container]}>
      <View style={[styles.box, box, slots?.stepper_container, isCounter && counterBox]}>
        {isCounter ? <Counter {...props} isWide={isWide} /> : <AddButton {...props} buttonText={buttonText} isBusy={isBusy} />}
        <SwapCover control={Boolean(count)} />
      </View>
    </View>
  );
}

/**
 * Defined outside `AddButton` so that it stays the same function from one render to the next.
 */
const AddingSpinner = () => <Spinner color="#1B1B1B" />;

/**
 * While busy the button has no `onPress`, so a second tap cannot add the product again.
 */
function AddButton({isBusy, addToCart, buttonText, buttonLoadingText = 'Updating', ...props}: StepperProps & {isBusy: boolean}) {
  const {t} = useTexts();
  const slots = props.__corvanaCustomStyles?.initial_button;
  const label = (isBusy ? buttonLoadingText : buttonText) ?? '';
  return (
    <Button
      small
      block
      status="white"
      clientId="stepper-add"
      accessibilityLabel={t(label)}
      accessoryLeft={isBusy && AddingSpinner}
      wholeContainerStyle={[styles.tight, slots?.container]}
      style={styles.shrinking}
      onPress={isBusy ? undefined : () => addToCart?.({corvanaAction: false})}
    >
      <CorvanaText category="smallButtonText" numberOfLines={1} style={slots?.text}>
        {label}
      </CorvanaText>
    </Button>
  );
}

function Counter({isWide, ...props}: StepperProps & {isWide: boolean}) {
  const {count, displayCount, updateCart, onChange, themeColor, __corvanaCustomStyles: slots} = props;
  const {color, font} = useCvThemeState();
  const {t} = useTexts();
  // With a custom box the icons take the colour of its border; otherwise they use the theme colour
  // passed in, or the success colour.
  const iconColor = slots?.stepper_container ? (slots.stepper_container.borderColor as string) : themeColor || color.success;
  // An undefined quantity means that a limit was reached, and nobody is told. A 0 does pass, as
  // the caller's cue that the product is to go. The cart is told first, then `onChange`.
  const change = (quantity: number | undefined) => {
    if (quantity === undefined) return;
    updateCart?.({quantity});
    onChange?.(quantity);
  };
  // `props` serves as the step rules here, so `step`, `minValue`, `maxValue` and `canDelete` reach
  // the arithmetic unchanged. The step starts from `count`, even where `displayCount` is what the
  // shopper sees.
  const button = (name: 'minus' | 'plus', testId: string, step: typeof stepUp) => (
    <Button
      status="light"
      small={!isWide}
      baseSize={isWide}
      testId={testId}
      accessibilityLabel={t(name === 'minus' ? 'Decrease quantity' : 'Increase quantity')}
      clientId={`stepper-${name}`}
      wholeContainerStyle={[styles.square, slots?.buttons]}
      onPress={() => change(step(count, props))}
    >
      <Icon name={name} size={isWide ? font.size.lg : font.size.small} color={iconColor} />
    </Button>
  );
  return (
    <>
      {button('minus', 'quantity-decrement', stepDown)}
      <View style={[styles.count, slots?.counter_text_container]}>
        <CorvanaText
          category="smallButtonText"
          status="dark"
          testId="quantity-count"
          style={[styles.centred, slots?.counter_text]}
        >
          {displayCount || count}
        </CorvanaText>
      </View>
      {button('plus', 'quantity-increment', stepUp)}
    </>
  );
}

/**
 * The box clips what runs over its edge, and `shrinking` lets a long label narrow instead of
 * pushing past it.
 */
const styles = StyleSheet.create({
  container: {alignItems: 'center', justifyContent: 'center'},
  wide: {flexGrow: 1},
  box: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    maxWidth: '100%',
    borderWidth: 1,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF',
  },
  tight: {paddingVertical: 0, paddingHorizontal: 2, gap: 2},
  shrinking: {flexShrink: 1},
  square: {borderRadius: 0},
  count: {flex: 1, justifyContent: 'center'},
  centred: {textAlign: 'center'},
});
