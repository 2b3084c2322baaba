/*
 * Draws two stars of different sizes that swing endlessly beside the gift heading. Each has a
 * resting transform, and the keyframes are laid over it only while useEndlessMotion allows motion.
 */
import {Icon} from '#/platform/icons';
import {Animated} from '#/platform/motion';
import {useEndlessMotion} from '#/platform/motion/endless';
import {StyleSheet, View} from '#/platform/views';

/**
 * Shifts equally on both axes, so at(2, 0.8) moves a star 2 to the right and 2 down. The shift
 * stands before the scale and is therefore not scaled itself.
 */
const at = (way: number, scale: number) => ({transform: [{translateX: way}, {translateY: way}, {scale}]});

/** Rests a little at its own scale, and swings to 0.8 and back. Browsers play keyframes without the script. */
const swinging = (scale: number) => ({
  animationName: {'0%': at(0, scale), '8%': at(0, scale), '54%': at(2, 0.8), '100%': at(0, scale)},
  animationDuration: 1950,
  animationIterationCount: 'infinite' as const,
  animationTimingFunction: 'ease-in-out' as const,
});

function Star({scale}: {scale: number}) {
  const isMoving = useEndlessMotion();
  return (
    <Animated.View style={[at(0, scale), isMoving && swinging(scale)]}>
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
