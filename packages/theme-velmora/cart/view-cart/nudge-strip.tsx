/*
 * Draws one line of text with its second part stressed, on a ground whose colour tells whether a
 * coupon is still locked. While a coupon is being unlocked, a green fill widens from the start
 * edge over the old ground, and the ground itself changes only when that sweep has ended.
 */
import {memo, useEffect, useState} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {Glide} from '../../design/glide';
import {color, font} from '../../design/tokens';
import {look, RADIUS} from '../look';

const GREEN = '#1B7F3C';
const PALE_ORANGE = '#FFD9BA';
const ON_PALE_ORANGE = '#954000';
const SWEEP_MS = 500;

interface StripProps {
  parts: string[];
  /** How many coupons are still locked; absent where the backend has not said. */
  locked: number | undefined;
  isUnlocking: boolean;
}

/** One line under the bar. Green sweeps over it when a coupon is unlocked. */
export const NudgeStrip = memo(function NudgeStrip({parts, locked, isUnlocking}: StripProps) {
  const [backgroundColor, setBackgroundColor] = useState(GREEN);
  useEffect(() => {
    // An absent count is not 0, so it gets the orange ground of a locked coupon.
    const settle = () => setBackgroundColor(locked === 0 ? GREEN : PALE_ORANGE);
    if (!isUnlocking) return settle();
    // Waits as long as the sweep takes, or the ground would turn before the fill has covered it. A
    // change in between drops the timer and decides anew.
    const timer = setTimeout(settle, SWEEP_MS);
    return () => clearTimeout(timer);
  }, [locked, isUnlocking]);

  // A text of a single part leaves `stressed` undefined, and nothing is drawn for it.
  const [before, stressed, ...rest] = parts;
  return (
    <View style={[styles.strip, {backgroundColor}]}>
      <Glide from={{width: 0}} to={{width: isUnlocking ? [100, SWEEP_MS] : [0, 1000]}} style={styles.fill} />
      <Text
        numberOfLines={1}
        style={[look.small, look.centred, styles.text, {color: locked === 0 || isUnlocking ? color.white : ON_PALE_ORANGE}]}
      >
        {before}
        <Text style={styles.stressed}>{stressed}</Text>
        {rest.join('')}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  strip: {width: '110%', marginTop: -6, overflow: 'hidden', borderBottomLeftRadius: RADIUS, borderBottomRightRadius: RADIUS},
  fill: {position: 'absolute', top: 0, bottom: 0, start: 0, backgroundColor: GREEN},
  text: {paddingTop: 11, paddingBottom: 5, paddingHorizontal: 8},
  stressed: {fontFamily: font.family.lato_extra_bold_italic},
});
