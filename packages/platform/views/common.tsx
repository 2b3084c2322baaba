/** What phones and the browser draw alike. */
import {BlurView} from 'expo-blur';
import {LinearGradient} from 'expo-linear-gradient';
import {type ReactNode, useCallback} from 'react';
import {ActivityIndicator, type GestureResponderEvent, Pressable, type PressableStateCallbackType} from 'react-native';
import {useIsInFront} from './in-front';
import type {BlurProps, GradientProps, SpinnerProps, TouchableProps} from './types';

type Press = TouchableProps['onPress'];

/**
 * Phones look for what lies under a finger in what they have drawn so far. While a slow one is still drawing the page that a
 * tap has opened, a second tap reaches the page before, and would open it twice.
 */
function useFromPageInFront(onPress: Press): Press {
  const isInFront = useIsInFront();
  const press = useCallback(
    (event: GestureResponderEvent) => {
      if (isInFront()) onPress?.(event);
    },
    [isInFront, onPress],
  );
  return onPress && press;
}

/** Browsers make every control a stop of the Tab key, and know only `tabIndex` against it. */
export function Touchable({activeOpacity = 0.2, style, onPress, ...props}: TouchableProps): ReactNode {
  const press = useFromPageInFront(onPress);
  const pressedStyle = (state: PressableStateCallbackType) => [
    typeof style === 'function' ? style(state) : style,
    state.pressed && activeOpacity < 1 && {opacity: activeOpacity},
  ];
  const stop = props.focusable === false ? {tabIndex: -1 as const} : undefined;
  return <Pressable {...props} {...stop} onPress={press} style={activeOpacity < 1 ? pressedStyle : style} />;
}

export function Spinner({size = 'small', color}: SpinnerProps): ReactNode {
  return <ActivityIndicator accessibilityLabel="Loading" size={size} color={color} />;
}

export function Gradient({colors, stops, from, to, ...props}: GradientProps): ReactNode {
  const [first = 'transparent', second = first, ...rest] = colors;
  const all = [first, second, ...rest] as const;
  return (
    <LinearGradient
      {...props}
      colors={all}
      locations={stops?.length === all.length ? (stops as [number, number, ...number[]]) : undefined}
      start={from}
      end={to}
    />
  );
}

export function Blur({amount = 50, ...props}: BlurProps): ReactNode {
  return <BlurView {...props} intensity={amount} />;
}

/** The mark by which journeys and tools find a view. It is no name: as one it would keep the view's text from screen readers. */
export const testProps = (id: string): {testID: string} => ({testID: id});
