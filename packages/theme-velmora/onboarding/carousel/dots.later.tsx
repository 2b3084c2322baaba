/*
 * Draws the dot row with motion. The row owns one shared value, which springs to the index of the
 * shown slide, and each dot derives its own scale from that value.
 */
import {useEffect} from 'react';
import {Animated, interpolate, type SharedValue, useAnimatedStyle, useSharedValue, withSpring} from '#/platform/motion';
import {View} from '#/platform/views';
import {DOTS, type DotsProps, dotRow, dotStyle, LARGE, SMALL} from './dot-look';

function Dot({dot, place, shown, color}: DotsProps & {dot: number; place: SharedValue<number>}) {
  // Halfway from slide 0 to 1 the place is 0.5, so both dots stand at scale 1. Clamping keeps dots
  // further off at 0.8.
  const grown = useAnimatedStyle(() => ({
    transform: [{scale: interpolate(place.value, [dot - 1, dot, dot + 1], [SMALL, LARGE, SMALL], 'clamp')}],
  }));
  return <Animated.View style={[dotStyle(dot === shown, color), grown]} />;
}

export default function SpringingDots(props: DotsProps) {
  const place = useSharedValue(props.shown);
  useEffect(() => {
    place.value = withSpring(props.shown);
  }, [place, props.shown]);
  return (
    <View style={dotRow}>
      {DOTS.map((dot) => (
        <Dot key={dot} dot={dot} place={place} {...props} />
      ))}
    </View>
  );
}
