/*
 * Draws the coupon line of the cart and switches between an invitation and the applied coupon. One
 * call of useDiscount at the top feeds both the line and the success message, so the two agree on
 * the coupon. The invitation opens nothing itself: it flips a variable in the page state. Removing
 * runs through the hook, and this code only adds the message for a failure.
 */
import {usePageState} from '#/corvana-core/state/page-state';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {AppTouchable} from '#/corvana-screens/primitives/app-touchable';
import {ThemeText} from '#/corvana-screens/primitives/theme-text';
import {createStyleSheet, useStyles} from '#/corvana-screens/styles/sheet';
import {useTexts} from '#/corvana-screens/texts/translations';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Spinner, testProps, View} from '#/platform/views';
import {PercentageIcon} from '../drawings';
import {useRed} from '../red';
import {useDiscount} from '../use-discount';
import {CouponSuccess} from './coupon-success';

const LONGEST_CODE = 20;

function shortened(code: string): string {
  // Trims first, so outer spaces do not count towards the limit. A code of 20 characters stays
  // whole; one of 25 becomes its first 20 and three dots.
  const text = code.trim();
  return text.length > LONGEST_CODE ? `${text.slice(0, LONGEST_CODE)}...` : text;
}

/** The line of the cart page that shows the applied coupon, or opens the coupons. */
export function ApplyCoupon({onAction}: BlockViewProps) {
  const {styles} = useStyles(sheet);
  // Called here and handed down, because the success message stands outside the switch below and
  // has to stay mounted while the invitation gives way to the applied coupon.
  const discount = useDiscount({onAction});
  const {couponTitle, couponTitleDisplay, hasCouponApplied, canShowSuccessMessage, dissmissSuccessMessage} = discount;
  return (
    <View style={styles.bar}>
      {hasCouponApplied ? <AppliedCoupon {...discount} onAction={onAction} /> : <CouponInvitation />}
      <CouponSuccess
        showModel={canShowSuccessMessage}
        couponTitle={couponTitle}
        couponTitleDisplay={couponTitleDisplay}
        closeModal={dissmissSuccessMessage}
      />
    </View>
  );
}

function CouponInvitation() {
  const {styles, theme} = useStyles(sheet);
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  // A variable that was never set counts as closed, so the first press opens the coupons.
  const isOpen = usePageState((state) => Boolean(state.applyCouponModalVisible));
  return (
    <AppTouchable
      clientId="apply-coupon-button"
      style={styles.row}
      onPress={() => setPageStateVar('applyCouponModalVisible', !isOpen)}
    >
      <PercentageIcon width={36} height={36} color={theme.colors.accent} />
      <ThemeText fontFamily="bold" size="md" style={[styles.text, styles.words]}>
        Apply Coupon
      </ThemeText>
      <Chevron size={24} color={theme.colors.text} />
    </AppTouchable>
  );
}

/**
 * Picked from what the hook returns, so a change of its types shows up here when compiling.
 */
type AppliedProps = Pick<
  ReturnType<typeof useDiscount>,
  'couponTitle' | 'couponTitleDisplay' | 'couponMessage' | 'isCouponRemovingLoading' | 'onRemoveCoupon'
> & {onAction: OnAction};

function AppliedCoupon(props: AppliedProps) {
  const {couponTitle, couponTitleDisplay, couponMessage, isCouponRemovingLoading, onRemoveCoupon, onAction} = props;
  const {styles, theme} = useStyles(sheet);
  const {t} = useTexts();
  const red = useRed();

  // Has two ways to fail, an answer that is not truthy and a thrown error. Both end at the same
  // message, and only the error is logged as well.
  async function remove() {
    try {
      // Hands over the plain title and not the display text, which may read differently and is cut
      // short on screen.
      if (await onRemoveCoupon(couponTitle)) return;
    } catch (error) {
      console.error('The coupon was not removed:', error);
    }
    await tell(onAction, SOMETHING_WENT_WRONG);
  }

  return (
    <View style={styles.row}>
      <PercentageIcon width={42} height={42} color={theme.colors.accent} />
      <View style={styles.words}>
        <ThemeText fontFamily="bold" size="md" style={styles.text} {...testProps('coupon-applied-text')}>
          {`${shortened(couponTitleDisplay)} ${t('Applied')}`}
        </ThemeText>
        {couponMessage ? <ThemeText color="#30A479">{couponMessage}</ThemeText> : null}
      </View>
      <AppTouchable clientId="coupon-remove-button" style={styles.remove} onPress={remove}>
        {isCouponRemovingLoading ? (
          <Spinner color={theme.colors.error} />
        ) : (
          <ThemeText fontFamily="medium" color={red}>
            Remove
          </ThemeText>
        )}
      </AppTouchable>
    </View>
  );
}

/**
 * Both states use the same row with a least height of 64, so the line does not shrink to the
 * smaller icon of the invitation. The least width of the remove button holds its place when the
 * spinner replaces the word.
 */
const sheet = createStyleSheet(({colors}) => ({
  bar: {backgroundColor: colors.background},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingHorizontal: 12, paddingVertical: 10},
  words: {flex: 1, gap: 2},
  text: {color: colors.text},
  remove: {minWidth: 64, minHeight: 44, alignItems: 'center', justifyContent: 'center'},
}));
