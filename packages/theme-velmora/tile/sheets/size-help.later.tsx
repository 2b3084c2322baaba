/*
 * Fades the size help in and out by opacity alone, starting when it mounts, so the parent remounts
 * it to begin anew.
 */
import {useEffect} from 'react';
import {Animated, cancelAnimation, useAnimatedStyle, useSharedValue, withSequence, withTiming} from '#/platform/motion';
import {SIZE_HELP, SizeHelp} from './size-help';

export default function FadingSizeHelp({isShown}: {isShown: boolean}) {
  const fade = useSharedValue(0);
  useEffect(() => {
    // Going past 1 keeps it fully there for a while.
    fade.value = withSequence(withTiming(2, {duration: SIZE_HELP.fadeIn}), withTiming(0, {duration: SIZE_HELP.fadeOut}));
    return () => cancelAnimation(fade);
  }, [fade]);
  // The value climbs to 2 but opacity stops at 1: 0.5 is half visible, 1.6 fully.
  const faded = useAnimatedStyle(() => ({opacity: Math.min(1, fade.value)}));
  return (
    <Animated.View pointerEvents="none" style={faded}>
      <SizeHelp isShown={isShown} />
    </Animated.View>
  );
}
