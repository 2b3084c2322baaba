import type {CSSProperties, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNextTry} from './next-try';
import type {ImageProps, ImageSource} from './types';

/** An empty address would ask for the page itself; it means that there is no picture. Only phones know files by a number. */
function addressOf(source: ImageSource): string | undefined {
  if (typeof source === 'number') return undefined;
  return (typeof source === 'string' ? source : source?.uri) || undefined;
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
  const {tries, tellFailure} = useNextTry(address);
  return (
    <View {...props} style={[styles.frame, style]}>
      {address && (
        <img
          // A new element for a new picture, or the one before would stand there until the new one has come.
          key={`${address} ${tries}`}
          src={address}
          alt={accessibilityLabel}
          fetchPriority={priority === 'normal' ? 'auto' : priority}
          loading={priority === 'high' ? 'eager' : 'lazy'}
          style={{...fill, objectFit: fit}}
          onLoad={({currentTarget: {naturalWidth, naturalHeight}}) => onLoad?.({width: naturalWidth, height: naturalHeight})}
          onError={({currentTarget}) => {
            // The browser would draw a frame with a torn picture. Phones show nothing.
            currentTarget.style.opacity = '0';
            tellFailure();
            onError?.(`The picture ${address} could not be loaded`);
          }}
        />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}});
