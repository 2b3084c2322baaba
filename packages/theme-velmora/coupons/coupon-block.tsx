/*
 * Draws one titled section of coupons and applies the one that is tapped. Its state lives with the
 * parent: the section reports partial changes through setState and gets the merged result back as
 * a prop. The code of a coupon identifies its tile throughout, as key, as the one being applied
 * and as the one with open terms.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {StyleSheet, Text, View} from '#/platform/views';
import {look} from '../cart/look';
import {spacing} from '../design/tokens';
import {appliedFromList, type CouponActions, useCouponChange} from './changes';
import {CouponTile} from './coupon-tile';
import {type CouponSection, codeOf, isShownAs, type ListedCoupon} from './sections';

/** Codes of tiles. The list keeps them, since its sections are drawn only while it is open. */
export interface SectionState {
  applying?: string;
  openTerms?: string;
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

  async function apply(coupon: ListedCoupon) {
    const code = codeOf(coupon);
    // The two kinds of section keep the saving in different fields.
    const saving = usingAPI ? coupon.saveAmount : coupon.calculatedSavingsValue;
    setState({applying: code});
    // With 'record', a product that is already in the cart is noted as the coupon's, and that new
    // note is dropped again unless the code is accepted and the product is free.
    const outcome = await applyCoupon({code, coupon, saving, presentGift: 'record'});
    if (outcome !== undefined) analytics.track('coupon_applied', appliedFromList(code, saving));
    // A failed step gives undefined instead of throwing, so the tiles are released after a failure
    // too.
    setState({applying: undefined});
  }

  return (
    <View>
      {title ? (
        <Text accessibilityRole="header" style={[look.title, styles.title]}>
          {title}
        </Text>
      ) : null}
      {data.map((coupon, place) => {
        // While "A" is being applied, tile A gets 'this' and its neighbours get 'other', which
        // blocks their buttons. Opening the terms of one tile closes those of another, as only one
        // code is held.
        const code = codeOf(coupon);
        return (
          <CouponTile
            key={code}
            coupon={coupon}
            usingAPI={usingAPI}
            place={place}
            testId={testId}
            isApplied={isShownAs(coupon, shownCode)}
            applying={applying === undefined ? undefined : applying === code ? 'this' : 'other'}
            onApply={() => apply(coupon)}
            areTermsOpen={openTerms === code}
            toggleTerms={() => setState({openTerms: openTerms === code ? undefined : code})}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({title: {marginTop: spacing.nano, marginBottom: spacing.base}});
