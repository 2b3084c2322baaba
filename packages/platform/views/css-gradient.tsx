import {getLinearGradientBackgroundImage} from 'expo-linear-gradient/build/NativeLinearGradient.web';
import type {ReactNode} from 'react';
import {View, type ViewStyle} from 'react-native';
import {Gradient as MeasuredGradient} from './common';
import type {GradientProps} from './types';

/**
 * The library draws each gradient, measures it and draws it again, since the angle of a slanting one depends on its size. A
 * straight one is known at once.
 */
export function Gradient(props: GradientProps): ReactNode {
  const {colors, stops, from = [0, 0], to = [0, 1], style, ...others} = props;
  const isStraight = from[0] === to[0] || from[1] === to[1];
  if (!isStraight || colors.length < 2) return <MeasuredGradient {...props} />;
  const places = stops?.length === colors.length ? stops : undefined;
  const backgroundImage = getLinearGradientBackgroundImage(colors, places, from, to);
  return <View {...others} style={[style, {backgroundImage} as ViewStyle]} />;
}
