/** The ways in and out of overlays use React Native's own animations: a message or a question waits for no download. */
import {Animated, Easing, Platform} from 'react-native';

export function moveTo(progress: Animated.Value, toValue: number, duration: number): Animated.CompositeAnimation {
  const useNativeDriver = Platform.OS !== 'web';
  return Animated.timing(progress, {toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver, isInteraction: false});
}

/** `from` while the overlay is away, `to` when it is there. */
export const between = (progress: Animated.Value, from: number, to: number) =>
  progress.interpolate({inputRange: [0, 1], outputRange: [from, to]});
