/*
 * Draws the small band at a card's top that names the coupon, the gift or the special price.
 * Ribbon goes through the cases in order, with a coupon's product first and ordinary lines getting
 * nothing, and a setting then chooses between a gradient band and a pale tag. HEIGHT and MOST are
 * declared below the views that use them, which works because they are read only when something is
 * drawn.
 */
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {mostIn} from '../../design/face';
import {color, spacing} from '../../design/tokens';
import {getSettings} from '../../settings/settings';
import {ink, look} from '../look';
import type {LineKind} from './line-kind';

/**
 * The second colour also fills the notch, so the slanted end continues the gradient without a
 * seam.
 */
const PURPLE = ['#8B4FD8', '#5B2A9D'];
const GREEN = ['#28AA53', '#0F7A05'];

/** Up to so many characters, that wide. */
const TAG_WIDTHS = [
  [0, 95],
  [10, 100],
  [13, 120],
  [17, 140],
  [25, 175],
] as const;

/**
 * Takes the first row that is long enough, so the rows must stay in rising order. A label of 8
 * characters gets 100, one of 18 gets 175, one of 26 falls through to 210, and no label gets 95.
 */
const tagWidth = (label = '') => TAG_WIDTHS.find(([length]) => label.length <= length)?.[1] ?? 210;

/**
 * The notch is an empty view made of borders: a coloured top one meets a transparent end one,
 * which cuts the band's end at a slant.
 */
function GradientRibbon({colors, icon, text}: {colors: string[]; icon: string; text: string}) {
  return (
    <View style={styles.place}>
      <Gradient colors={colors} from={[0, 0]} to={[1, 0]} style={styles.band}>
        <Icon name={icon} size={12} color={color.white} />
        <Text numberOfLines={1} maxFontSizeMultiplier={MOST} style={[look.small, look.bold, look.white, styles.text]}>
          {text}
        </Text>
      </Gradient>
      <View style={[styles.notch, {borderTopColor: colors[1]}]} />
    </View>
  );
}

function PaleTag({text, width, isBold}: {text: string; width: number; isBold?: boolean}) {
  return (
    <View style={[styles.place, styles.band, styles.pale, {width}]}>
      <Icon name="gift" size={12} color={ink.green} />
      <Text numberOfLines={1} maxFontSizeMultiplier={MOST} style={[look.small, look.green, styles.text, isBold && look.bold]}>
        {text}
      </Text>
    </View>
  );
}

/** Says why a line is free or cheap. */
export function Ribbon({kind: {isBxgy, readsAsFree, isGiftTagged, surpriseLabel}, banner}: {kind: LineKind; banner: string}) {
  // Tested before the price, so a coupon's product shows its banner even when it costs nothing.
  if (isBxgy) return <GradientRibbon colors={PURPLE} icon="tag" text={banner} />;
  if (!readsAsFree && !isGiftTagged) return null;
  // A surprise label makes a line read as free by itself. "Special price" is therefore left for
  // gift-tagged lines above one rupee that have no label.
  const text = readsAsFree ? (surpriseLabel ?? 'Free gift') : 'Special price';
  if (isLooselyTrue(getSettings().showNewIPAWidget)) return <GradientRibbon colors={GREEN} icon="gift" text={text} />;
  return <PaleTag text={text} width={readsAsFree ? tagWidth(surpriseLabel) : 120} isBold={Boolean(surpriseLabel)} />;
}

const HEIGHT = 22;
/**
 * The band has a fixed height, so the enlarging of its text has to be capped to what fits in it.
 */
const MOST = mostIn(HEIGHT, look.small.fontSize);

/**
 * The negative start margin undoes the card's padding, so the band begins at the card's edge, and
 * `paddingStart` moves its icon and text back in by the same amount.
 */
const styles = StyleSheet.create({
  place: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    maxWidth: '90%',
    marginStart: -spacing.base,
    marginBottom: spacing.small,
  },
  band: {
    flexDirection: 'row',
    flexShrink: 1,
    alignItems: 'center',
    gap: spacing.mini,
    height: HEIGHT,
    paddingStart: spacing.base,
  },
  text: {flexShrink: 1, paddingEnd: spacing.nano},
  notch: {borderTopWidth: HEIGHT, borderEndWidth: 10, borderEndColor: 'transparent'},
  pale: {borderTopEndRadius: HEIGHT / 2, borderBottomEndRadius: HEIGHT / 2, backgroundColor: color.light_green},
});
