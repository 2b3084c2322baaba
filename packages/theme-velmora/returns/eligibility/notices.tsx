/** What the return pages say about whether, and until when, an item can go back. A day that is unknown is not spoken of. */
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {OrderStatusColors} from '../../orders/model/colors';
import {ink, look} from '../../orders/parts/look';
import {openReturnPolicy} from '../../shell/ways';
import {form} from '../parts/look';
import {TextButton, TextLink} from '../parts/texts';
import {openPolicy} from '../ways';

/**
 * The date is put into the sentences as it comes, so it must already be in the form the shopper
 * should read.
 */
type Till = {date: string | undefined};

const CHECK_POLICY = 'Check return policy';

export const PolicyLink = () => <TextLink title={CHECK_POLICY} onPress={openReturnPolicy} />;

export const NonReturnableMark = ({title}: {title: string}) => (
  <View style={look.row}>
    <Icon name="alert-circle" size={16} color={color.dark_red} />
    <Text style={face('bold', 'small', color.dark_red)}>{title}</Text>
  </View>
);

/**
 * Without a date the sentence goes but the policy link stays, so the panel isn't empty.
 */
export const ReturnEligiblityV2 = ({date}: Till) => (
  <Text style={[form.paragraph, styles.panel, styles.eligible]}>
    {date ? `Return eligibility till ${date}. ` : null}
    <PolicyLink />
  </Text>
);

/**
 * The press handler sits on the outer text, so a tap anywhere in the sentence opens the policy.
 * The link inside has no handler of its own and only marks the words.
 */
export const NonReturnableItemPolicyBanner = () => (
  <View style={[styles.panel, styles.exception]}>
    <NonReturnableMark title="Non - returnable items policy" />
    <Text accessibilityRole="link" onPress={openReturnPolicy} style={form.paragraph}>
      This item is non-returnable, but in rare cases with valid proof, returns may be accepted. <TextLink title={CHECK_POLICY} />
    </Text>
  </View>
);

/**
 * Without a date the text element stays in the row with no words, and the button remains. This
 * button goes through openPolicy, unlike the links above, which use openReturnPolicy.
 */
export const ReturnEligibility = ({date}: Till) => (
  <View style={[form.section, look.row]}>
    <Text style={[face('medium', 'small', ink.quiet), look.fill]}>{date ? `Eligible For Return Till ${date}` : null}</Text>
    <TextButton title="VIEW POLICY" onPress={openPolicy} />
  </View>
);

/**
 * Takes its spacing from the page section and not from the rounded panel, but shares the exception
 * colours with the banner above.
 */
export const NonReturnableItems = () => (
  <View style={[form.section, styles.exception]}>
    <NonReturnableMark title="Non - returnable items below" />
    <Text style={form.paragraph}>
      You can request a refund in exceptional cases by providing proof of the issue. We may or may not arrange a pickup for the
      item(s).
    </Text>
  </View>
);

/**
 * Renders nothing at all without a date, as this line has no link to keep. It doesn't check the
 * item itself: the caller must show it only for items that can be returned.
 */
export const ValidForReturn = ({date}: Till) =>
  date ? (
    <View style={look.row}>
      <Icon name="rotate-ccw" size={14} color={color.text_green} />
      <Text style={[look.small, look.fill]}>Item is valid for return till {date}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  panel: {overflow: 'hidden', padding: spacing.base, borderRadius: 10},
  eligible: {backgroundColor: ink.ground},
  exception: {gap: spacing.mini, backgroundColor: OrderStatusColors.Orange_100},
});
