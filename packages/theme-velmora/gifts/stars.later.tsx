import {useEffect} from 'react';
import {Icon} from '#/platform/icons';
import {
  Animated,
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from '#/platform/motion';
import {StyleSheet, View} from '#/platform/views';

const STEP = {duration: 900};

/** Swings from its own scale to 0.8 and back. */
function Star({scale}: {scale: number}) {
  const swing = useSharedValue(0);
  useEffect(() => {
    swing.value = withRepeat(withDelay(150, withSequence(withTiming(1, STEP), withTiming(0, STEP))), -1);
    return () => cancelAnimation(swing);
  }, [swing]);
  const moving = useAnimatedStyle(() => ({
    transform: [{translateX: 2 * swing.value}, {translateY: 2 * swing.value}, {scale: scale + (0.8 - scale) * swing.value}],
  }));
  return (
    <Animated.View style={moving}>
      <Icon name="star" solid size={11} color="#F5A623" />
    </Animated.View>
  );
}

export default function AnimatedStars() {
  return (
    <View style={styles.stars}>
      <Star scale={0.6} />
      <Star scale={1.1} />
    </View>
  );
}

const styles = StyleSheet.create({stars: {flexDirection: 'row', alignSelf: 'flex-start', paddingEnd: 3}});
