/*
 * Draws a carousel whose pages the library moves by drag, autoplay or handle, with dots below when
 * wanted. The library is given page numbers alone; the item is looked up when its page is drawn,
 * and a memoised page skips the redraw while its item, index and draw function are the same. The
 * position lives in one shared value: the library writes it, and the dots follow it on the UI
 * thread, entering React state only when the rounded page changes.
 */
import {memo, type ReactElement, useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {type SharedValue, useAnimatedReaction, useSharedValue} from 'react-native-reanimated';
import {type CarouselPanGesture, type CarouselRef, Carousel as Pages} from 'react-native-reanimated-carousel';
import {scheduleOnRN} from 'react-native-worklets';
import {useEndlessMotion} from '../motion/endless';
import {type DotStyles, Dots} from './dots';
import {keepDirection} from './drag-end';
import {framed, Slide} from './slide';
import type {PagesProps} from './types';

interface PageProps {
  draw(item: unknown, index: number): ReactElement;
  item: unknown;
  index: number;
  peeks: boolean;
  visit(index: number | undefined): void;
}

/**
 * What moves the pages is drawn again when the screen is covered or left; what they show is not. Each time the library also
 * hands a page a new `onLayout`, which none needs.
 */
const Page = memo(
  ({draw, item, ...slide}: PageProps) => <Slide {...slide}>{draw(item, slide.index)}</Slide>,
  (page, next) => (['draw', 'item', 'index', 'peeks'] as const).every((name) => page[name] === next[name]),
);

export default function MovingPages<T>({
  items,
  draw,
  pageWidth,
  slideWidth,
  inset,
  draggable = true,
  height,
  startIndex: first,
  loop = false,
  autoplayMs = 0,
  startAfterMs = 0,
  dots,
  onIndex,
  onDragStart,
  handle,
  testID,
}: PagesProps<T>) {
  const {length} = items;
  const several = length > 1;
  // Rebuilt only when the count changes, so a new `items` array of the same length hands the
  // library the same data.
  const positions = useMemo(() => Array.from({length}, (_, index) => index), [length]);
  const progress = useSharedValue(first);
  const pages = useRef<CarouselRef>(null);
  const [isVisited, setVisited] = useState(false);
  // A visit by the Tab key holds autoplay back, or the page would leave while its control has the
  // focus. It resumes once `visit` is called with undefined.
  const autoplay = useAutoplay(several && autoplayMs > 0, startAfterMs) && !isVisited;
  // Must keep its identity: `Page` does not compare `visit`, so a page that was not redrawn goes
  // on calling the one it first got.
  const visit = useCallback((index: number | undefined) => {
    setVisited(index !== undefined);
    if (index !== undefined) pages.current?.scrollTo({index});
  }, []);

  useImperativeHandle(
    handle,
    () => ({
      index: () => pages.current?.getCurrentIndex() ?? first,
      scrollTo: (index, animated = true) => {
        if (Number.isInteger(index) && index >= 0 && index < length) pages.current?.scrollTo({index, animated});
      },
    }),
    [first, length],
  );

  // The newest callback is kept in a ref, so that `configure` need not change when the parent
  // passes a new function.
  const dragged = useRef(onDragStart);
  dragged.current = onDragStart;
  const configure = useCallback(
    (gesture: CarouselPanGesture) => {
      // Made here on the React Native side, since the worklet below runs on the UI thread and can
      // only schedule it, not call it.
      const tell = () => dragged.current?.();
      // Otherwise a touch on a banner could not scroll the page, in mobile browsers least of all.
      gesture.config.touchAction = 'pan-y';
      keepDirection(gesture, slideWidth);
      // The pan begins after more than 10 points sideways; smaller movements do not count as a
      // drag.
      gesture.activeOffsetX([-10, 10]).onStart(() => {
        'worklet';
        scheduleOnRN(tell);
      });
    },
    [slideWidth],
  );

  return (
    <View testID={testID}>
      <Pages
        ref={pages}
        data={positions}
        renderItem={({index}) => (
          <Page draw={draw as PageProps['draw']} item={items[index]} index={index} peeks={slideWidth < pageWidth} visit={visit} />
        )}
        style={{width: pageWidth, height, ...framed}}
        itemSize={slideWidth}
        contentContainerStyle={slideWidth < pageWidth ? {width: pageWidth, marginStart: inset, overflow: 'visible'} : undefined}
        defaultIndex={first}
        loop={loop && several}
        scrollEnabled={several && draggable}
        autoplay={autoplay}
        autoplayInterval={autoplayMs || undefined}
        progress={progress}
        onSnapToItem={onIndex}
        onConfigurePanGesture={configure}
      />
      {dots && several ? <MovingDots look={dots} count={length} progress={progress} /> : null}
    </View>
  );
}

/** The row listens for itself, so that the pages are not drawn again. */
function MovingDots({look, count, progress}: {look: true | DotStyles; count: number; progress: SharedValue<number>}) {
  // The remainder covers the way round from the last page to the first: with 4 pages, a progress
  // of 3.6 rounds to 4, and 4 % 4 is dot 0.
  const [shown, setShown] = useState(() => Math.round(progress.value) % count);
  useAnimatedReaction(
    () => Math.round(progress.value) % count,
    (page, previous) => {
      if (page !== previous) scheduleOnRN(setShown, page);
    },
    [count],
  );
  return <Dots look={look} count={count} shown={shown} />;
}

function useAutoplay(wanted: boolean, startAfterMs: number): boolean {
  const mayMove = useEndlessMotion();
  const [started, setStarted] = useState(startAfterMs <= 0);
  useEffect(() => {
    // Without `wanted` the delay does not run; if that is withdrawn before the time is up, the
    // cleanup drops the timer and the delay later begins anew.
    if (!wanted || started) return;
    const timer = setTimeout(() => setStarted(true), startAfterMs);
    return () => clearTimeout(timer);
  }, [wanted, started, startAfterMs]);
  return wanted && started && mayMove;
}
