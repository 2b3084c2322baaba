import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {scheduleOnRN} from 'react-native-worklets';
import {Gallery, type GalleryRefType, type VerticalPullOptions} from 'react-native-zoom-toolkit';
import {isRtl} from '../device';
import {WholePicture} from './picture';
import type {ZoomImage, ZoomViewerProps} from './types';

/** So far down, or so fast, a picture has to be let go to close the viewer. */
const CLOSING_DISTANCE = 120;
const CLOSING_SPEED = 900;

const draw = (image: ZoomImage) => <WholePicture url={image.url} width={image.width} height={image.height} />;

export default function ZoomingPictures(props: ZoomViewerProps) {
  const {images, index} = props;
  const gallery = useRef<GalleryRefType>(null);
  const [firstIndex] = useState(index);
  const shown = useRef(index);
  // The gallery keeps the callbacks of its first draw.
  const latest = useRef(props);
  latest.current = props;

  useEffect(() => {
    if (index === shown.current) return;
    shown.current = index;
    gallery.current?.setIndex(index);
  }, [index]);

  const onIndexChange = useCallback((page: number) => {
    if (page === shown.current) return;
    shown.current = page;
    latest.current.onIndex(page);
  }, []);
  const close = useCallback(() => latest.current.onClose(), []);
  const onVerticalPull = useCallback(
    ({released, translateY, velocityY}: VerticalPullOptions) => {
      'worklet';
      if (released && translateY > 0 && (translateY > CLOSING_DISTANCE || velocityY > CLOSING_SPEED)) scheduleOnRN(close);
    },
    [close],
  );

  // Drawn anew, the gallery takes back its zoom. Whoever shows it hears that one begins, and makes room for it.
  return useMemo(
    () => (
      <Gallery
        ref={gallery}
        data={images}
        renderItem={draw}
        initialIndex={firstIndex}
        windowSize={3}
        maxScale={3}
        rtl={isRtl()}
        tapOnEdgeToItem={false}
        onIndexChange={onIndexChange}
        onZoomBegin={() => latest.current.onZoom?.(true)}
        onZoomEnd={() => latest.current.onZoom?.(false)}
        onVerticalPull={onVerticalPull}
      />
    ),
    [images, firstIndex, onIndexChange, onVerticalPull],
  );
}
