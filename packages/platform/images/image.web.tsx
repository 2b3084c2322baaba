import {Asset} from 'expo-asset';
import type {CSSProperties, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ImageProps, ImageSource} from './types';

/** An empty address would ask for the page itself; it means that there is no picture. */
function addressOf(source: ImageSource): string | undefined {
  if (typeof source === 'number') return Asset.fromModule(source).uri;
  return (typeof source === 'string' ? source : source?.uri) || undefined;
}

/** The browser would draw a frame with a torn picture. Phones show nothing. */
const FAILED = '0';

/** What failed while the network was away comes with it. */
function loadWithNetwork(picture: HTMLImageElement) {
  const load = () => {
    // biome-ignore lint/correctness/noSelfAssign: this makes the browser ask again
    if (picture.style.opacity === FAILED) picture.src = picture.src;
  };
  window.addEventListener('online', load);
  return () => window.removeEventListener('online', load);
}

const fill: CSSProperties = {position: 'absolute', inset: 0, width: '100%', height: '100%'};

/** The browser's own picture: a home page shows dozens. Children lie over it. */
export function Image({
  source,
  fit = 'cover',
  priority = 'normal',
  onLoad,
  onError,
  children,
  style,
  accessibilityLabel = '',
  recyclingKey,
  keepOnDevice,
  ...props
}: ImageProps): ReactNode {
  const address = addressOf(source);
  return (
    <View {...props} style={[styles.frame, style]}>
      {address && (
        <img
          // A new element for a new picture, or the one before would stand there until the new one has come.
          key={address}
          ref={loadWithNetwork}
          src={address}
          alt={accessibilityLabel}
          fetchPriority={priority === 'normal' ? 'auto' : priority}
          loading={priority === 'high' ? 'eager' : 'lazy'}
          style={{...fill, objectFit: fit}}
          onLoad={({currentTarget}) => {
            currentTarget.style.opacity = '';
            onLoad?.({width: currentTarget.naturalWidth, height: currentTarget.naturalHeight});
          }}
          onError={({currentTarget}) => {
            currentTarget.style.opacity = FAILED;
            onError?.(`The picture ${address} could not be loaded`);
          }}
        />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
