/*
 * Lays the listed inner blocks out as a looping carousel of pictures, each a button that reports
 * its promotion and then runs its action. One height serves all slides, worked out from the
 * window's width and a single picture ratio.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {addressOf, numberOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {spokenName} from '#/corvana-screens/core-blocks/press';
import {useSlideRatio} from '#/corvana-screens/core-blocks/slider/slide';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable} from '#/platform/views';
import {type Promoted, trackPromotionChoice} from '../promotion';

/**
 * Lies on all four sides of a slide, so the height takes it off before dividing by the ratio and
 * adds it again. A window 400 wide with ratio 2 gives a slide of 280, a picture of 260 by 130 and
 * a height of 150.
 */
const PADDING = 10;
/**
 * In milliseconds, whereas autoPlayDelay is given in seconds and multiplied by 1000.
 */
const STAYS_FOR = 3000;

/** Pictures that come by themselves, each between its two neighbours. */
export function TrendingBanner({attributes, innerBlocks, onAction}: BlockViewProps<{autoPlayDelay?: number | string}>) {
  const slides = listedBlocks(innerBlocks);
  const ratio = useSlideRatio(slides) ?? 1;
  const {width} = useWindowSize();
  // Leaves 15 % of the window on either side for the neighbours.
  const slideWidth = width * 0.7;
  const open = (slide: Promoted) => {
    trackPromotionChoice(slide, 'resourceName');
    onAction(slide.corvanaAction);
  };
  return (
    <Carousel
      items={slides}
      pageWidth={width}
      slideWidth={slideWidth}
      align="center"
      height={(slideWidth - 2 * PADDING) / ratio + 2 * PADDING}
      loop
      autoplayMs={STAYS_FOR}
      startAfterMs={(numberOf(attributes.autoPlayDelay) ?? 0) * 1000}
      draw={({attributes: slide = {}}) => (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={spokenName(slide)}
          activeOpacity={0.9}
          onPress={() => open(slide)}
          style={styles.slide}
        >
          <Image source={addressOf(slide.image) ?? ''} fit="contain" style={styles.picture} />
        </Touchable>
      )}
    />
  );
}

const styles = StyleSheet.create({slide: {flex: 1, padding: PADDING}, picture: {flex: 1}});
