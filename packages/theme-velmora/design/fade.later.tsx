/*
 * Keeps the opacity in a shared value: an effect sends it towards each new target, and the
 * animated style reads it from there.
 */
import {useEffect} from 'react';
import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '#/platform/motion';
import type {ViewProps} from '#/platform/views';

export interface FadeProps extends ViewProps {
  opacity: number;
  ms: number;
}

export default function Fade({opacity, ms, style, ...view}: FadeProps) {
  const shown = useSharedValue(opacity);
  useEffect(() => {
    shown.value = withTiming(opacity, {duration: ms});
  }, [shown, opacity, ms]);
  // Goes last in the style list, so it wins over an opacity in the caller's style.
  const fading = useAnimatedStyle(() => ({opacity: shown.value}));
  return <Animated.View {...view} style={[style, fading]} />;
}
