/*
 * Draws the cart's coupon card, whose first row shows the coupon in force, else the best offer,
 * else a plain button that opens the list. ApplyCoupon reads the discount state once and hands it
 * to the row that is due and to the success message, while the offers supply the best coupon and
 * the amount saved. Both coupon rows change the cart through useCouponChange, which queues the
 * change, and analytics follow when it has ended. The list itself is drawn elsewhere: this card
 * only flips the page variable that shows it.
 */
import {memo} from 'react';
import {useDiscount} from '#/commerce/coupons/use-discount';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useKept} from '#/corvana-core/data-sources/kept';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {RowCover} from '#/platform/overlays/cover';
import {KeepsFocus, Spinner, StyleSheet, Text, Touchable, testProps, View} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {DashedLine} from '../cart/dashed-line';
import {ink, look} from '../cart/look';
import {unlessOrdering} from '../checkout/attempt/state';
import {TargetButton, TargetText, TargetView, useTarget} from '../design/campaign-target';
import {spacing} from '../design/tokens';
import {appliedFromList, type CouponActions, useCouponChange} from './changes';
import type {PersonalizedCoupon} from './coupon';
import {CouponSuccess} from './coupon-success';
import {useOffers} from './offers';
import {ApplyButton, Badge, OfferBadge, tones} from './parts';
import applied from './pictures/applied.svg';
import {countCoupons, findCoupon, isShownAs, savingOf} from './sections';

/**
 * The saving comes as text, and an empty one leaves the "saved" line out.
 */
function AppliedCoupon({discount, saving}: {discount: ReturnType<typeof useDiscount>; saving: string}) {
  const {couponTitleDisplay, isCouponRemovingLoading} = discount;
  const {removeCoupon} = useCouponChange(discount);
  async function remove() {
    // The answer is undefined when a step failed and false when the cart still holds a code, so
    // neither is tracked as a removal. The title belongs to the render in which the button was
    // pressed, so the event can still name the coupon after the cart has lost it.
    if (await removeCoupon()) analytics.track('coupon_removed', {coupon_code: couponTitleDisplay});
  }
  return (
    <View style={[look.row, styles.line]}>
      <Badge source={applied} />
      <View style={look.fill}>
        <TargetView page="cart" label="coupon-code-text">
          <Text {...testProps('coupon-applied-text')} style={[look.text, look.bold]}>{`${couponTitleDisplay} applied`}</Text>
        </TargetView>
        {saving ? (
          <TargetText page="cart" label="save-amount-text" style={[look.small, tones.saving]}>{`₹${saving} saved!`}</TargetText>
        ) : null}
      </View>
      <Touchable
        {...testProps('coupon-remove-button')}
        accessibilityRole="button"
        hitSlop={spacing.base}
        onPress={unlessOrdering(remove)}
      >
        {isCouponRemovingLoading ? <Spinner color={ink.orange} /> : <Text style={look.link}>Remove</Text>}
      </Touchable>
    </View>
  );
}

/**
 * The memo compares both props by identity, so it saves a render only while the parent passes the
 * same coupon and the same actions object.
 */
const BestCoupon = memo(function BestCoupon({coupon, actions}: {coupon: PersonalizedCoupon; actions: CouponActions}) {
  // The saving may be missing. The row then shows 0, while applyCoupon gets undefined and leaves
  // the stored saving as it was.
  const {couponCode: code, saveAmount: saving, disabled} = coupon;
  const {applyCoupon} = useCouponChange(actions);
  const [isApplying, alone] = useBusy();
  const target = useTarget('cart', 'apply-coupon-button');
  async function apply() {
    // With 'leave', a free product that is already in the cart is neither recorded nor taken out
    // if the code is refused. One that this call adds is removed again on refusal.
    const outcome = await applyCoupon({code, coupon, saving, presentGift: 'leave'});
    if (outcome !== undefined) trackBoth('coupon_applied', appliedFromList(code, saving));
  }
  // A buy-x-get-y coupon has its own text in place of an amount. The cover is keyed by the code,
  // so another best coupon mounts a new cover instead of inheriting the state of the last one.
  return (
    <View style={[look.row, styles.line]}>
      <OfferBadge isUsable={!disabled} />
      <View style={look.fill}>
        <Text style={[look.text, look.bold]}>{code}</Text>
        <Text style={[look.small, tones.saving]}>
          {coupon.discountType === 'bxgy' ? coupon.saveText : `Save ₹${saving ?? 0} on this order!`}
        </Text>
      </View>
      <ApplyButton {...target} isUsable={!disabled} isBusy={isApplying} onPress={unlessOrdering(() => alone(apply))} />
      <RowCover key={code} place={0} />
    </View>
  );
});

/** The coupon that the cart has, else the best one that it could have. The way to the whole list is there from the start. */
export function ApplyCoupon({onAction}: BlockViewProps) {
  const page = usePageStateApi();
  // State that its handlers read, and that is not in it, has to be named beside `onAction`.
  const discount = useKept(useDiscount({onAction}), {onAction});
  const {couponTitle, couponTitleDisplay, hasCouponApplied} = discount;
  const {sections, bestCoupon} = useOffers(discount.couponsList);
  // The cart's coupon need not be in the list, for instance when its code was typed in. Nothing is
  // found then, and the saving below becomes empty.
  const listed = findCoupon(sections, (coupon) => isShownAs(coupon, couponTitleDisplay));
  // A saving of 120 becomes "120" and shows as "₹120 saved!". A buy-x-get-y coupon or an unknown
  // saving becomes an empty text, which hides the amount here and in the success message.
  const saving = listed?.discountType === 'bxgy' ? '' : String(savingOf(listed) ?? '');

  function viewAll() {
    // The flag is read at the time of the press, not at render, so a handler from an earlier
    // render still flips the current value. A flag that was never set counts as closed, and the
    // first press opens the list.
    page.getState().setPageStateVar('applyCouponModalVisible', !page.getState().applyCouponModalVisible);
    trackBoth('view_coupon_list', countCoupons(sections));
  }

  // The three rows exclude each other, and an applied coupon wins over a best offer. CouponSuccess
  // stays mounted beside them and is switched by its flag, so swapping the rows does not disturb
  // it.
  return (
    <View style={look.card}>
      <KeepsFocus>
        {hasCouponApplied && <AppliedCoupon discount={discount} saving={saving} />}
        {!hasCouponApplied && bestCoupon && <BestCoupon coupon={bestCoupon} actions={discount} />}
        {hasCouponApplied || bestCoupon ? null : (
          <Touchable
            {...testProps('apply-coupon-button')}
            accessibilityRole="button"
            onPress={unlessOrdering(viewAll)}
            style={[look.row, styles.line]}
          >
            <OfferBadge />
            <Text style={[look.text, look.bold, look.fill]}>Apply Coupon</Text>
            <Chevron size={18} color={ink.quiet} />
          </Touchable>
        )}
      </KeepsFocus>
      <DashedLine />
      <TargetButton page="cart" label="view-all-coupons-button" onPress={unlessOrdering(viewAll)} style={styles.viewAll}>
        <Text style={look.link}>View all Coupons</Text>
        <Chevron size={16} color={ink.link} />
      </TargetButton>
      <CouponSuccess
        showModel={discount.canShowSuccessMessage}
        couponTitle={couponTitle}
        couponTitleDisplay={couponTitleDisplay}
        savedAmount={saving}
        closeModal={discount.dissmissSuccessMessage}
      />
    </View>
  );
}

/**
 * All three rows share this minimum height, which limits how far the card jumps when one takes the
 * place of another.
 */
const styles = StyleSheet.create({
  line: {gap: spacing.base, minHeight: 60, padding: spacing.base},
  viewAll: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2, padding: spacing.base},
});
