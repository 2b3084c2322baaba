/*
 * Draws one coupon of the list: its code, what it saves or why it cannot be used, a description
 * and terms that fold out. It keeps no state itself; the section says whether the coupon is
 * applied, being applied or has its terms open, and taps go back through callbacks. Whether the
 * coupon is usable is worked out once and then sets the colours, the wording and the button.
 */
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {RowCover} from '#/platform/overlays/cover';
import {StyleSheet, Text, Touchable, testProps, View} from '#/platform/views';
import {DashedLine} from '../cart/dashed-line';
import {ink, look} from '../cart/look';
import {spacing} from '../design/tokens';
import {textsIn} from '../product/json-lists';
import {ApplyButton, OfferBadge, tones} from './parts';
import doubleCheck from './pictures/double-check.svg';
import {saveLine} from './save-line';
import {codeOf, isUsable, type ListedCoupon} from './sections';

interface TileProps {
  coupon: ListedCoupon;
  /**
   * Says which kind of section the coupon is from. The two kinds keep their description in
   * different fields, and the checks for use and saving depend on it too.
   */
  usingAPI: boolean;
  place: number;
  testId: string;
  isApplied: boolean;
  /** This coupon is being applied, or another one of its section. */
  applying?: 'this' | 'other';
  onApply(): void;
  areTermsOpen: boolean;
  toggleTerms(): void;
}

/**
 * Repeated terms are dropped through a Set, because each text is also the key of its row and keys
 * must not repeat.
 */
function Terms({coupon, usable}: {coupon: ListedCoupon; usable: boolean}) {
  const text = [look.small, usable ? tones.dark : tones.grey];
  return (
    <View style={styles.terms}>
      <Text style={[text, look.bold]}>Terms & Conditions</Text>
      {[...new Set(textsIn(coupon.termsAndConditions))].map((term) => (
        <View key={term} style={styles.term}>
          <Text style={text}>•</Text>
          <Text style={[text, look.fill]}>{term}</Text>
        </View>
      ))}
    </View>
  );
}

export function CouponTile({coupon, usingAPI, place, testId, isApplied, applying, ...props}: TileProps) {
  const {onApply, areTermsOpen, toggleTerms} = props;
  // Needed before the line below, as the saving text depends on it.
  const usable = isUsable(coupon, usingAPI);
  // The line comes in three parts so that the middle one can be bold. An empty first part hides
  // the whole line, so text in the other two alone would not show.
  const [before, amount, after] = saveLine(coupon, usable, usingAPI);
  // The "Applied" mark gives way to the button while any coupon of the section is being applied,
  // since that may replace this one. The button is then blocked for 'this' and 'other' alike but
  // looks busy only for 'this'. "Read more" depends on the terms being defined, not on there being
  // text in them.
  return (
    <View {...testProps(testId)} style={[look.card, styles.tile]}>
      <View style={[look.row, styles.top]}>
        <OfferBadge isUsable={usable} />
        <View style={look.fill}>
          <View style={styles.codeBox}>
            <Text {...testProps(`${testId}-coupon`)} style={[look.text, look.bold, usable ? tones.dark : styles.paleCode]}>
              {codeOf(coupon)}
            </Text>
          </View>
        </View>
        {isApplied && !applying ? (
          <>
            <Image source={doubleCheck} fit="contain" style={styles.check} />
            <Text style={[look.link, tones.saving]}>Applied</Text>
          </>
        ) : (
          <ApplyButton
            {...testProps(`${testId}-apply`)}
            isUsable={usable}
            isBusy={applying === 'this'}
            disabled={!usable || Boolean(applying)}
            onPress={onApply}
          />
        )}
      </View>
      <View style={styles.body}>
        {before ? (
          <Text style={[look.text, usable ? tones.saving : tones.reason]}>
            {before}
            <Text style={look.bold}>{amount}</Text>
            {after}
          </Text>
        ) : null}
        <DashedLine />
        <Text {...testProps(`${testId}-description`)} numberOfLines={3} style={[look.text, usable ? tones.dark : tones.grey]}>
          {usingAPI ? coupon.descriptionHeading : coupon.description}
        </Text>
        {coupon.termsAndConditions !== undefined && (
          <Touchable
            accessibilityRole="button"
            aria-expanded={areTermsOpen}
            hitSlop={spacing.small}
            onPress={toggleTerms}
            style={styles.more}
          >
            <Text style={[look.small, look.bold]}>{areTermsOpen ? 'Read less' : 'Read more'}</Text>
            <Icon name={areTermsOpen ? 'chevron-up' : 'chevron-down'} size={14} color={ink.quiet} />
          </Touchable>
        )}
      </View>
      {areTermsOpen && <Terms coupon={coupon} usable={usable} />}
      <RowCover place={place} />
    </View>
  );
}

/**
 * Body and terms share this indent, so their texts line up under each other.
 */
const INDENT = 46;

/**
 * The tile's margins come after the card's own in the style list and so replace them. Hidden
 * overflow clips the terms' background and the cover to the card.
 */
const styles = StyleSheet.create({
  tile: {marginTop: 0, marginBottom: spacing.base, overflow: 'hidden'},
  top: {minHeight: 54, paddingHorizontal: spacing.base, paddingTop: spacing.nano},
  codeBox: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    paddingVertical: spacing.nano,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#A8ADB0',
    borderRadius: 6,
  },
  paleCode: {color: '#676C70'},
  check: {width: 18, height: 18},
  body: {gap: spacing.small, paddingStart: INDENT, paddingEnd: spacing.base, paddingBottom: spacing.base},
  more: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2},
  terms: {gap: spacing.mini, padding: spacing.base, paddingStart: INDENT, backgroundColor: '#F8F8F8'},
  term: {flexDirection: 'row', gap: spacing.mini},
});
