/*
 * Shows the cart's coupon in one of two forms, chosen by the state that useDiscount derives from
 * the block's props. With a coupon applied, a plain box shows its title, message and a remove
 * button; otherwise the whole box is pressable and opens the coupon list. Both forms share the
 * text column and the box style, so the strip keeps its frame when the state changes.
 */
import {CouponIcon, PercentageIcon} from '#/commerce/coupons/drawings';
import {useDiscount} from '#/commerce/coupons/use-discount';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../../../corvana-ui/atoms/app-touchable';
import {Chevron} from '../../../corvana-ui/atoms/chevron';
import {ThemeText} from '../../../corvana-ui/atoms/theme-text';

/** The cart's coupon, or the way to the list of them. */
export function CartCouponBar(props: Pick<BlockViewProps<{themeColor?: string}>, 'attributes' | 'onAction'>) {
  // An empty string falls back to black as well, which a ?? would let through.
  const color = props.attributes.themeColor || '#000000';
  const {t} = useTexts();
  const discount = useDiscount(props);
  const texts = (title: string, note?: string) => (
    <View style={styles.texts}>
      <ThemeText size="md" fontFamily="medium">
        {title}
      </ThemeText>
      <ThemeText size="sm" fontFamily="medium" color={color}>
        {note}
      </ThemeText>
    </View>
  );
  // The remove button is disabled while a removal runs, so a second tap cannot start another one.
  // The catch turns a failed removal into a log entry, as nothing else awaits the promise that
  // onPress starts.
  return (
    <View style={styles.strip}>
      {discount.hasCouponApplied ? (
        <View style={styles.box}>
          <CouponIcon color={color} />
          {texts(discount.couponTitleDisplay, discount.couponMessage)}
          <AppTouchable
            accessibilityLabel={t('Remove')}
            disabled={discount.isCouponRemovingLoading}
            hitSlop={12}
            onPress={() => discount.onRemoveCoupon().catch((error) => console.error('The coupon was not removed:', error))}
          >
            {discount.isCouponRemovingLoading ? (
              <Spinner size={18} color="#000000" />
            ) : (
              <Icon name="trash-2" size={18} color="#827E7E" />
            )}
          </AppTouchable>
        </View>
      ) : (
        <AppTouchable onPress={discount.openCouponList} style={styles.box}>
          <PercentageIcon width={30} height={30} color={color} />
          {texts('Apply Coupon', '**You can save upto ₹499 on this order**')}
          <Chevron size={24} color="#000000" />
        </AppTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {padding: 12, backgroundColor: '#FFFFFF'},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 0.5,
    borderColor: '#EEEEEE',
    borderRadius: 12,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 4px 5px rgba(164, 164, 164, 0.2)',
  },
  texts: {flex: 1, alignItems: 'flex-start'},
});
