/*
 * Shows slides in a looping carousel sized to the view around it. That view is measured after
 * layout, the width gives the height through the first slide's ratio, and the carousel appears
 * once the height is above 0.
 */
import {useState} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {Carousel, type DotStyles} from '#/platform/carousel';
import {View} from '#/platform/views';
import {useOrientation} from '../../primitives/orientation';
import {Slide, type SwiperAttributes, type SwiperProps, swipeDelay, useSlideRatio} from './slide';

/** Slides that fill the room they stand in and show their pictures whole. */
export function ImageSwiper({innerBlocks, attributes, onAction, clientId}: SwiperProps) {
  const {screenWidth} = useOrientation();
  const [ownWidth, setOwnWidth] = useState<number>();
  const ratio = useSlideRatio(innerBlocks);
  // The window's width serves until the first layout is reported, and also when the reported width
  // is 0.
  const width = ownWidth || screenWidth;
  // A height of its own wins and is read as a whole number, so "120.7" gives 120. Otherwise a
  // width of 390 and a ratio of 2 give 195, and with no ratio the height is 0.
  const height = wholeNumber(attributes.customImageHeight, 0) || (ratio ? width / ratio : 0);
  const context = {
    blockAttributes: attributes,
    blockClientId: clientId,
    __corvana_analytics_parent_id: attributes.__corvana_analytics_parent_id,
    __corvana_analytics_parent_name: attributes.__corvana_analytics_parent_name,
  };
  // The outer view is drawn even at height 0, so its width can still be measured. The delay is
  // rounded to tenths of a second: 2.54 becomes 2500 ms.
  return (
    <View onLayout={({nativeEvent}) => setOwnWidth(nativeEvent.layout.width)} style={{height}}>
      {height > 0 && (
        <Carousel
          items={innerBlocks}
          keyOf={(slide, index) => slide.clientId ?? String(index)}
          draw={(slide) => <Slide slide={slide} fit="contain" context={context} swiper={attributes} onAction={onAction} />}
          pageWidth={width}
          height={height}
          loop
          autoplayMs={attributes.autoplay ? Math.round(swipeDelay(attributes) * 10) * 100 : 0}
          dots={attributes.hidePagination ? false : dotStyles(attributes)}
        />
      )}
    </View>
  );
}

function dotStyles({centerPagination, activeDotColor}: SwiperAttributes): DotStyles {
  return {
    row: {
      position: 'absolute',
      bottom: 16,
      start: 0,
      end: 0,
      gap: 0,
      paddingVertical: 0,
      paddingStart: centerPagination ? 0 : 12,
      justifyContent: centerPagination ? 'center' : 'flex-start',
    },
    dot: {width: 6, height: 6, borderRadius: 4, margin: 2, backgroundColor: '#94A3B8'},
    active: {width: 12, backgroundColor: activeDotColor || '#0F172A'},
  };
}
