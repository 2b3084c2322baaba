/** What the coupon row and the tiles of the list draw alike. */
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {look} from '../cart/look';
import {type ButtonProps, MainButton} from '../design/button';
import {spacing} from '../design/tokens';
import noOffer from './pictures/no-offer.svg';
import offer from './pictures/offer.svg';

export const tones = StyleSheet.create({
  saving: {color: '#0F7A05'},
  dark: {color: '#43494E'},
  grey: {color: '#6B6B6B'},
  reason: {color: '#C52E1F'},
});

/**
 * The box is fixed at 26 by 26, and "contain" fits a picture of other proportions into it
 * uncropped.
 */
export const Badge = ({source}: {source: typeof offer}) => <Image source={source} fit="contain" style={styles.badge} />;

export const OfferBadge = ({isUsable = true}: {isUsable?: boolean}) => <Badge source={isUsable ? offer : noOffer} />;

/**
 * The order of the props matters. A `disabled` from the caller comes after the default and wins,
 * while `style` and `titleStyle` stand after the spread and replace the caller's. The grey look
 * follows `isUsable` alone, so a button disabled for another reason keeps its usual colours.
 */
export const ApplyButton = ({isUsable, ...button}: Omit<ButtonProps, 'title'> & {isUsable: boolean}) => (
  <MainButton
    title="Apply"
    disabled={!isUsable}
    {...button}
    style={[look.button, styles.apply, !isUsable && styles.unusable]}
    titleStyle={isUsable ? undefined : [look.link, tones.grey]}
  />
);

const styles = StyleSheet.create({
  badge: {width: 26, height: 26},
  apply: {minWidth: 72, minHeight: 34, paddingHorizontal: spacing.base},
  unusable: {backgroundColor: '#E5E5E5'},
});
