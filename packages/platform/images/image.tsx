import {Image as ExpoImage} from 'expo-image';
import {type ReactNode, useContext} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {encrypted} from '#/platform/http/address';
import {FarBelow} from '../navigation/far-below';
import {useNextTry} from './next-try';
import type {ImageProps, ImageSource} from './types';

/** An empty address would be asked for and fail; it means that there is no picture. */
function usable(source: ImageSource) {
  if (typeof source === 'string') return source ? {uri: encrypted(source)} : null;
  if (typeof source !== 'object') return source;
  return source?.uri ? {...source, uri: encrypted(source.uri)} : null;
}

const addressOf = (source: ImageSource) => (typeof source === 'object' ? source?.uri : source);

/**
 * Inverted colours would make a negative of it. Drawings turn with the page, or their dark lines would lie on a dark ground. So
 * does a picture with words on it, and a logo: whoever draws one says so with `accessibilityIgnoresInvertColors={false}`.
 */
function isPhoto(source: ImageSource): boolean {
  const address = addressOf(source);
  return typeof address === 'string' && !/\.svg\b|image\/svg/i.test(address);
}

/** Every picture of the app, SVG files and animated ones included. Children lie over it. */
export function Image({
  source,
  fit = 'cover',
  priority,
  onLoad,
  onError,
  children,
  style,
  recyclingKey,
  keepOnDevice = true,
  accessibilityIgnoresInvertColors = isPhoto(source),
  ...props
}: ImageProps): ReactNode {
  const {tries, tellFailure} = useNextTry(addressOf(source));
  const picture = {
    source: usable(source),
    contentFit: fit,
    priority,
    recyclingKey,
    cachePolicy: keepOnDevice ? ('disk' as const) : ('memory' as const),
    loading: priority === 'high' ? ('eager' as const) : undefined,
    accessibilityIgnoresInvertColors,
    onLoad: onLoad && (({source: {width, height}}: {source: {width: number; height: number}}) => onLoad({width, height})),
    onError({error}: {error: string}) {
      tellFailure();
      onError?.(error);
    },
  };
  const isGone = useContext(FarBelow);
  if (!children) {
    if (isGone) return <View {...props} style={style} />;
    // Android reads out whatever has a name.
    const isRead = (Platform.OS === 'ios' && Boolean(props.accessibilityLabel)) || undefined;
    return <ExpoImage key={tries} accessible={isRead} {...props} {...picture} style={style as object} />;
  }
  return (
    <View {...props} style={[styles.frame, style]}>
      {isGone ? null : <ExpoImage key={tries} {...picture} style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
