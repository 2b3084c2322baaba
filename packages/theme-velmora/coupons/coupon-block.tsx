import {analytics} from '#/corvana-core/analytics/analytics';
import {StyleSheet, Text, View} from '#/platform/views';
import {look} from '../cart/look';
import {spacing} from '../design/tokens';
import {appliedFromList, type CouponActions, useCouponChange} from './changes';
import {CouponTile} from './coupon-tile';
import {type CouponSection, codeOf, isShownAs, type ListedCoupon} from './sections';

/** Places of tiles. The list keeps them, since its sections are drawn only while it is open. */
export interface SectionState {
  applying?: number;
  openTerms?: number;
}

interface SectionProps {
  item: CouponSection;
  testId: string;
  /** Of the coupon that the cart has. */
  shownCode: string;
  actions: CouponActions;
  state: SectionState | undefined;
  setState(change: SectionState): void;
}

/** One section of the coupon list. */
export function CouponBlock({item: {title, data, usingAPI}, testId, shownCode, actions, state = {}, setState}: SectionProps) {
  const {applyCoupon} = useCouponChange(actions);
  const {applying, openTerms} = state;

  async function apply(coupon: ListedCoupon, place: number) {
    const code = codeOf(coupon);
    const saving = usingAPI ? coupon.saveAmount : coupon.calculatedSavingsValue;
    setState({applying: place});
    const outcome = await applyCoupon({code, coupon, saving, presentGift: 'record'});
    if (outcome !== undefined) analytics.track('coupon_applied', appliedFromList(code, saving));
    setState({applying: undefined});
  }

  return (
    <View>
      {title ? (
        <Text accessibilityRole="header" style={[look.title, styles.title]}>
          {title}
        </Text>
      ) : null}
      {data.map((coupon, place) => (
        <CouponTile
          key={codeOf(coupon)}
          coupon={coupon}
          usingAPI={usingAPI}
          testId={testId}
          isApplied={isShownAs(coupon, shownCode)}
          applying={applying === undefined ? undefined : applying === place ? 'this' : 'other'}
          onApply={() => apply(coupon, place)}
          areTermsOpen={openTerms === place}
          toggleTerms={() => setState({openTerms: openTerms === place ? undefined : place})}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({title: {marginTop: spacing.nano, marginBottom: spacing.base}});
