import {useEffect, useRef, useState} from 'react';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {isUnseen} from '#/platform/app/in-front';
import {Icon} from '#/platform/icons';
import {useIsFocused, useReturn} from '#/platform/navigation';
import {SwapCover} from '#/platform/overlays/cover';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {cartFigures} from '../../cart/figures';
import {TargetButton} from '../../design/campaign-target';
import {onOrange} from '../../design/face';
import {color, font, spacing} from '../../design/tokens';
import {useAddressStateStore} from '../../stores/stores';
import {pendingOrder} from '../attempt/pending';
import {settlePending} from '../attempt/place-order';
import {unlessOrdering, useAttempt} from '../attempt/state';
import {PAY_ON_DELIVERY, type PaymentMethod, selectMethod, useSelectedMethodName} from '../methods';
import {lacksAddress} from '../order-cart';
import {CodDrawer} from './cod-drawer';
import {MethodIcon} from './method-icon';
import type {Waiting} from './next-step';
import {PaymentDrawer} from './payment-drawer';
import type {PaymentMethods} from './use-payment-methods';
import {barStyles} from './wide-button';

/** Gifts, fees and coupons answer a change of the cart one after another: the button waits until all is quiet. */
const QUIET_TIME = 3000;

interface FooterProps {
  cart: LegacyCart;
  quantity?: number;
  amount: number;
  payment: PaymentMethods;
  waitsFor: Waiting['waitsFor'];
  /** Each drawing hands over its own, for the cart and the address that it shows. */
  placeOrder(method: PaymentMethod, amount: number): Promise<void>;
}

function useIsSettling(cart: LegacyCart, isWaiting: boolean): boolean {
  const [quiet, setQuiet] = useState<LegacyCart>();
  useEffect(() => {
    setQuiet(undefined);
    if (isWaiting) return;
    const timer = setTimeout(setQuiet, QUIET_TIME, cart);
    return () => clearTimeout(timer);
  }, [cart, isWaiting]);
  return isWaiting || quiet !== cart;
}

/**
 * A name that the list lacks is no selection. Payment on delivery is chosen anew at each visit. The choice is the same for all
 * cart pages and tabs of the browser, so only the page that is looked at takes it back, and not for an older cart that it shows.
 */
function useSelectedMethod(methods: PaymentMethod[], cart: LegacyCart): PaymentMethod | undefined {
  const page = usePageStateApi();
  const name = useSelectedMethodName();
  const method = methods.find(({methodName}) => methodName === name);
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the bar first shows
  useEffect(() => {
    if (isFocused && !isUnseen() && appStorageApi().getState().selectedPaymentMethod === PAY_ON_DELIVERY) selectMethod('');
  }, []);
  function takeBack(): void {
    const isPresent = cartFigures(cart).payable === cartFigures(shopifyCartToLegacyCart()).payable;
    if (!method?.disabled || isUnseen() || !isPresent) return;
    selectMethod('');
    page.getState().setPageStateVar('selectedPaymentMethod', '');
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: a return to the page is the other reason to look
  useEffect(() => {
    if (isFocused) takeBack();
  }, [method]);
  useReturn(takeBack);
  return method?.disabled ? undefined : method;
}

export function CheckoutFooter({cart, quantity, amount, payment, waitsFor, placeOrder}: FooterProps) {
  const page = usePageStateApi();
  const method = useSelectedMethod(payment.methods, cart);
  const isSheetOpen = usePageState((state) => Boolean(state.isPaymentDrawerVisible));
  const isBeingOrdered = waitsFor === 'order';
  const isDisabled = useIsSettling(cart, !isBeingOrdered && waitsFor !== undefined) || !Number.isFinite(amount);
  const isBusy = isDisabled || isBeingOrdered;
  const open = (sheet: 'isPaymentDrawerVisible' | 'isCodDrawerVisible') => page.getState().setPageStateVar(sheet, true);

  /**
   * Cart, address and price can change while payment on delivery counts down: the shopper has agreed to what stood here at the
   * press.
   */
  const pressed = useRef({amount, placeOrder});

  /** Payment on delivery counts down first, and comes here again. */
  function order({isConfirmed}: {isConfirmed: boolean}): void {
    if (useAttempt.getState().isRunning) return;
    if (!isConfirmed) pressed.current = {amount, placeOrder};
    if (pendingOrder()) return void settlePending().then((isSettled) => isSettled && order({isConfirmed}));
    const {addressState, addressDetails} = useAddressStateStore.getState();
    if (!addressState || lacksAddress(addressDetails)) useAddressStateStore.setState({showAddressModal: true});
    else if (!method) open('isPaymentDrawerVisible');
    else if (method.methodName === PAY_ON_DELIVERY && !isConfirmed) open('isCodDrawerVisible');
    else void pressed.current.placeOrder(method, pressed.current.amount);
  }

  return (
    <View style={[barStyles.bar, styles.row]}>
      <TargetButton
        page="cart"
        label="pay-using-button"
        aria-expanded={isSheetOpen}
        onPress={unlessOrdering(() => open('isPaymentDrawerVisible'))}
        style={styles.payUsing}
      >
        <View style={styles.line}>
          <Text style={styles.caption}>PAY USING</Text>
          <Icon name={isSheetOpen ? 'chevron-down' : 'chevron-up'} size={14} color={color.drawerTextBody} />
        </View>
        <View style={styles.line}>
          {method && <MethodIcon code={method.methodName === PAY_ON_DELIVERY ? 'cod' : 'card'} size={16} />}
          <Text numberOfLines={2} style={[styles.method, !method && styles.noMethod]}>
            {method?.methodName ?? 'Select payment method'}
          </Text>
        </View>
      </TargetButton>
      <TargetButton
        page="cart"
        label="place-order-button"
        accessibilityLabel={isBusy ? 'Place Order' : undefined}
        disabled={isDisabled}
        onPress={() => order({isConfirmed: false})}
        style={styles.placeOrder}
      >
        {isBusy ? <Spinner color={color.white} /> : <OrderLabel amount={amount} />}
      </TargetButton>
      {/* The list's last method lies where "Place Order" comes out as the list goes, and a second tap on it would order. */}
      <SwapCover control={method?.methodName ?? ''} />
      <PaymentDrawer {...payment} quantity={quantity} amount={amount} selected={method} />
      <CodDrawer amount={amount} cartId={cart.id} placeOrder={() => order({isConfirmed: true})} />
    </View>
  );
}

const OrderLabel = ({amount}: {amount: number}) => (
  <View style={[styles.row, styles.orderLabel]}>
    <View>
      <Text style={onOrange}>{`₹${amount}`}</Text>
      <Text style={styles.total}>TOTAL</Text>
    </View>
    <View style={styles.line}>
      <Text style={onOrange}>Place Order</Text>
      <Chevron size={16} color={color.white} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  line: {flexDirection: 'row', alignItems: 'center', gap: spacing.nano},
  payUsing: {flex: 1, minHeight: 48, justifyContent: 'center', gap: spacing.nano},
  caption: {fontFamily: font.family.lato_bold, fontSize: font.size.nano, letterSpacing: 0.5, color: color.drawerTextBody},
  method: {flexShrink: 1, fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.drawerTextHeading},
  noMethod: {fontFamily: font.family.lato_regular},
  // Its words stack once they are too large to stand side by side.
  placeOrder: {
    minWidth: '56%',
    maxWidth: '68%',
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: spacing.nano,
    borderRadius: 12,
    backgroundColor: color.main_button,
  },
  orderLabel: {
    alignSelf: 'stretch',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 0,
    paddingHorizontal: spacing.base,
  },
  // White could not be read at this size.
  total: {fontFamily: font.family.lato_bold, fontSize: font.size.pico, letterSpacing: 0.5, color: color.drawerTextHeading},
});
