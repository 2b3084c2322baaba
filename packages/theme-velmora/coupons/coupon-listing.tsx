/*
 * Shows the full-screen list of coupons, with a field for typing a code above it. A page variable
 * opens and closes it, so other parts of the page can do so without a reference to this component.
 * The discount state, the typed code and the state of the sections are held here, outside the
 * modal, and passed down to the field and the sections.
 */
import {useState} from 'react';
import {useDiscount} from '#/commerce/coupons/use-discount';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Modal} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ink, look} from '../cart/look';
import {color, spacing} from '../design/tokens';
import {CodeEntry, useTypedCode} from './code-entry';
import {CouponBlock, type SectionState} from './coupon-block';
import {useOffers} from './offers';

const NoCoupons = () => (
  <View style={styles.empty}>
    <Icon name="tag" size={64} color={color.grey_border} />
    <Text style={look.text}>No coupons available at the moment</Text>
  </View>
);

/** All coupons for the cart, and a field for a code. It lives with the cart's page, so that it is ready when it opens. */
export function CouponListing({onAction}: BlockViewProps) {
  const page = usePageStateApi();
  // A variable that has not been set yet counts as closed.
  const isVisible = usePageState((state) => Boolean(state.applyCouponModalVisible));
  const discount = useDiscount({onAction});
  const {sections} = useOffers(discount.couponsList);
  // Called here and not inside the modal, so that a half-typed code outlives closing the list.
  const entry = useTypedCode(sections, discount);
  // Keyed by the section's position. A position without an entry gives undefined, which
  // CouponBlock takes as an empty state.
  const [states, setStates] = useState<Record<number, SectionState>>({});
  const {top, bottom} = useSafeAreaInsets();
  // Closing only lowers the flag; a coupon change that is already running goes on.
  const onCancelCoupon = () => page.getState().setPageStateVar('applyCouponModalVisible', false);

  // A section's change is merged into its latest entry: with {openTerms: 'A'} held, {applying:
  // 'B'} leaves the terms of A open. The field shows its spinner for its own submit and also while
  // the discount reports a coupon being applied, since that prop comes after the spread and
  // overrides it.
  return (
    <Modal visible={isVisible} onClose={onCancelCoupon} place="full" motion="slide">
      <View style={styles.screen}>
        <View style={[look.row, styles.header, {paddingTop: top}]}>
          <Touchable
            testID="close-coupon"
            accessibilityRole="button"
            accessibilityLabel="Close"
            onPress={onCancelCoupon}
            style={styles.close}
          >
            <Icon name="x" size={22} color={ink.text} />
          </Touchable>
          <Text accessibilityRole="header" style={[look.title, styles.title]}>
            Coupons
          </Text>
        </View>
        <CodeEntry {...entry} isApplying={entry.isApplying || discount.isCouponApplyingLoading} />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.list, {paddingBottom: bottom}]}>
          {sections.map((section, place) => (
            <CouponBlock
              key={section.title ?? ''}
              item={section}
              testId={`coupon-item-${place}`}
              shownCode={discount.couponTitleDisplay}
              actions={discount}
              state={states[place]}
              setState={(change) => setStates((all) => ({...all, [place]: {...all[place], ...change}}))}
            />
          ))}
          {sections.length === 0 && <NoCoupons />}
        </ScrollView>
      </View>
    </Modal>
  );
}

/**
 * The top inset is added as padding to the header itself, so its white background fills that space
 * too.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.light_grey},
  header: {gap: 0, borderBottomWidth: 1, borderBottomColor: ink.line, backgroundColor: color.white},
  close: {padding: spacing.md},
  title: {fontSize: 18},
  list: {paddingHorizontal: spacing.md},
  empty: {alignItems: 'center', gap: spacing.md, paddingTop: spacing.xxxl},
});
