/*
 * Wraps the carousel in a box that it measures, and adds optional previous and next buttons. The
 * box takes its size from `height` or from its surroundings; the carousel lies absolutely inside
 * it, so the carousel's own size cannot feed back into the measurement. Each layout stores the new
 * size, which renders the carousel again with the right page width and height. Buttons and callers
 * both move the pages through the same `handle`.
 */
import {type RefObject, useState} from 'react';
import {useOrientation} from '#/corvana-screens/primitives/orientation';
import {t} from '#/corvana-screens/texts/translations';
import {Carousel, type CarouselHandle, type CarouselProps} from '#/platform/carousel';
import {isRtl} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {StyleSheet, testProps, View} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {useCvThemeState} from '../theme/theme-provider';

type PagesProps<Entry> = Pick<CarouselProps<Entry>, 'items' | 'draw' | 'dots' | 'loop' | 'testID'> & {
  handle: RefObject<CarouselHandle | null>;
  /** Without one the pages fill the room they stand in. */
  height?: number;
  /**
   * Any true value turns the pages every `AUTOPLAY_MS`; otherwise the carousel is given 0.
   */
  autoplay?: unknown;
  showsButtons?: unknown;
};

const AUTOPLAY_MS = 2500;

/** Where the room has no height of its own. */
export const LEAST_HEIGHT = 200;

/**
 * `testID` is taken out of the rest so that it marks the outer box and is not passed to the
 * carousel as well.
 */
export function Pages<Entry>({height, autoplay, showsButtons, testID, ...carousel}: PagesProps<Entry>) {
  const {screenWidth} = useOrientation();
  const {color} = useCvThemeState();
  // Unset until the first layout. Until then, or when a side measures 0, the screen width and
  // `LEAST_HEIGHT` stand in.
  const [room, setRoom] = useState<{width: number; height: number}>();
  const {handle, items} = carousel;

  // Adding the length before the remainder keeps a step back from going negative: from page 0 of
  // 3, (0 - 1 + 3) % 3 is 2. The chevron flips in right-to-left layouts, where the next page lies
  // to the left.
  const button = (name: string, step: 1 | -1) => (
    <AppTouchable
      accessibilityLabel={t(name)}
      onPress={() => handle.current?.scrollTo((handle.current.index() + step + items.length) % items.length)}
      style={[styles.button, step > 0 ? styles.atEnd : styles.atStart]}
    >
      <Icon name={step > 0 === isRtl() ? 'chevron-left' : 'chevron-right'} size={32} color={color.primary} />
    </AppTouchable>
  );

  return (
    <View
      {...(testID ? testProps(testID) : undefined)}
      onLayout={({nativeEvent}) => setRoom(nativeEvent.layout)}
      style={height ? {height} : styles.filling}
    >
      <View style={StyleSheet.absoluteFill}>
        <Carousel
          {...carousel}
          pageWidth={room?.width || screenWidth}
          height={height || room?.height || LEAST_HEIGHT}
          autoplayMs={autoplay ? AUTOPLAY_MS : 0}
        />
      </View>
      {showsButtons && items.length > 1 ? (
        <>
          {button('Previous', -1)}
          {button('Next', 1)}
        </>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  filling: {flex: 1, minHeight: LEAST_HEIGHT},
  button: {position: 'absolute', top: '50%', marginTop: -22, padding: 6},
  atStart: {start: 0},
  atEnd: {end: 0},
});
