import {Image as ExpoImage} from 'expo-image';
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ImageProps, ImageSource} from './types';

/** An empty address would be asked for and fail; it means that there is no picture. */
function usable(source: ImageSource) {
  if (typeof source === 'string') return source ? {uri: source} : null;
  return typeof source === 'object' && !source?.uri ? null : source;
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
  ...props
}: ImageProps): ReactNode {
  const picture = {
    source: usable(source),
    contentFit: fit,
    priority,
    recyclingKey,
    cachePolicy: keepOnDevice ? ('disk' as const) : ('memory' as const),
    loading: priority === 'high' ? ('eager' as const) : undefined,
    onLoad: onLoad && (({source: {width, height}}: {source: {width: number; height: number}}) => onLoad({width, height})),
    onError: onError && (({error}: {error: string}) => onError(error)),
  };
  if (!children) return <ExpoImage {...props} {...picture} style={style as object} />;
  return (
    <View {...props} style={[styles.frame, style]}>
      <ExpoImage {...picture} style={StyleSheet.absoluteFill} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
