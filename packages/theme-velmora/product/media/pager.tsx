/*
 * Shows the gallery entries as pages of a carousel and reports page changes to its parent, which
 * owns the current index. Each settled page goes to handleChangeIndex, but only one reached by
 * dragging is also tracked as a scroll.
 */
import {memo, type RefObject, useCallback, useEffect, useRef} from 'react';
import {Carousel, type CarouselHandle} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {useTimer} from '#/platform/time';
import {NoPicture} from '#/shopify-core-theme/product-page/gallery/swiper';
import {trackBoth} from '../../analytics/track';
import {ZERO_INDEX_TIMEOUT} from '../constants';
import {type GalleryEntry, isVideo} from './entries';
import {Slide} from './slide';

export const PRODUCT_IMAGE_HEIGHT = 271;

const SETTLE_MS = 50;
const SILENT_PLAYER = {muted: true, volume: 0, retries: 5};

interface NewSwiperV2Props {
  swiperRef: RefObject<CarouselHandle | null>;
  entries: GalleryEntry[];
  productId?: string;
  customImageIndex: number;
  openImage(entry: GalleryEntry): void;
  handleChangeIndex(page: {index: number}): void;
  /** The pager stands at its first page. */
  imageToZeroCallback(): void;
}

export const NewSwiperV2 = memo(function NewSwiperV2(props: NewSwiperV2Props) {
  const {swiperRef, entries, productId, customImageIndex, openImage, handleChangeIndex, imageToZeroCallback} = props;
  const {width} = useWindowSize();
  const after = useTimer();
  const isDragged = useRef(false);

  // Both callbacks belong to the dependencies, so the parent should keep imageToZeroCallback
  // stable: a new function runs this effect again and sets another timer for the return to page 0.
  useEffect(
    () =>
      after(ZERO_INDEX_TIMEOUT, () => {
        swiperRef.current?.scrollTo(0, true);
        imageToZeroCallback();
      }),
    [after, swiperRef, imageToZeroCallback],
  );

  // Depends on the current index, so a page change makes a new draw function and the playing state
  // passes to the video now in view.
  const draw = useCallback(
    (entry: GalleryEntry, page: number) => (
      <Slide entry={entry} isPlaying={isVideo(entry) && page === customImageIndex} player={SILENT_PLAYER} onPicture={openImage} />
    ),
    [customImageIndex, openImage],
  );

  function settle(index: number) {
    handleChangeIndex({index});
    // Page turns made by code, such as a tap on a dot, leave the flag unset and end here. Clearing
    // it below makes one drag count once.
    if (!isDragged.current) return;
    isDragged.current = false;
    after(SETTLE_MS, () => trackBoth('scroll_image', {item_id: productId, image_index: index}));
  }

  if (entries.length === 0) return <NoPicture />;
  return (
    <Carousel
      // Another product begins at its first picture, as the strip does; another variant leaves the page where it is.
      key={productId}
      startIndex={customImageIndex}
      testID="product-image-swiper"
      handle={swiperRef}
      items={entries}
      draw={draw}
      pageWidth={width}
      height={PRODUCT_IMAGE_HEIGHT}
      onDragStart={() => {
        isDragged.current = true;
      }}
      onIndex={settle}
    />
  );
});
