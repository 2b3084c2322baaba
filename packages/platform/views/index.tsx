import {memo, type ReactNode, useRef} from 'react';
import {LayoutAnimation, Text as NativeText, type TextLayoutEvent} from 'react-native';
import {withOwnFace} from './own-face';
import {isReadOut, ReadOutText} from './read-out-text';
import {isSameText} from './same-text';
import type {TextProps} from './types';

export type * from 'react-native';
export {RefreshControl, ScrollView, StyleSheet, View} from 'react-native';
export {Blur, Gradient, Spinner, Touchable, testProps} from './common';
export {KeepsFocus} from './keeps-focus';
export {KeyVisits} from './key-visits';
export {KeyboardAvoiding, OwnKeyboardRoom, PageScrollView} from './keyboard';
export {Skeleton} from './skeleton';
export type {
  BlurProps,
  GradientProps,
  SkeletonProps,
  SpinnerProps,
  TextProps,
  TouchableProps,
} from './types';

export const Text = memo(function Text({onLines, style, ...props}: TextProps): ReactNode {
  const told = useRef(0);
  const drawn = withOwnFace(style);
  const Drawn = isReadOut(props) || props['aria-live'] ? ReadOutText : NativeText;
  if (!onLines) return <Drawn {...props} style={drawn} />;
  const count = ({nativeEvent: {lines}}: TextLayoutEvent) => {
    if (lines.length === told.current) return;
    told.current = lines.length;
    onLines(lines.length);
  };
  return <Drawn {...props} style={drawn} onTextLayout={count} />;
}, isSameText);

export function animateNextLayout(): void {
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
}
