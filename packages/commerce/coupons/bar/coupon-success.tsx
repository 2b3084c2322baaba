/*
 * Shows a modal card with the applied coupon and a word of success. It keeps no state of its own:
 * the caller decides whether it is visible, and the cross, the confirming button and the modal's
 * own closing all call the same function. Until the caller then changes the flag, the card stays.
 */
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {testProps, View} from '#/platform/views';
import {CouponIcon} from '../drawings';

interface CouponSuccessProps {
  showModel: boolean;
  closeModal(): void;
  /**
   * Passed on as the modal's onHidden, so no button here calls it directly. It may be left out, as
   * the coupon line does.
   */
  onCancelCoupon?(): void;
  couponTitle: string;
  /**
   * When this is missing or empty, couponTitle is shown in its place.
   */
  couponTitleDisplay?: string;
}

/** Tells that a coupon has been applied. */
export function CouponSuccess({showModel, closeModal, onCancelCoupon, couponTitle, couponTitleDisplay}: CouponSuccessProps) {
  const {styles, theme} = useStyles(sheet);
  const {t} = useTexts();
  return (
    <Modal visible={showModel} onClose={closeModal} onHidden={onCancelCoupon}>
      <View style={styles.card}>
        <AppTouchable accessibilityLabel={t('Close')} style={styles.close} hitSlop={8} onPress={closeModal}>
          <Icon name="x" size={20} color={theme.colors.lightText} testID="coupon-success-close-icon" />
        </AppTouchable>
        <View style={styles.coupon}>
          <CouponIcon color={theme.colors.success} />
          <ThemeText fontFamily="medium" size="md" style={styles.code} {...testProps('coupon-success-subtitle')}>
            {couponTitleDisplay || couponTitle}
          </ThemeText>
        </View>
        <ThemeText fontFamily="bold" size="lg" style={styles.message} {...testProps('coupon-success-message')}>
          Woohoo! Your coupon is successfully applied
        </ThemeText>
        <AppTouchable clientId="coupon-success-ok-button" style={styles.confirm} onPress={closeModal}>
          <ThemeText fontFamily="bold" size="md" color={theme.colors.success}>
            YAY!
          </ThemeText>
        </AppTouchable>
      </View>
    </Modal>
  );
}

/**
 * The close button covers the strip from 12 to 44 at the end edge and reaches down to 44, below
 * the top padding of 32. The coupon row keeps clear of it with 24 of card padding and 28 of
 * margin, 52 in all, and its code may shrink and wrap instead of running under the button. With a
 * hitSlop of 8 on each side, the button of 32 can be touched over 48.
 */
const sheet = createStyleSheet(({colors}) => ({
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    marginHorizontal: 32,
    paddingTop: 32,
    paddingHorizontal: 24,
    paddingBottom: 12,
    gap: 16,
    borderRadius: 16,
    backgroundColor: colors.background,
  },
  close: {
    position: 'absolute',
    top: 12,
    end: 12,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.lightBackground,
  },
  coupon: {flexDirection: 'row', alignItems: 'center', gap: 10, marginHorizontal: 28},
  code: {flexShrink: 1, color: colors.text},
  message: {textAlign: 'center', color: colors.text},
  confirm: {alignSelf: 'stretch', minHeight: 48, alignItems: 'center', justifyContent: 'center'},
}));
