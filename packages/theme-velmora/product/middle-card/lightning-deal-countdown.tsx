/*
 * Shows a countdown to midnight for products whose tags mark a running deal. The exported
 * component decides once per set of tags whether there is a deal and when it ends; the card then
 * counts down to that fixed moment and removes itself at zero.
 */
import {memo, use, useMemo} from 'react';
import {Icon} from '#/platform/icons';
import {useCountdown} from '#/platform/time';
import {StyleSheet, Text, View} from '#/platform/views';
import {useTarget} from '../../design/campaign-target';
import {Shine} from '../../design/shine';
import {color, font, spacing} from '../../design/tokens';
import {isLightningDealNow, nextMidnight, timeToMidnight} from '../price/midnight';
import {TagsContext} from '../tags';

/**
 * Memoised without props, so the card's redraw each second leaves the icon and the moving shine
 * alone.
 */
const Name = memo(function Name() {
  return (
    <View style={styles.name}>
      <Icon name="zap" solid size={16} color={color.variant_green} />
      <Text style={styles.nameText}>Lightning Deal</Text>
      <Shine from={-5} to={125} ms={1250} pause={1000} style={styles.shine} />
    </View>
  );
});

/** Drawn anew each second, and gone with the deal. */
function Card({until}: {until: number}) {
  const target = useTarget('pdp', 'lightning-deal-container');
  const left = useCountdown(until);
  // Must stay below both hooks, since React needs them called in the same order on every draw.
  if (left === 0) return null;
  // The end less the time left is the present moment. At 13:30:05 there are 10h 29m 55s left, so
  // the helper is given 13:30:05 again and returns those parts.
  const {hours, minutes, seconds} = timeToMidnight(until - left);
  return (
    <View {...target} style={styles.card}>
      <Name />
      <View accessibilityRole="timer" style={styles.timer}>
        <Text style={styles.endsIn}>Ends in</Text>
        <Text style={styles.box}>{`${hours}h`}</Text>
        <Text style={styles.box}>{`${minutes}m`}</Text>
        <Text style={styles.box}>{`${seconds}s`}</Text>
      </View>
    </View>
  );
}

export function LightningDealCountdown() {
  const {tags} = use(TagsContext);
  // Kept while the tags stay the same. Worked out on every draw, the end would jump to the
  // following midnight once this one had passed.
  const until = useMemo(() => (isLightningDealNow(tags) ? nextMidnight() : undefined), [tags]);
  return until ? <Card until={until} /> : null;
}

/**
 * In box, digits of equal width and a minimum width of 36 keep the row from shifting as the
 * seconds change.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.small,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: color.variant_green,
    backgroundColor: color.light_green,
  },
  name: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini, overflow: 'hidden'},
  nameText: {fontFamily: font.family.lato_extra_bold, fontSize: font.size.base, color: color.dark_green},
  shine: {backgroundColor: color.light_green, opacity: 0.8},
  timer: {flexDirection: 'row', alignItems: 'center', gap: spacing.nano},
  endsIn: {marginEnd: 2, fontFamily: font.family.lato_medium, fontSize: font.size.mini, color: color.dark_green},
  box: {
    minWidth: 36,
    padding: spacing.nano,
    borderRadius: 4,
    overflow: 'hidden',
    fontFamily: font.family.lato_bold,
    fontSize: font.size.mini,
    fontVariant: ['tabular-nums'],
    color: color.dark_green,
    textAlign: 'center',
    backgroundColor: color.white,
  },
});
