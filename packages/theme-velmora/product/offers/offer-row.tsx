/*
 * Draws one coupon of the offers sheet: code and saving on top, the heading below, and a Details
 * toggle that reveals the body, the subtitle and the terms. The code's line depends on the code:
 * SAVE10 becomes "Use coupon SAVE10", while Icici200 stays as it is, since the search for the
 * bank's name ignores case. An absent or empty code gets no prefix either.
 */
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import type {PersonalizedCoupon} from '../../coupons/coupon';
import {color, font, spacing} from '../../design/tokens';
import {textsIn} from '../json-lists';
import {Terms} from './terms';

/**
 * The row keeps no state: the list above it owns isExpanded and changes it in onToggle.
 */
interface Props {
  coupon: PersonalizedCoupon;
  isExpanded: boolean;
  onToggle(): void;
}

/** A bank's offer comes with its card: there is no coupon to use. */
const headerOf = (code: string | undefined) => (!code || code.toLowerCase().includes('icici') ? code : `Use coupon ${code}`);

/**
 * The details are mounted only while the row is expanded. Terms gets whatever could be read, even
 * an empty list, so its heading appears in an expanded row whose terms are broken; the classic
 * details sheet leaves it out in that case.
 */
export function OfferRow({coupon, isExpanded, onToggle}: Props) {
  return (
    <View style={styles.row} testID={`coupon-${coupon.ID}`}>
      <View style={styles.header}>
        <Text style={styles.code}>{headerOf(coupon.couponCode)}</Text>
        <Text style={styles.saving}>{coupon.summaryDescription}</Text>
      </View>
      <Text style={styles.grey}>{coupon.descriptionHeading}</Text>
      <Touchable
        accessibilityRole="button"
        aria-expanded={isExpanded}
        hitSlop={spacing.base}
        onPress={onToggle}
        style={styles.toggle}
      >
        <Text style={styles.details}>Details</Text>
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={16} color={color.orange_text} />
      </Touchable>
      {isExpanded ? (
        <View style={styles.more}>
          <Text style={styles.body}>{coupon.descriptionBody}</Text>
          <Text style={[styles.grey, styles.small]}>{coupon.couponSubtitle}</Text>
          <Terms terms={textsIn(coupon.termsAndConditions)} />
        </View>
      ) : null}
    </View>
  );
}

/**
 * Code and saving may both shrink, so long texts wrap beside each other instead of pushing one
 * another out of the row. The toggle is aligned to the start to keep its tap area about as wide as
 * its content.
 */
const styles = StyleSheet.create({
  row: {gap: spacing.mini, padding: spacing.base, borderWidth: 1, borderRadius: 10, borderColor: color.grey1},
  header: {flexDirection: 'row', justifyContent: 'space-between', gap: spacing.base},
  code: {flexShrink: 1, fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.textInputColor},
  saving: {
    flexShrink: 1,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.small,
    color: color.text_green,
    textAlign: 'right',
  },
  grey: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.drawerTextBody},
  small: {fontSize: font.size.mini},
  toggle: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2},
  details: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.orange_text},
  more: {gap: spacing.mini, paddingTop: 10, borderTopWidth: 1, borderColor: color.grey1},
  body: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.textInputColor},
});
