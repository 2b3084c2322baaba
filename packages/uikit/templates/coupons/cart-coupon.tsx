/*
 * Draws the cart's coupon box as one of three rows: the applied code, a field to enter one, or an
 * offer that opens the field. `useCouponBox` holds the state and makes the cart changes;
 * `CouponRow` only picks the row and wires its buttons. `SwapCover` is told which of the three is
 * showing, so that it can react when one row replaces another.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {t} from '#/corvana-screens/texts/translations';
import {SwapCover} from '#/platform/overlays/cover';
import {View} from '#/platform/views';
import type {CustomStyleOverrides} from '../../buttons/button';
import {CorvanaText} from '../../primitives/corvana-text';
import {InputRow, NoticeRow} from './code-box';
import {type BoxProps, type CouponBoxAttributes, useCouponBox} from './use-coupon-box';

interface Attributes extends CouponBoxAttributes {
  multipleCoupons?: boolean;
  autoFocus?: boolean;
  /**
   * The `success_` slots style the applied row; the plain ones style the offer. The entry row
   * takes none of them.
   */
  __corvanaCustomStyles?: CustomStyleOverrides<
    | 'container'
    | 'icon'
    | 'text'
    | 'ctaText'
    | `success_${'container' | 'icon' | 'couponText' | 'discountText' | 'removeCtaText'}`
  >;
}

/** Takes a discount code, and shows the one that the page's cart carries. */
export function CartCoupon(props: BoxProps<Attributes>) {
  const box = useCouponBox(props);
  return (
    <View>
      <CouponRow attributes={props.attributes} box={box} />
      {/* "Remove" comes to the place of "Apply". */}
      <SwapCover control={Boolean(box.discountCodeApplication?.applicable) || (box.input && 'field')} />
    </View>
  );
}

/**
 * The order of the tests matters: an applicable code wins over the entry field, because
 * `box.input` can still be true while a code is applied. If it is, the field comes back after the
 * removal; otherwise the offer does.
 */
function CouponRow({attributes, box}: {attributes: Attributes; box: ReturnType<typeof useCouponBox>}) {
  const {multipleCoupons, autoFocus, __corvanaCustomStyles: slots = {}} = attributes;
  const {applicable, code = '', value} = box.discountCodeApplication ?? {};

  // Without a code there is nothing to name in the removal, so `onPress` is left out and the row
  // gets no button. The percentage line is hidden for a discount that has none; with 10 it ends in
  // "10 %".
  if (applicable) {
    return (
      <NoticeRow
        isApplied
        icon="gift"
        button="Remove"
        isBusy={box.isBusy}
        onPress={code ? box.remove : undefined}
        slots={{container: slots.success_container, icon: slots.success_icon, button: slots.success_removeCtaText}}
      >
        <CorvanaText category="pageSubHeading" style={slots.success_couponText}>
          {`${t('Coupon applied')} ${code && applyFilters('corvana-coupon-title-display', code.toUpperCase())}`}
        </CorvanaText>
        <CorvanaText category="highlighter1" status="success" hideText={!value?.percentage} style={slots.success_discountText}>
          {`${t('Coupon saving')} ${value?.percentage} %`}
        </CorvanaText>
      </NoticeRow>
    );
  }
  if (box.input) {
    return (
      <InputRow
        value={box.coupon}
        onChangeText={box.setCoupon}
        autoFocus={Boolean(autoFocus)}
        autoCapitalize="none"
        isApplied={box.isMarked}
        isBusy={box.isBusy}
        onApply={() => box.apply(box.coupon)}
      />
    );
  }
  // The offer's button style is called `ctaText` outside, so it is renamed to the `button` slot
  // that `NoticeRow` reads.
  return (
    <NoticeRow
      icon="percent"
      button={multipleCoupons ? 'View Coupons' : 'Apply Coupon'}
      onPress={() => box.setInput(true)}
      slots={{...slots, button: slots.ctaText}}
    >
      <CorvanaText category="actionTitle" style={slots.text}>
        {multipleCoupons ? 'View Coupons' : 'Got a coupon?'}
      </CorvanaText>
    </NoticeRow>
  );
}
