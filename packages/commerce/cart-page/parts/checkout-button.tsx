/*
 * Draws the bar that shows the cart's item count and total and starts the checkout or another
 * action. `CheckoutButton` settles what a tap does, guards it with `useBusy`, and passes the
 * guarded handler to one of two looks chosen by `type`. Both looks draw `Amounts`, which takes the
 * quantity and the payable total from `useCart`, while the struck subtotal comes from the
 * attributes. A failed tap ends in the console and not in the caller.
 */
import {useCart} from '#/commerce/cart-page/use-cart';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Spinner, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {Chevron} from '../../../corvana-ui/atoms/chevron';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';
import {useBusy} from '../../../corvana-ui/buttons/use-busy';
import {Button} from '../../../corvana-ui/controls/button';

interface Attributes {
  /** "type-2" sets a button beside the amounts; else the whole bar is one. */
  type?: string;
  corvanaAction?: Action;
  /** Takes the place of the action. */
  onPress?(): unknown;
  /**
   * Falls back to "View Cart" in both looks. In "type-1" it is also the label that is read out
   * while the bar is busy.
   */
  viewCartText?: string;
  show?: boolean;
  /** Strikes `subtotalAmount` through beside the total, where the two texts differ. */
  showSubTotalAmount?: boolean | number | string;
  /**
   * Only compared with `subtotalAmount`, never drawn: the total on the bar comes from `useCart`.
   */
  totalPrice?: string;
  subtotalAmount?: string;
  /**
   * `container` and `itemCountText` work in both looks, and the latter styles the amounts too.
   * `ctaText` and `ctaText_icon` are read by "type-1" only, `button` by "type-2" only.
   */
  __corvanaCustomStyles?: {
    container?: ViewStyle;
    itemCountText?: TextStyle;
    ctaText?: TextStyle;
    ctaText_icon?: ViewStyle & {color?: string};
    button?: ViewStyle;
  };
}

interface CheckoutButtonProps extends Pick<BlockViewProps<Attributes>, 'attributes' | 'onAction' | 'clientId'> {
  t?: unknown;
}

/** The bar at the foot of the cart: how much is in it, what that costs, and the way on. */
export function CheckoutButton({attributes, onAction, clientId, t}: CheckoutButtonProps) {
  // `t` joins the action only when it is given. `onAction` comes last, so it replaces one that the
  // configured action may carry.
  const dispatch = () => onAction({...attributes.corvanaAction, ...(t ? {t} : undefined), onAction});
  // `dispatch` is merely the default: an `onPress` among the attributes is spread over it.
  const {type, show, onPress, __corvanaCustomStyles: custom} = {onPress: dispatch, ...attributes};
  const {styles} = useStyles(sheet);
  // The busy state lives here, above both looks, so they share one guard against a second tap.
  const [isPressed, run] = useBusy();
  // The handler's result is returned to `run`, so a promise can keep the bar busy until it
  // settles. The catch logs a failure that would otherwise be an unhandled rejection.
  const press = () =>
    run(() => onPress?.()).catch((error: unknown) => console.error('The button of the cart could not do its work:', error));
  const Look = type === 'type-2' ? CheckoutButtonTwo : CheckoutButtonOne;
  return (
    <View testID={`${clientId}-container`} style={[styles.bar, show === true && styles.atBottom, custom?.container]}>
      <Look attributes={attributes} clientId={clientId} isPressed={isPressed} onPress={press} />
    </View>
  );
}

/**
 * `onPress` is the guarded handler, so a look can call it directly; `isPressed` tells it to show
 * that work is under way.
 */
interface LookProps {
  attributes: Attributes;
  clientId?: string;
  isPressed: boolean;
  onPress(): void;
}

function CheckoutButtonOne({attributes, clientId, isPressed, onPress}: LookProps) {
  const {viewCartText = 'View Cart', showSubTotalAmount = false, __corvanaCustomStyles: custom} = attributes;
  const {styles, theme} = useStyles(sheet);
  const {t} = useTexts();
  const {isCheckoutButtonLoading} = useCart();
  // The whole bar is the button here, so it also rests while the page reports a checkout loading,
  // even if this bar was not tapped.
  const isBusy = isPressed || Boolean(isCheckoutButtonLoading);
  const color = theme.colors.primaryButtonText;
  // The colour is split off because the chevron takes it as a prop; the remaining styles go to the
  // box around it.
  const {color: iconColor = color, ...iconBox} = custom?.ctaText_icon ?? {};
  return (
    <AppTouchable
      testID={clientId}
      accessibilityLabel={isBusy ? t(viewCartText) : undefined}
      disabled={isBusy}
      onPress={onPress}
      style={styles.button}
    >
      <Amounts attributes={attributes} color={color} showsSubtotal={[true, 1, '1'].includes(showSubTotalAmount)} />
      {isBusy ? (
        <Spinner size={20} color={color} />
      ) : (
        <View style={styles.label}>
          <ThemeText size="md" fontFamily="medium" color={color} style={custom?.ctaText}>
            {viewCartText}
          </ThemeText>
          <View style={iconBox}>
            <Chevron size={20} color={iconColor} />
          </View>
        </View>
      )}
    </AppTouchable>
  );
}

/**
 * The amounts stay outside the button, so a tap on them does nothing. Unlike the other look, this
 * one strikes the subtotal only for `true` itself, not for 1 or "1".
 */
function CheckoutButtonTwo({attributes, clientId, isPressed, onPress}: LookProps) {
  const {viewCartText = 'View Cart', showSubTotalAmount, __corvanaCustomStyles: custom} = attributes;
  const {styles, theme} = useStyles(sheet);
  return (
    <>
      <Amounts attributes={attributes} color={theme.colors.text} showsSubtotal={showSubTotalAmount === true} />
      <Button
        title={viewCartText}
        testId={clientId}
        isLoading={isPressed}
        onPress={onPress}
        buttonStyle={[styles.apart, custom?.button]}
      />
    </>
  );
}

function Amounts({attributes, color, showsSubtotal}: {attributes: Attributes; color: string; showsSubtotal: boolean}) {
  const {totalPrice, subtotalAmount} = attributes;
  const custom = attributes.__corvanaCustomStyles?.itemCountText;
  const {t} = useTexts();
  const {styles} = useStyles(sheet);
  const {totalQuantity = 0, cartTotalPayableWithCurrency} = useCart();
  // The texts are compared as they stand, so "500" and "500.00" count as different and the
  // subtotal is struck. Two absent texts are equal and strike nothing.
  const isStruck = showsSubtotal && totalPrice !== subtotalAmount;
  return (
    <View style={styles.amounts}>
      <ThemeText testID="checkout-button-items-count" size="sm" color={color} style={custom}>
        {`${totalQuantity} ${t('Items')}`}
      </ThemeText>
      <View style={styles.prices}>
        <ThemeText testID="checkout-button-total-amount" size="md" fontFamily="bold" color={color} style={custom}>
          {cartTotalPayableWithCurrency}
        </ThemeText>
        {isStruck ? (
          <ThemeText size="sm" color={color} style={[styles.struck, custom]}>
            {subtotalAmount}
          </ThemeText>
        ) : null}
      </View>
    </View>
  );
}

/**
 * `amounts` and `apart` share the width of the bar at one to two in "type-2". In "type-1" the
 * `button` fills the bar and `space-between` keeps the amounts and the label at its two ends.
 */
const sheet = createStyleSheet(({colors, borderRadii}) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    backgroundColor: colors.background,
    borderTopWidth: 1,
    borderTopColor: colors.separator,
  },
  button: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: borderRadii.lg,
    backgroundColor: colors.primaryButtonBackground,
  },
  label: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
  atBottom: {bottom: 0},
  apart: {flex: 2, minHeight: 48, borderRadius: 0},
  amounts: {flex: 1, gap: 2, alignItems: 'flex-start'},
  prices: {flexDirection: 'row', alignItems: 'center', gap: 6},
  struck: {textDecorationLine: 'line-through'},
}));
