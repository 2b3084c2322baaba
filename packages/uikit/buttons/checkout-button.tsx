/*
 * Draws the bar that leads to the cart in one of two layouts. The default one reads its count and
 * total from `useCart` and puts everything inside a single button that spins while `onPress` runs.
 * The "type-2" one shows the figures its caller passes, next to a separate button. Both hand their
 * props on to `Bar` for the frame and to `Figures` for the count, the total and the struck
 * subtotal. Where a custom style is given for a button or text, its preset status is left off so
 * that the two do not mix.
 */
import type {ReactNode} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, testProps, View, type ViewStyle} from '#/platform/views';
import {CorvanaText} from '../primitives/corvana-text';
import {useCvThemeState} from '../theme/theme-provider';
import {Button, type CustomStyleOverrides} from './button';
import {useSpinner} from './use-spinner';

type Amount = number | string;

export interface CheckoutButtonProps {
  /** "type-2" shows the caller's figures beside a button; any other the page's cart inside one. */
  type?: string;
  clientId?: string;
  /**
   * Does not hide the bar when false; true only adds `bottom: 0` to its style.
   */
  show?: boolean;
  onPress?(): unknown;
  viewCartText?: string;
  /**
   * Read with `isLooselyTrue`, so the text '1' turns the subtotal on just as `true` does.
   */
  showSubTotalAmount?: boolean | number | string;
  /**
   * The default layout shows the cart's total instead, yet still compares this one with the
   * subtotal to decide whether to show the latter.
   */
  totalPrice?: Amount;
  /** Struck through, when it is not the total. */
  subtotalAmount?: Amount;
  itemCount?: number;
  __corvanaCustomStyles?: CustomStyleOverrides<'container' | 'button' | 'itemCountText' | 'ctaText' | 'ctaText_icon'>;
}

/** The bar at the foot of a page that leads to the cart. */
export function CheckoutButton(props: CheckoutButtonProps) {
  return props.type === 'type-2' ? <CheckoutButtonTwo {...props} /> : <CheckoutButtonOne {...props} />;
}

export function CheckoutButtonOne(props: CheckoutButtonProps) {
  const {clientId, onPress, viewCartText = 'View Cart', __corvanaCustomStyles: slots} = props;
  const {color, font, spacing} = useCvThemeState();
  const {totalQuantity, cartTotalPayableWithCurrency} = useCart();
  // The button loads until what `onPress` returns has settled, so a caller should return its
  // promise rather than drop it.
  const [isRunning, run] = useSpinner('The way to the cart');
  // The icon's own colour comes first. Failing that, the chevron follows the label: the colour of
  // a custom label, dark if that label names none, and white when the label is not customised.
  const chevronColor = slots?.ctaText_icon?.color ?? (slots?.ctaText ? (slots.ctaText.color ?? color.dark) : color.white);
  return (
    <Bar {...props} style={{padding: spacing.small}}>
      <Button
        testId="checkout-button"
        clientId={clientId}
        status={slots?.button ? undefined : 'dark'}
        wholeContainerStyle={slots?.button}
        style={styles.spread}
        loading={isRunning}
        onPress={() => run(() => onPress?.())}
      >
        <Figures {...props} count={totalQuantity} total={cartTotalPayableWithCurrency} status="white" isMarked />
        <View style={styles.row}>
          <CorvanaText
            category="actionTitle"
            clientId={clientId && `${clientId}-btn`}
            status={slots?.ctaText ? undefined : 'white'}
            style={slots?.ctaText}
          >
            {viewCartText}
          </CorvanaText>
          <View style={slots?.ctaText_icon}>
            <Chevron size={slots?.ctaText_icon?.fontSize ?? font.size.lg} color={chevronColor as string} />
          </View>
        </View>
      </Button>
    </Bar>
  );
}

/**
 * Uses no spinner: `onPress` goes straight to the button, and whatever it returns is not waited
 * for. The figures take one third of the width and the button two.
 */
export function CheckoutButtonTwo(props: CheckoutButtonProps) {
  const {clientId, onPress, viewCartText = 'View Cart', itemCount, totalPrice, __corvanaCustomStyles: slots} = props;
  return (
    <Bar {...props} style={styles.beside}>
      <View style={styles.oneShare}>
        <Figures {...props} count={itemCount} total={totalPrice} status="dark" />
      </View>
      <Button
        clientId={clientId}
        status={slots?.button ? undefined : 'dark'}
        wholeContainerStyle={[styles.twoShares, slots?.button]}
        onPress={onPress}
      >
        {viewCartText}
      </Button>
    </Bar>
  );
}

function Bar({
  clientId,
  show,
  __corvanaCustomStyles: slots,
  style,
  children,
}: CheckoutButtonProps & {style: ViewStyle; children: ReactNode}) {
  const {color} = useCvThemeState();
  // Lowest in the order of styles: the layout's own style, then `show`, then the custom container
  // each override what comes before.
  const own: ViewStyle = {width: '100%', backgroundColor: color.white, borderTopWidth: 1, borderTopColor: color.light};
  return (
    <View
      {...(clientId ? testProps(`${clientId}-container`) : undefined)}
      style={[own, style, show === true && {bottom: 0}, slots?.container]}
    >
      {children}
    </View>
  );
}

/**
 * Numbers are compared by value only when the types differ, so 100 equals '100' but the texts
 * '100' and '100.00' count as different. A missing amount becomes NaN and differs from any number,
 * while two missing ones are the same.
 */
const isSameAmount = (one?: Amount, other?: Amount) =>
  one === other || (typeof one !== typeof other && Number(one) === Number(other));

/**
 * Only the default layout sets `isMarked`, so only its texts carry the test ids.
 */
function Figures(props: CheckoutButtonProps & {count?: number; total?: Amount; status: string; isMarked?: boolean}) {
  // A count that is not there yet reads as 0 items; a missing total leaves its text empty.
  const {count = 0, total, isMarked, showSubTotalAmount, totalPrice, subtotalAmount} = props;
  const {t} = useTexts();
  const style = props.__corvanaCustomStyles?.itemCountText;
  const status = style ? undefined : props.status;
  return (
    <View>
      <CorvanaText
        category="highlighter1"
        status={status}
        style={style}
        testId={isMarked ? 'checkout-button-items-count' : undefined}
      >
        {`${count} ${t('Items')}`}
      </CorvanaText>
      <View style={styles.row}>
        <CorvanaText
          category="bodyParagraphBold"
          status={status}
          style={style}
          testId={isMarked ? 'checkout-button-total-amount' : undefined}
        >
          {total}
        </CorvanaText>
        {isLooselyTrue(showSubTotalAmount) && !isSameAmount(totalPrice, subtotalAmount) ? (
          <CorvanaText category="bodySubText" status={status} style={[style, styles.struck]}>
            {subtotalAmount}
          </CorvanaText>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  spread: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  beside: {flexDirection: 'row'},
  oneShare: {flex: 1, justifyContent: 'center', paddingHorizontal: 12},
  twoShares: {flex: 2, borderRadius: 0},
  struck: {textDecorationLine: 'line-through'},
});
