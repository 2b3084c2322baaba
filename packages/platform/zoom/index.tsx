import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {laterView} from '../later';
import {WholePicture} from './picture';
import type {ZoomViewerProps} from './types';

export type {ZoomImage, ZoomViewerProps} from './types';

function StillPicture({images, index}: ZoomViewerProps) {
  const image = images[index];
  return image ? <WholePicture url={image.url} width={image.width} height={image.height} /> : null;
}

const Pictures = laterView<ZoomViewerProps>(() => import('./pictures.later'), {standIn: StillPicture});

/** Pictures one at a time: a pinch or a double tap zooms, a drag turns the page, a swipe downwards closes. */
export function ZoomViewer(props: ZoomViewerProps): ReactNode {
  const {images, index, background = '#000000'} = props;
  return (
    <View style={[styles.viewer, {backgroundColor: background}]}>
      {images.length > 0 ? <Pictures {...props} index={Math.min(Math.max(0, index), images.length - 1)} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({viewer: {flex: 1, justifyContent: 'center', overflow: 'hidden'}});
