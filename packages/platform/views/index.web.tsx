import {memo, type ReactNode, type Ref, useEffect, useRef} from 'react';
import {Text as NativeText, type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {isRtl} from '../device';
import './press-by-key.web';
import {withFallbackFace} from './fallback-face';
import {ownTexts} from './own-texts.web';
import {isSameText} from './same-text';
import type {TextProps} from './types';

export {Fragment as OwnKeyboardRoom} from 'react';
export type * from 'react-native';
/** Browsers bring the field that is typed into above the keyboard by themselves. */
export {ScrollView, ScrollView as PageScrollView, StyleSheet, View, View as KeyboardAvoiding} from 'react-native';
export {Blur, Spinner, Touchable, testProps} from './common';
export {Gradient} from './css-gradient';
export {KeepsFocus} from './keeps-focus';
export {KeyVisits} from './key-visits';
export {RefreshControl} from './refresh-control';
export {Skeleton} from './skeleton';
export type {
  BlurProps,
  GradientProps,
  SkeletonProps,
  SpinnerProps,
  TextProps,
  TouchableProps,
} from './types';

const mirrored: Partial<Record<string, TextStyle>> = StyleSheet.create({
  auto: {textAlign: 'right'},
  left: {textAlign: 'right'},
  right: {textAlign: 'left'},
});

/**
 * Phones begin every line at the side where reading begins, also one that is aligned to the left; browsers go by the
 * language of each text, and mirror nothing.
 */
function drawnStyle(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  const drawn = withFallbackFace(style);
  if (!isRtl()) return drawn;
  return [drawn, mirrored[StyleSheet.flatten(style)?.textAlign ?? 'auto']];
}

export const Text = memo(function Text({onLines, style, ...given}: TextProps): ReactNode {
  const props = {...given, children: ownTexts(given.children)};
  return onLines ? (
    <CountedText {...props} style={style} onLines={onLines} />
  ) : (
    <NativeText {...props} style={drawnStyle(style)} />
  );
}, isSameText);

/** Browsers tell no lines: the height is divided by the height of one line, clipped lines included. */
function CountedText({onLines, style, ref, ...props}: TextProps): ReactNode {
  const element = useRef<HTMLElement>(null);
  const told = useRef(0);

  const count = () => {
    if (!element.current || !onLines) return;
    const {lineHeight, fontSize} = getComputedStyle(element.current);
    const line = Number.parseFloat(lineHeight) || Number.parseFloat(fontSize) * 1.2;
    const lines = Math.round(element.current.scrollHeight / line);
    if (lines === told.current) return;
    told.current = lines;
    onLines(lines);
  };
  useEffect(count);

  const setElement = (view: unknown) => {
    element.current = view as HTMLElement | null;
    if (typeof ref === 'function') return ref(view as never);
    if (ref) ref.current = view as never;
  };
  return <NativeText {...props} ref={setElement as Ref<NativeText>} style={drawnStyle(style)} onLayout={count} />;
}

/** Browsers cannot animate a change of layout as a whole. */
export function animateNextLayout(): void {}
