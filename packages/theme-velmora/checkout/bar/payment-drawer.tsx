/*
 * Draws the sheet in which a payment method is picked for the cart. Whether it is visible and
 * whether the methods are loading is page state, shared with the hook behind the props: the drawer
 * reads both flags but writes only the visible one, when it closes. The offer comes in as props
 * and is held still while its list is up. A tap either stores the method's name and closes the
 * sheet, or, on the row for other methods, hands over to clearCoupon, which takes the coupon off,
 * shows the sheet again and asks for a new list.
 */
import {useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {Passage} from '#/platform/overlays/passage';
import {ScrollView, Skeleton, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, font, spacing} from '../../design/tokens';
import {TotalStrip} from '../header/sticky-checkout-header';
import {OTHER_METHODS, type PaymentMethod, selectMethod} from '../methods';
import {MethodIcon} from './method-icon';
import type {PaymentMethods} from './use-payment-methods';

interface RowProps {
  method: PaymentMethod;
  isSelected?: boolean;
  onPress(): void;
}

/**
 * A disabled method is greyed and takes no taps. A row with the code OTHER_METHODS stays tappable
 * even then, because its tap takes the coupon off instead of choosing a method.
 */
function MethodRow({method: {methodName, helperText, code, disabled, rightIcon}, isSelected, onPress}: RowProps) {
  return (
    <Touchable
      accessibilityRole="button"
      disabled={disabled && code !== OTHER_METHODS}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selected, disabled && styles.disabled]}
    >
      <MethodIcon code={code} tint={disabled ? color.grey3 : undefined} />
      <View style={styles.texts}>
        <Text style={[styles.name, disabled && styles.grey]}>{methodName}</Text>
        {helperText ? <Text style={styles.helper}>{helperText}</Text> : null}
      </View>
      {rightIcon ? <Image accessibilityIgnoresInvertColors={false} source={rightIcon} fit="contain" style={styles.mark} /> : null}
      <Chevron size={18} color={disabled ? color.grey_border : color.drawerTextHeading} />
    </Touchable>
  );
}

const Heading = ({text}: {text: string}) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {text}
  </Text>
);

const CouponBanner = ({code}: {code: string}) => (
  <View style={styles.banner}>
    <Icon name="check-circle" size={16} color={color.green} />
    <Text style={styles.bannerText}>
      Coupon Code <Text style={styles.code}>{code}</Text> Applied
    </Text>
  </View>
);

const Placeholders = () => (
  <View testID="payment-methods-loading" style={styles.list}>
    {[1, 2, 3].map((bar) => (
      <Skeleton key={bar} style={styles.placeholder} />
    ))}
  </View>
);

/** The offer as it was when its list came up: an answer that comes later would move another method under the finger. */
function useOfferAsRead<Offer>(offer: Offer, isShown: boolean): Offer {
  // Holds the offer handed out last, together with the flag it was read under. Only a change of
  // the flag replaces this pair, so a new offer object on every render does no harm.
  const [read, setRead] = useState({offer, isShown});
  if (read.isShown === isShown) return read.offer;
  // Going from hidden to shown takes the current offer; going from shown to hidden keeps the old
  // one, so the list does not change while the sheet goes away. Example: offer A is read on
  // opening and B arrives a second later; A stays until the flag has gone to false and back to
  // true, and then B is taken.
  const next = {offer: isShown ? offer : read.offer, isShown};
  // State set during render makes React render this component again at once. The stored flag then
  // equals isShown and the early return above ends it; without that check the renders would never
  // stop.
  setRead(next);
  return next.offer;
}

type DrawerProps = PaymentMethods & {quantity?: number; amount: number; selected?: PaymentMethod};

/** The sheet in which the shopper chooses how to pay. */
export function PaymentDrawer({quantity, amount, selected, ...payment}: DrawerProps) {
  const page = usePageStateApi();
  const isVisible = usePageState((state) => Boolean(state.isPaymentDrawerVisible));
  const isLoading = usePageState((state) => Boolean(state.PaymentMethodLoading));
  // Loading counts as not shown. When it ends under an open sheet, the flag turns true again and
  // the fresh offer is taken, which is how the list without the coupon gets in.
  const {methods, isSinglePayment, couponTitle} = useOfferAsRead(payment, isVisible && !isLoading);
  const close = () => page.getState().setPageStateVar('isPaymentDrawerVisible', false);

  function choose({code, methodName}: PaymentMethod): void {
    // Returns before close() because clearCoupon sets the visible flag itself. Nothing is selected
    // either, as the methods without the coupon are yet to be asked for.
    if (code === OTHER_METHODS) return void payment.clearCoupon();
    selectMethod(methodName);
    close();
  }

  // Methods are told apart by name, both for the React key and for the selected mark, so two
  // methods of one list must not share a name. With nothing selected no row is marked.
  const row = (method: PaymentMethod) => (
    <MethodRow
      key={method.methodName}
      method={method}
      isSelected={method.methodName === selected?.methodName}
      onPress={() => choose(method)}
    />
  );
  // The store's code may have an ending that the shopper must not see.
  const shownCode = applyFilters('corvana-coupon-title-display', couponTitle);
  // Shaped like a method so that it can go through row() and choose() as the others do. The
  // filtered code appears only in its text; clearCoupon removes the coupon by its unfiltered
  // title.
  const otherMethods = {
    code: OTHER_METHODS,
    methodName: 'Pay using other methods',
    helperText: `Coupon ${shownCode} won't be applicable on other methods`,
  };

  // An amount that is not finite leaves out the total, so "₹NaN" never shows, while 0 still gives
  // "₹0". With isSinglePayment false and a coupon, the banner comes first, then the coupon's
  // methods without their right-hand icons, then the row that gives the coupon up.
  return (
    <ThemeSheet visible={isVisible} onClose={close} testID="payment-methods" name="Payment methods">
      {Number.isFinite(amount) && <TotalStrip quantity={quantity} total={`₹${amount}`} />}
      {!isSinglePayment && !isLoading && shownCode ? <CouponBanner code={shownCode} /> : null}
      {isLoading ? (
        <Placeholders />
      ) : (
        <ScrollView>
          <Passage way={{isIn: true, ms: 100}} offset={100} style={styles.list}>
            {isSinglePayment ? (
              <>
                <Heading text="SELECT PAYMENT METHOD" />
                {methods.map(row)}
              </>
            ) : (
              <>
                {methods.map((method) => row({...method, rightIcon: undefined}))}
                <Heading text="OTHER PAYMENT METHODS" />
                {row(otherMethods)}
              </>
            )}
          </Passage>
        </ScrollView>
      )}
    </ThemeSheet>
  );
}

/**
 * A placeholder has the least height of a row, 56, and the same corner radius, so the list moves
 * little when the methods take its place.
 */
const styles = StyleSheet.create({
  list: {gap: spacing.small, padding: spacing.md},
  heading: {
    marginVertical: spacing.nano,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.mini,
    letterSpacing: 0.6,
    color: color.drawerTextBody,
  },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.base,
    padding: spacing.base,
    borderWidth: 1,
    borderColor: color.grey1,
    borderRadius: 12,
  },
  selected: {borderColor: color.dark_orange, backgroundColor: '#FFF8F2'},
  disabled: {backgroundColor: color.light_grey},
  texts: {flex: 1, gap: 2},
  name: {fontFamily: font.family.lato_bold, fontSize: font.size.semi, color: color.drawerTextHeading},
  helper: {maxWidth: 190, fontFamily: font.family.lato_regular, fontSize: font.size.mini, color: color.drawerTextBody},
  grey: {color: color.grey_txt},
  mark: {width: 40, height: 14},
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.small,
    padding: spacing.base,
    backgroundColor: color.light_green,
  },
  bannerText: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.green},
  code: {fontFamily: font.family.lato_bold},
  placeholder: {height: 56, borderRadius: 12, backgroundColor: color.gray150},
});
