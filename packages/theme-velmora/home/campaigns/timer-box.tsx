/*
 * Draws the box that counts down to the end of a deal. `TimerBox` holds the heading and the
 * colours, and `Clock` inside it turns the time left into hours, minutes and seconds through
 * `clockOf`. Each of the three goes to a `Unit`, which puts every digit in a box of its own.
 */
import {Fragment, memo} from 'react';
import {isRtl} from '#/platform/device';
import {useCountdown} from '#/platform/time';
import {StyleSheet, Text, View} from '#/platform/views';
import {font, spacing} from '../../design/tokens';
import {clockOf} from './deal-end';

export interface TimerColors {
  text_color?: string;
  timer_color?: string;
  time_box_color?: string;
}

export function TimerBox({end, colors}: {end: number; colors: TimerColors}) {
  // One element, drawn on both sides of the heading.
  const rule = <View style={[styles.rule, {backgroundColor: colors.text_color}]} />;
  return (
    <View style={[styles.box, {backgroundColor: colors.timer_color}]}>
      <View style={styles.head}>
        {rule}
        <Text style={[styles.heading, {color: colors.text_color}]}>Deal Ends In</Text>
        {rule}
      </View>
      <Clock end={end} color={colors.text_color} ground={colors.time_box_color} />
    </View>
  );
}

type Look = {color?: string; ground?: string};

/** Only this is drawn each second. */
function Clock({end, ...look}: Look & {end: number}) {
  // `Object.entries` keeps the order in which `clockOf` writes its keys, so hours come first. A
  // colon goes before each unit but the first.
  return (
    <View accessibilityRole="timer" style={styles.clock}>
      {Object.entries(clockOf(useCountdown(end))).map(([label, digits], place) => (
        <Fragment key={label}>
          {place > 0 ? <Text style={[styles.digit, {color: look.color}]}>:</Text> : null}
          <Unit label={label} digits={digits} {...look} />
        </Fragment>
      ))}
    </View>
  );
}

/**
 * All props are strings, so `memo` can compare them: from 06:01:01 to 06:01:00 only the seconds
 * are drawn again. The label on the outer view lets a screen reader say "06 Hours" instead of
 * single digits.
 */
const Unit = memo(function Unit({label, digits, color, ground}: Look & {label: string; digits: string}) {
  return (
    <View accessible accessibilityLabel={`${digits} ${label}`}>
      <View style={styles.digits}>
        {[...digits].map((digit, place) => (
          <View key={place} style={[styles.digitBox, {backgroundColor: ground}]}>
            <Text allowFontScaling={false} style={[styles.digit, {color}]}>
              {digit}
            </Text>
          </View>
        ))}
      </View>
      <Text style={[styles.label, {color}]}>{label}</Text>
    </View>
  );
});

/** A clock reads so in every language. */
const LEFT_TO_RIGHT = isRtl() ? 'row-reverse' : 'row';

/**
 * The digit boxes have a fixed width, which is why digits do not scale with the reader's font
 * size. `clock` and `digits` both need `LEFT_TO_RIGHT`, as either would otherwise be mirrored.
 */
const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    marginTop: spacing.md,
    padding: spacing.base,
    borderRadius: 16,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  head: {flexDirection: 'row', alignItems: 'center', gap: spacing.base, marginBottom: spacing.small},
  rule: {flex: 1, height: 1, opacity: 0.4},
  heading: {fontSize: font.size.base, fontFamily: font.family.gotham_bold},
  clock: {flexDirection: LEFT_TO_RIGHT, gap: spacing.mini},
  digits: {flexDirection: LEFT_TO_RIGHT, gap: 3},
  digitBox: {width: 40, borderRadius: 8},
  digit: {fontSize: 26, lineHeight: 44, textAlign: 'center', fontFamily: font.family.gotham_bold},
  label: {marginTop: spacing.nano, fontSize: font.size.nano, textAlign: 'center', fontFamily: font.family.gotham_medium},
});
