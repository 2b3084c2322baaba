/*
 * Lets the shopper type a coupon code and apply it. The hook keeps the text, the error flag and
 * the busy state, and the view draws what the hook returns. A submitted text is first looked up
 * among the buy-x-get-y coupons, then goes to applyCoupon, and the field is emptied once the cart
 * has answered.
 */
import {useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Icon} from '#/platform/icons';
import {hideKeyboard, TextInput} from '#/platform/input';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ink, look} from '../cart/look';
import {spacing} from '../design/tokens';
import {type CouponActions, useCouponChange} from './changes';
import {getBxgyCouponFromText} from './offers';
import {tones} from './parts';
import {type CouponSection, findCoupon, savingOf} from './sections';

/**
 * Shared by the placeholder and by the Apply label while the field is empty.
 */
const PALE = '#737373';

export function useTypedCode(sections: CouponSection[], actions: CouponActions) {
  const {cart} = useCart();
  const {applyCoupon} = useCouponChange(actions);
  // Text and error sit in one state, so each change sets both and they cannot drift apart.
  const [{text, isWrong}, setEntry] = useState({text: '', isWrong: false});
  const [isApplying, alone] = useBusy();

  async function apply() {
    hideKeyboard();
    const found = await getBxgyCouponFromText(cart, text);
    // A coupon that is found but not active is left out, so no free product is put in for it. The
    // code itself is still tried.
    const coupon = found && found.status === 'active' ? found : undefined;
    // A code that the shop knows is not wrong, only not for this cart.
    const isUnknown = found === undefined;
    // With 'renew', a product that is already there under a standing code is taken out and added
    // afresh. For an unknown code the general refusal message is turned off, because this form
    // shows its own.
    const isAccepted = await applyCoupon({code: text, coupon, presentGift: 'renew', tellsRefusal: !isUnknown});
    // A step has failed, so the text stays in the field for another try.
    if (isAccepted === undefined) return;
    // Only an unknown code that was refused raises the error; a known one empties the field
    // without it.
    setEntry({text: '', isWrong: !isAccepted && isUnknown});
    // Case is ignored, so "save10" finds "SAVE10". The text is still the submitted one, since
    // setEntry changes only later renders.
    const saving = savingOf(findCoupon(sections, ({couponCode}) => couponCode?.toLowerCase() === text.toLowerCase()));
    if (saving) analytics.track('coupon_applied', {amount_saved: saving, coupon_code: text, source: 'Search Bar'});
  }

  return {
    text,
    isWrong,
    isApplying,
    // The first key typed after an error takes the error away.
    setText: (typed: string) => setEntry({text: typed, isWrong: false}),
    // An empty field would only cost the cart its coupon.
    submit: () => void (text.trim() && alone(apply)),
  };
}

export function CodeEntry({text, isWrong, isApplying, setText, submit}: ReturnType<typeof useTypedCode>) {
  return (
    <View style={styles.entry}>
      <View style={[look.card, look.row, isWrong && styles.wrong]}>
        <TextInput
          testID="coupon-input"
          accessibilityLabel="Enter Coupon Code"
          placeholder="Enter Coupon Code"
          placeholderTextColor={PALE}
          autoCapitalize="characters"
          autoCorrect={false}
          value={text}
          onChangeText={setText}
          onSubmitEditing={submit}
          style={[look.text, styles.field]}
        />
        <Touchable testID="submit-coupon" accessibilityRole="button" onPress={submit} style={styles.submit}>
          {isApplying ? <Spinner color={ink.orange} /> : <Text style={[look.link, !text && styles.pale]}>Apply</Text>}
        </Touchable>
      </View>
      <View style={styles.error}>
        {isWrong && <Icon name="alert-circle" size={13} color={ink.red} />}
        {isWrong && (
          <Text accessibilityRole="alert" style={[look.small, tones.reason]}>
            Wrong coupon code
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The error row has a fixed height, so what lies below does not move when the message comes or
 * goes.
 */
const styles = StyleSheet.create({
  entry: {paddingHorizontal: spacing.md},
  wrong: {borderColor: ink.red},
  field: {flex: 1, minWidth: 0, height: 46, paddingHorizontal: spacing.base},
  submit: {justifyContent: 'center', alignSelf: 'stretch', paddingHorizontal: spacing.md},
  pale: {color: PALE},
  error: {flexDirection: 'row', alignItems: 'center', gap: spacing.nano, height: 24},
});
