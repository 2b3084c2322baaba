/** Green for a gift that the cart has earned, purple for one that it has not. */
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {TargetView} from '../design/campaign-target';
import {face, mostIn} from '../design/face';
import {color as colours, font, spacing} from '../design/tokens';

/**
 * A gift may also have no colour; the pieces that allow this fall back to the look "none", while
 * Tag insists on one of the two.
 */
type GiftColor = 'green' | 'purple';

/**
 * "none" has no icon, black ink, and a grey fill on the purple track. The tracks end in the alpha
 * 33, which is about 20 % opacity, so the fill stands out on them.
 */
const LOOKS = {
  green: {icon: 'unlock', ink: '#307F00', track: '#02770233', fill: '#307F00'},
  purple: {icon: 'lock', ink: '#6C00B7', track: '#6C00B733', fill: '#6C01B6'},
  none: {icon: undefined, ink: '#000000', track: '#6C00B733', fill: '#757270'},
};

/**
 * The strip's second colour is where its gradient ends and is also the colour of the tail, so the
 * two meet without a seam. The corner colours the fold.
 */
export const RIBBONS = {
  green: {strip: ['#61DE8B', '#28AA53'], corner: '#027702'},
  purple: {strip: ['#D393FF', '#7801C9'], corner: '#7603B4'},
};

/**
 * Without a colour the icon is left out and the text starts at the edge. Only the text may shrink,
 * so a long one is cut to a single line and the icon keeps its size.
 */
export function HeadingWithIcon({color, text, index}: {color?: GiftColor; text?: string; index: number}) {
  const {icon, ink} = LOOKS[color ?? 'none'];
  return (
    <TargetView page="cart" label={`ipa-heading-${index}`} style={styles.heading}>
      {icon ? <Icon name={icon} size={14} color={ink} /> : null}
      <Text numberOfLines={1} style={[styles.headingText, {color: ink}]}>
        {text}
      </Text>
    </TargetView>
  );
}

export function ProgressBar({color, percentage, index}: {color?: GiftColor; percentage: number; index: number}) {
  const {track, fill} = LOOKS[color ?? 'none'];
  // Anything that is not a number counts as 0, and the rest is kept within 0 and 100: 140 gives
  // 100, -5 gives 0. The same share sets the width and the value told to screen readers, so they
  // cannot differ.
  const share = Math.min(100, Math.max(0, Number(percentage) || 0));
  return (
    <TargetView
      page="cart"
      label={`ipa-progress-bar-${index}`}
      accessibilityRole="progressbar"
      accessibilityLabel="Way to the gift"
      aria-valuenow={share}
      style={[styles.bar, {backgroundColor: track}]}
    >
      <View style={[styles.bar, {width: `${share}%`, backgroundColor: fill}]} />
    </TargetView>
  );
}

/** The fold by which the ribbon seems to come from behind the picture. */
function BadgeQuarterCircle({color = 'green'}: {color?: GiftColor}) {
  // Only the bottom start corner is rounded. It follows the ribbon in the column and so hangs just
  // below the ribbon's start edge.
  return <View style={[styles.fold, {backgroundColor: RIBBONS[color].corner}]} />;
}

/**
 * The tag stands 4 outside its parent's start edge, so a parent that clips its overflow would cut
 * off that part together with the fold.
 */
export function Tag({text, color}: {text: string; color: GiftColor}) {
  const {strip} = RIBBONS[color];
  return (
    <View style={styles.tag}>
      <View style={styles.ribbon}>
        <Gradient colors={strip} from={[0, 0.5]} to={[1, 0.5]} style={styles.strip}>
          <Icon name="gift" size={9} color={colours.white} />
          <Text numberOfLines={1} maxFontSizeMultiplier={mostIn(TAG_HEIGHT, styles.tagText.fontSize)} style={styles.tagText}>
            {text}
          </Text>
        </Gradient>
        <View style={[styles.tail, {borderTopColor: strip[1], borderBottomColor: strip[1]}]} />
      </View>
      <BadgeQuarterCircle color={color} />
    </View>
  );
}

/**
 * The tail is an empty box made of borders: 8 above and 8 below add up to this height, and the
 * transparent end border cuts the notch. Change them together. The limit on the text's font
 * scaling is also reckoned from it.
 */
const TAG_HEIGHT = 16;

const styles = StyleSheet.create({
  heading: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  headingText: {...face('bold', 'small'), flexShrink: 1},
  bar: {height: 4, borderRadius: 2},
  tag: {position: 'absolute', top: 5, start: -4},
  ribbon: {flexDirection: 'row'},
  strip: {flexDirection: 'row', alignItems: 'center', gap: 3, height: TAG_HEIGHT, paddingHorizontal: 4, borderTopStartRadius: 3},
  tagText: {fontFamily: font.family.gotham_bold, fontSize: 9, color: colours.white},
  tail: {borderTopWidth: 8, borderBottomWidth: 8, borderEndWidth: 6, borderEndColor: 'transparent'},
  fold: {width: 3, height: 4, borderBottomStartRadius: 3},
});
