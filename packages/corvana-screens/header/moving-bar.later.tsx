/*
 * Slides and fades the shared scrolling bar with the page's scroll offset.
 */
import {Animated, animatedOffset, clamp, useAnimatedStyle, useDiffClamp} from '#/platform/motion';
import {ScrollingBar, type ScrollingBarProps} from './scrolling-bar';

export default function MovingBar(props: ScrollingBarProps) {
  const {mostHidden, height, isTransparent} = props;
  const scrolled = animatedOffset(props.scrolled);
  // With mostHidden 56, scrolling from 0 to 300 hides 56; going back to 280 leaves 36, so the bar
  // returns at once.
  const hidden = useDiffClamp(scrolled, 0, mostHidden);
  const moving = useAnimatedStyle(() => ({
    opacity: clamp(1 - hidden.value / height, 0, 1),
    transform: [{translateY: -hidden.value}],
  }));
  const appearing = useAnimatedStyle(() => ({opacity: isTransparent ? clamp(scrolled.value / (2 * height), 0, 1) : 1}));
  return <ScrollingBar {...props} Box={Animated.View} moving={moving} appearing={appearing} />;
}
