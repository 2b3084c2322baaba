import {
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useDeferredValue,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import {View} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';
import {type CarouselPanGesture, type CarouselRef, Carousel as Pages} from 'react-native-reanimated-carousel';
import {scheduleOnRN} from 'react-native-worklets';
import {useIsFocused} from '../navigation';
import {type DotStyles, Dots} from './dots';

export type {DotStyles};

export interface CarouselHandle {
  index(): number;
  /** A page that is not there is ignored. */
  scrollTo(index: number, animated?: boolean): void;
}

export interface CarouselProps<T> {
  items: T[];
  draw(item: T, index: number): ReactElement;
  keyOf?(item: T, index: number): string;
  pageWidth: number;
  height: number;
  startIndex?: number;
  loop?: boolean;
  /** How long a page stands before the next one comes by itself. */
  autoplayMs?: number;
  startAfterMs?: number;
  dots?: boolean | DotStyles;
  /** A page has settled, after a drag as after `scrollTo`. */
  onIndex?(index: number): void;
  onDragStart?(): void;
  handle?: Ref<CarouselHandle>;
  testID?: string;
}

const firstPage = (startIndex: number, count: number) => Math.min(Math.max(0, Math.trunc(startIndex)), count - 1);

/** Banners, galleries, stories: pages side by side that are dragged, or come by themselves. */
export function Carousel<T>(props: CarouselProps<T>): ReactNode {
  const {items, keyOf = (_, index) => String(index)} = props;
  // The first page comes with the rest of the screen, which does not wait for what moves the pages.
  const canMove = useDeferredValue(true, false);
  if (!items.length) return null;
  // New pages begin anew; the same pages stay where they are when the parent draws again.
  return canMove ? <PagesOfKeys key={items.map(keyOf).join('\n')} {...props} /> : <StillPage {...props} />;
}

function StillPage<T>({items, draw, startIndex = 0, pageWidth, height, testID}: CarouselProps<T>) {
  const first = firstPage(startIndex, items.length);
  return (
    <View testID={testID} style={{width: pageWidth, height}}>
      {draw(items[first]!, first)}
    </View>
  );
}

function PagesOfKeys<T>({
  items,
  draw,
  pageWidth,
  height,
  startIndex = 0,
  loop = false,
  autoplayMs = 0,
  startAfterMs = 0,
  dots,
  onIndex,
  onDragStart,
  handle,
  testID,
}: CarouselProps<T>) {
  const {length} = items;
  const several = length > 1;
  const positions = useMemo(() => Array.from({length}, (_, index) => index), [length]);
  const first = firstPage(startIndex, length);
  const progress = useSharedValue(first);
  const pages = useRef<CarouselRef>(null);
  const autoplay = useAutoplay(several && autoplayMs > 0, startAfterMs);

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

  const dragged = useRef(onDragStart);
  dragged.current = onDragStart;
  const configure = useCallback((gesture: CarouselPanGesture) => {
    const tell = () => dragged.current?.();
    // Otherwise a touch on a banner could not scroll the page, in mobile browsers least of all.
    gesture.config.touchAction = 'pan-y';
    gesture.activeOffsetX([-10, 10]).onStart(() => {
      'worklet';
      scheduleOnRN(tell);
    });
  }, []);

  return (
    <View testID={testID}>
      <Pages
        ref={pages}
        data={positions}
        renderItem={({index}) => draw(items[index]!, index)}
        style={{width: pageWidth, height}}
        itemSize={pageWidth}
        defaultIndex={first}
        loop={loop && several}
        scrollEnabled={several}
        autoplay={autoplay}
        autoplayInterval={autoplayMs || undefined}
        progress={progress}
        onSnapToItem={onIndex}
        onConfigurePanGesture={configure}
      />
      {dots && several ? <Dots {...(dots === true ? {} : dots)} count={length} progress={progress} /> : null}
    </View>
  );
}

/** Pages move by themselves only where they are seen. */
function useAutoplay(wanted: boolean, startAfterMs: number): boolean {
  const focused = useIsFocused();
  const [started, setStarted] = useState(startAfterMs <= 0);
  useEffect(() => {
    if (!wanted || started) return;
    const timer = setTimeout(() => setStarted(true), startAfterMs);
    return () => clearTimeout(timer);
  }, [wanted, started, startAfterMs]);
  return wanted && started && focused;
}
