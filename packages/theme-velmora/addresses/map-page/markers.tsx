/** Stands on the animation library: only files that come later may import it. */
import {useEffect} from 'react';
import {Image} from '#/platform/images';
import {Animated, cancelAnimation, useAnimatedStyle, useSharedValue, withRepeat, withTiming} from '#/platform/motion';
import {useEndlessMotion} from '#/platform/motion/endless';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../parts/look';
import deliveryPin from '../pictures/pin-delivery.svg';
import vetPin from '../pictures/pin-vet.svg';

const PIN_HEIGHT = 112;
const OLIVE = '#7E953C';

/** As much room lies under its foot as above, so that the middle of the view is the point that it marks. */
export function PinPicture({isVetVisit, canMove}: {isVetVisit?: boolean; canMove?: boolean}) {
  // The room is 224 high and its content stands at the bottom of the upper 112, so the pin's foot
  // is exactly in the middle. The page centres this view on the middle of the map, and the two
  // heights must change together or the pin will point beside the place.
  return (
    <View style={styles.room}>
      <View style={styles.standing}>
        <View style={styles.bubble}>
          <Text style={[look.strong, styles.words]}>
            {isVetVisit ? 'The vet will visit you here' : 'Order will be delivered here'}
          </Text>
          {canMove ? <Text style={[look.text, styles.hint]}>Move the map to your exact location</Text> : null}
        </View>
        <View style={styles.horizontalOval} />
        <Image source={isVetVisit ? vetPin : deliveryPin} priority="high" style={styles.pin} />
      </View>
    </View>
  );
}

/** Where the device is. */
export function PulsingDot() {
  const growth = useSharedValue(0);
  const isMoving = useEndlessMotion();
  useEffect(() => {
    if (!isMoving) return;
    // A cancelled animation leaves the value where it stopped, so each run begins again at zero.
    growth.value = 0;
    // Repeats without end and jumps from 1 back to 0 each time. The jump is not seen, because the
    // ring is fully transparent at 1.
    growth.value = withRepeat(withTiming(1, {duration: 3000}), -1);
    return () => cancelAnimation(growth);
  }, [growth, isMoving]);
  // Halfway, at 0.5, the ring has an opacity of 0.2 and twice its size, 40 across. At the end it
  // is 60 across, which just fills `dotRoom`, and has faded out.
  const pulse = useAnimatedStyle(() => ({opacity: 0.4 * (1 - growth.value), transform: [{scale: 1 + 2 * growth.value}]}));
  return (
    <View style={styles.dotRoom}>
      <Animated.View style={[styles.marker, pulse]} />
      <View style={styles.dot} />
    </View>
  );
}

const styles = StyleSheet.create({
  room: {height: 2 * PIN_HEIGHT},
  standing: {height: PIN_HEIGHT, alignItems: 'center', justifyContent: 'flex-end', gap: spacing.nano},
  bubble: {
    alignItems: 'center',
    paddingVertical: 7,
    paddingHorizontal: spacing.base,
    borderRadius: 10,
    backgroundColor: ink.text,
  },
  words: {fontSize: 13, color: color.white},
  hint: {fontSize: 11, color: color.grey2},
  pin: {width: 36, height: 48},
  horizontalOval: {position: 'absolute', bottom: -1, width: 12, height: 3, borderRadius: 6, backgroundColor: '#0000004D'},
  dotRoom: {width: 60, height: 60, alignItems: 'center', justifyContent: 'center'},
  marker: {position: 'absolute', width: 20, height: 20, borderRadius: 10, backgroundColor: OLIVE},
  dot: {width: 9, height: 9, borderRadius: 5, backgroundColor: OLIVE},
});
