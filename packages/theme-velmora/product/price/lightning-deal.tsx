/*
 * Draws the two parts of a lightning deal's header, a fixed badge and a timer that counts down to
 * midnight. The timer is a component of its own because its hook sets state each second: this way
 * three short texts are drawn again and the prices around them are not.
 */
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {Shine} from '../../design/shine';
import {color, font, spacing} from '../../design/tokens';
import {useMidnightCountdown} from './midnight';

export function LightningDealBadge() {
  return (
    <View style={styles.badge}>
      <Icon name="zap" solid size={13} color={color.yellow_shipped} />
      <Text style={styles.badgeText}>Lightning Deal</Text>
      <Shine />
    </View>
  );
}

export function LightningDealTimer({isLightningDeal}: {isLightningDeal?: boolean}) {
  // The hook keeps the flag from the first drawing in state, so turning it on later does not start
  // the clock. Without it the texts stay at 0h, 0m and 0s.
  const {hours, minutes, seconds} = useMidnightCountdown(Boolean(isLightningDeal));
  return (
    <View accessibilityRole="timer" style={styles.timer}>
      <Text style={styles.time}>{`${hours}h`}</Text>
      <Text style={styles.time}>{`${minutes}m`}</Text>
      <Text style={styles.time}>{`${seconds}s`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 24,
    paddingHorizontal: 6,
    paddingVertical: 4,
    marginBottom: spacing.mini,
    borderTopStartRadius: 10,
    borderBottomEndRadius: 10,
    overflow: 'hidden',
    backgroundColor: '#027702',
  },
  badgeText: {marginStart: 6, fontFamily: font.family.lato_bold, fontSize: font.size.mini, lineHeight: 14.4, color: color.white},
  timer: {flexDirection: 'row', justifyContent: 'space-between', marginEnd: 12},
  time: {
    marginStart: 4,
    fontFamily: font.family.lato_medium,
    fontSize: font.size.mini,
    fontVariant: ['tabular-nums'],
    color: color.black,
  },
});
