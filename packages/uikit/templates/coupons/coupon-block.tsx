/*
 * Draws a coupon as a tinted card: its code and an "Apply" button on top, then the discount, the
 * description and the spending limits, and a foot for expiry and free shipping. It keeps no state
 * and works from the attributes alone. The button's press goes to `actionOnPressHelper` with the
 * untouched props, so the formatting done here affects only what is shown and read aloud.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {textOf} from '#/corvana-screens/core-blocks/attributes';
import {t} from '#/corvana-screens/texts/translations';
import type {PressableBlockProps} from '#/corvana-ui/atoms/presses';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {Glyph} from '../../primitives/glyph';
import {WhiteBox} from '../../primitives/white-box';
import {useCvThemeState} from '../../theme/theme-provider';

/**
 * Amounts may be numbers or text. They are put into the sentences as they come, with no currency
 * or rounding added here.
 */
interface Attributes
  extends Partial<Record<'couponCode' | 'amount' | 'description' | 'min_amount' | 'max_amount', string | number>> {
  /**
   * An object with the date inside; the date is printed as given, without parsing.
   */
  expiry_date?: {date?: string};
  free_shipping?: unknown;
}

/** One card of a list of coupons. */
export function CouponBlock(props: PressableBlockProps<Attributes>) {
  const {couponCode, amount, description, min_amount, max_amount, expiry_date, free_shipping} = props.attributes;
  const {primary} = useCvThemeState().color;
  // Upper case is for display: 'save10' is shown as 'SAVE10', while `props.attributes.couponCode`
  // keeps its spelling. A missing code becomes '', so the label of the button never says
  // "undefined".
  const code = textOf(couponCode)?.toUpperCase() ?? '';
  // The sentences are built even when their value is missing, so each `hideText` must test the
  // same value that its sentence uses, or "Get undefined discount" would appear. A numeric 0 hides
  // its line too, whereas the text '0' does not. The background's 0F is an opacity of 15 out of
  // 255, about 6%, and the chip's 1b is 27, about 11%; both need a six-digit hex colour from the
  // theme.
  return (
    <WhiteBox style={styles.card}>
      <View style={[arrange.padded, arrange.lines, {backgroundColor: `${primary}0F`}]}>
        <View style={arrange.spread}>
          <View style={[arrange.row, styles.chip, {backgroundColor: `${primary}1b`}]}>
            <Glyph name="tag" status="primary" />
            <CorvanaText category="h1Heading" status="primary" style={arrange.shrink}>
              {code}
            </CorvanaText>
          </View>
          <Button link status="primary" accessibilityLabel={`${t('Apply')} ${code}`} onPress={actionOnPressHelper(props)}>
            Apply
          </Button>
        </View>
        <CorvanaText category="bodyParagraphBold" hideText={!amount}>{`${t('Get')} ${amount} ${t('discount')}`}</CorvanaText>
        <CorvanaText status="demiDark" hideText={!description}>
          {description}
        </CorvanaText>
        <CorvanaText
          category="bodySubText"
          status="demiDark"
          hideText={!min_amount}
        >{`${t('Minimum Spend')} ${min_amount}`}</CorvanaText>
        <CorvanaText
          category="bodySubText"
          status="demiDark"
          hideText={!max_amount}
        >{`${t('Maximum Discount')} ${max_amount}`}</CorvanaText>
        {expiry_date || free_shipping ? (
          <View style={[arrange.spread, styles.foot]}>
            <CorvanaText category="bodySubText" status="demiDark" hideText={!expiry_date}>
              {`${t('Valid until')} ${expiry_date?.date ?? ''}`}
            </CorvanaText>
            {free_shipping ? (
              <View style={arrange.row}>
                <Glyph name="truck" size={14} status="success" />
                <CorvanaText category="bodySubText" status="success">
                  Free Shipping
                </CorvanaText>
              </View>
            ) : null}
          </View>
        ) : null}
      </View>
    </WhiteBox>
  );
}

/**
 * `flexShrink` on the chip lets a long code give way, so that "Apply" keeps its room in the row.
 * The foot's top border sets it apart from the lines above and appears only when the foot is
 * drawn.
 */
const styles = StyleSheet.create({
  card: {marginHorizontal: spacing.base, marginVertical: spacing.mini, borderRadius: spacing.small, overflow: 'hidden'},
  chip: {
    flexShrink: 1,
    marginBottom: spacing.nano,
    paddingVertical: spacing.nano,
    paddingHorizontal: spacing.small,
    borderRadius: spacing.nano,
  },
  foot: {marginTop: spacing.nano, paddingTop: spacing.small, borderTopWidth: 1, borderColor: color.light},
});
