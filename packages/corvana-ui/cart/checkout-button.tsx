/*
 * Draws the bar that leads on from the cart in one of two forms: a single button holding amounts
 * and label, or, for "type-2", amounts with a separate button beside them. A press runs the
 * handler from the attributes, or else dispatches the configured action, and passes through
 * `useBusy`, so a second tap is dropped while the first is at work. Quantity and payable total
 * come from the cart itself, while the struck subtotal comes from the attributes.
 */
import {useCart} from '#/commerce/cart-page/use-cart';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {Spinner, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {ThemeText} from '../atoms/theme-text';
import {useBusy} from '../buttons/use-busy';

interface Attributes {
  /** "type-2" sets a button beside the amounts; else the whole bar is one. */
  type?: string;
  corvanaAction?: Action;
  /** Takes the place of the action. */
  onPress?(): unknown;
  viewCartText?: string;
  /** Strikes `subtotalAmount` through beside the total, where the two texts differ. */
  showSubTotalAmount?: boolean | number | string;
  /**
   * Not shown itself: it is compared with `subtotalAmount`, while the total on display is read
   * from the cart.
   */
  totalPrice?: string;
  subtotalAmount?: string;
  /**
   * `button` takes effect for "type-2" alone; `itemCountText` is laid over the total and the
   * struck amount as well as the count.
   */
  __corvanaCustomStyles?: {container?: ViewStyle; itemCountText?: TextStyle; ctaText?: TextStyle; button?: ViewStyle};
}

interface CheckoutButtonProps extends Pick<BlockViewProps<Attributes>, 'attributes' | 'onAction' | 'clientId'> {
  t?: unknown;
}

/** The bar at the foot of the cart: how much is in it, what that costs, and the way on. */
export function CheckoutButton({attributes, onAction, clientId, t}: CheckoutButtonProps) {
  // `onAction` is written last, so it replaces one that the configured action may carry.
  const dispatch = () => onAction({...attributes.corvanaAction, ...(t ? {t} : undefined), onAction});
  // The attributes are spread after `dispatch`, so their `onPress` wins. A key that is present but
  // undefined wins too, which the optional call in `press` allows for.
  const {type, onPress, viewCartText = 'View Cart', __corvanaCustomStyles: custom = {}} = {onPress: dispatch, ...attributes};
  const {styles, theme} = useStyles(sheet);
  const {isCheckoutButtonLoading} = useCart();
  const [isPressed, run] = useBusy();
  const isApart = type === 'type-2';
  // The cart's own loading flag blocks the one-piece bar but not the separate button, which is
  // busy just during its own press.
  const isBusy = isPressed || (!isApart && Boolean(isCheckoutButtonLoading));
  const colour = theme.colors.primaryButtonText;

  // `run` passes failures on, whether thrown at once or rejected later, so they are caught and
  // logged here; otherwise they would be unhandled rejections. By then the button is free for
  // another try.
  const press = () =>
    run(() => onPress?.()).catch((error: unknown) => console.error('The button of the cart could not do its work:', error));
  // The spinner replaces the label but not the amounts, which stay readable during the work.
  const label = isBusy ? (
    <Spinner size={20} color={colour} />
  ) : (
    <>
      <ThemeText size="md" fontFamily="medium" color={colour} style={custom.ctaText}>
        {viewCartText}
      </ThemeText>
      {isApart ? null : <Icon name={isRtl() ? 'chevron-left' : 'chevron-right'} size={20} color={colour} />}
    </>
  );
  // Built once and placed in one of two spots. The colour follows the ground: button text colour
  // on the button, normal text colour on the bar.
  const amounts = <Amounts {...attributes} color={isApart ? theme.colors.text : colour} custom={custom.itemCountText} />;

  return (
    <View testID={`${clientId}-container`} style={[styles.bar, custom.container]}>
      {isApart ? amounts : null}
      <AppTouchable
        testID={clientId}
        accessibilityLabel={viewCartText}
        disabled={isBusy}
        onPress={press}
        style={[styles.button, isApart && custom.button]}
      >
        {isApart ? null : amounts}
        <View style={styles.label}>{label}</View>
      </AppTouchable>
    </View>
  );
}

function Amounts({
  showSubTotalAmount,
  totalPrice,
  subtotalAmount,
  color,
  custom,
}: Attributes & {color: string; custom?: TextStyle}) {
  const {styles} = useStyles(sheet);
  const {totalQuantity = 0, cartTotalPayableWithCurrency} = useCart();
  // `includes` compares strictly, so the texts "true" and "0" both leave the subtotal out. With
  // "1", a total of "90" and a subtotal of "100" show 100 struck through; two equal texts show
  // nothing.
  const isStruck = [true, 1, '1'].includes(showSubTotalAmount ?? false) && totalPrice !== subtotalAmount;
  return (
    <View style={styles.amounts}>
      <ThemeText testID="checkout-button-items-count" size="sm" color={color} style={custom}>
        {`${totalQuantity} Items`}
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
 * `label` grows and aligns to its end, so the words stay at the far side of the button whether or
 * not the amounts share it.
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
  label: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
  amounts: {gap: 2},
  prices: {flexDirection: 'row', alignItems: 'center', gap: 6},
  struck: {textDecorationLine: 'line-through'},
}));
