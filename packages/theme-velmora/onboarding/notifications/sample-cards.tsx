/*
 * Plays four sample reminders that rise into a column one after the other. `SampleCards` places
 * the column and gives each card its number; `Card` turns that number into a delay and a resting
 * place, and `Moving` plays the resulting tracks once.
 */
import type {ReactNode} from 'react';
import {useWindowSize} from '#/platform/device';
import {Icon, type IconProps} from '#/platform/icons';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../colors';
import {Moving} from '../parts/moving';
import syringe from '../pictures/syringe.svg';

/**
 * Milliseconds that a card takes to rise, and also the distance in time between the starts of two
 * cards.
 */
const RISE = 1300;

const Bold = ({words}: {words: string}) => <Text style={styles.bold}>{words}</Text>;

/**
 * `place` counts from 0 without gaps, since both the delay and the offset from the top are
 * multiples of it. With 90 between the tops and a least height of 76, cards of one size are 14
 * apart; a card that grows beyond 90 would reach under the next.
 */
function Card({place, icon, title, children}: {place: number; icon: IconProps['name']; title: string; children: ReactNode}) {
  // The sizes count at mount only, as `Moving` keeps the track of its first render.
  const {width, height} = useWindowSize();
  // Card 2 waits 2 × 1300 = 2600 ms and arrives at 3900 ms, just when card 3 sets out. Its width
  // starts 1000 ms later than its rise, at 3600 ms, and so is still shrinking while the next card
  // comes up.
  const step = (to: number, later = 0) => ({to, ms: RISE, after: RISE * place + later, slowsDown: true});
  return (
    <Moving
      y={[0.9 * height, step(0)]}
      opacity={[0, step(1)]}
      width={[0.9 * width, step(0.7 * width, 1000)]}
      style={[styles.card, {top: 90 * place}]}
    >
      <View style={styles.icon}>
        <Icon name={icon} size={22} color={colors.accent} />
      </View>
      <View style={styles.words}>
        <Text style={face('bold', 'nano', colors.text3)}>{title}</Text>
        {children}
      </View>
    </Moving>
  );
}

/** Reminders as they would arrive, one after the other. */
export function SampleCards() {
  // On a window of 400 by 800 the column begins at 312 and is 280 wide. Cards start 360 wide and
  // shrink to those same 280, so the 0.7 here and in `Card` belong together.
  const {width, height} = useWindowSize();
  return (
    <View style={[styles.column, {top: 0.39 * height, width: 0.7 * width}]}>
      <Card place={0} icon="shield" title="Vaccination Reminders">
        <Text style={styles.subtitle}>
          {'Max’s vaccination is due in 2 days!!\n'}
          <Bold words="Tap here" />
          {' to book an appointment '}
          <Image source={syringe} style={styles.syringe} />
        </Text>
      </Card>
      <Card place={1} icon="activity" title="Health Checkups">
        <Text style={styles.subtitle}>
          {'It’s time for Max’s health checkup\n'}
          <Bold words="Click here" />
          {' to schedule'}
        </Text>
      </Card>
      <Card place={2} icon="shopping-bag" title="Food Reminders">
        <Text style={styles.subtitle}>
          {"Don't let Max go hungry! Their favourite food is running low —"}
          <Bold words=" Tap here" />
          {' to Restock.'}
        </Text>
      </Card>
      <Card place={3} icon="tag" title="Exclusive Offers">
        <Text style={styles.subtitle}>
          {'Max deserves the best—and so do you!\nTap here for a '}
          <Bold words="Special offer" />
          {' just for you!'}
        </Text>
      </Card>
    </View>
  );
}

/**
 * Cards are positioned absolutely, so that one which is still moving or shrinking doesn't push the
 * others. The column's `alignItems` keeps them centred while they are wider than it.
 */
const styles = StyleSheet.create({
  column: {position: 'absolute', alignSelf: 'center', alignItems: 'center'},
  card: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 76,
    padding: 8,
    borderRadius: 14,
    backgroundColor: colors.white,
    boxShadow: '0 3px 12px rgba(39, 54, 78, 0.18)',
  },
  icon: {
    width: 47,
    height: 47,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.lightBorder,
    borderRadius: 12,
  },
  words: {flex: 1, gap: 3},
  subtitle: {...face('book', 'pico', colors.text4), lineHeight: 14},
  bold: face('bold', 'pico', colors.greenBold),
  syringe: {width: 11, height: 11},
});
