/** The membership's rows on the cart page and the product page. */
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {isPlan, linesOf} from '../membership';
import {memberPercentage} from '../prices';
import {DARK, look, useIsMember, useProgrammeSettings, Wordmark} from './programme';

/**
 * What a block can carry: type picks the view, corvanaAction is for the cart row's press, and
 * specialPrice is used by the badge alone.
 */
type Props = BlockViewProps<{type?: string; corvanaAction?: Action; specialPrice?: string}>;

const DovraneOrrinelCartButton = (props: Props) => (
  <Touchable
    accessibilityRole="button"
    onPress={actionOnPressHelper({attributes: props.attributes, onAction: props.onAction, onPress: undefined})}
    style={[look.row, look.mint, styles.strip]}
  >
    <ThemeText>Add</ThemeText>
    <Wordmark />
    <ThemeText style={look.fill}>membership</ThemeText>
    <Icon name="plus" size={20} color={DARK} />
  </Touchable>
);

/**
 * Needs a member and a percentage that memberPercentage can read. The sentence prints the setting
 * itself, so '10' reads as "extra 10% off".
 */
function DovraneOrrinelButton() {
  const settings = useProgrammeSettings();
  if (!useIsMember() || memberPercentage(settings) === undefined) return null;
  return (
    <View style={[look.row, look.mint, styles.strip]}>
      <Wordmark />
      <ThemeText size="sm" style={look.shrinking}>
        {`Enjoy free shipping and extra ${settings.discountPercentageOnMembership}% off.`}
      </ThemeText>
    </View>
  );
}

/**
 * An absent or empty specialPrice hides the badge, which would otherwise read "undefined for
 * members" or start with a blank.
 */
function OrrinelBadge({specialPrice}: {specialPrice?: string}) {
  if (!useIsMember() || !specialPrice) return null;
  return (
    <View style={[look.row, look.mint, styles.badge]}>
      <ThemeText size="sm" fontFamily="bold">{`${specialPrice} for `}</ThemeText>
      <Wordmark height={20} />
      <ThemeText size="sm" fontFamily="bold">
        members
      </ThemeText>
    </View>
  );
}

/**
 * One block type serves three places, told apart by its type attribute. Whatever is neither
 * 'price-badge' nor 'cart_button', a missing type included, becomes the strip for members.
 */
export function OrrinelButton(props: Props) {
  const {type, blockItem, specialPrice} = props.attributes;
  if (type === 'price-badge') return <OrrinelBadge specialPrice={specialPrice} />;
  if (type !== 'cart_button') return <DovraneOrrinelButton />;
  // Here blockItem is the cart. One plan among its lines is enough to withdraw the offer; whether
  // the user is a member is not asked at this point.
  return linesOf(blockItem).some(isPlan) ? null : <DovraneOrrinelCartButton {...props} />;
}

/**
 * The badge's gap of 3 replaces the 6 from look.row, because later styles in the array win. Its
 * alignSelf keeps it as narrow as its content instead of stretching across the page.
 */
const styles = StyleSheet.create({
  strip: {paddingHorizontal: 12, paddingVertical: 8},
  badge: {
    alignSelf: 'flex-start',
    gap: 3,
    marginHorizontal: 12,
    marginVertical: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 4,
  },
});
