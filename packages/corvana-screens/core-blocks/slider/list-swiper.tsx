/*
 * Shows slides in a looping carousel that takes its width from the window, without measuring the
 * room around it. Its height follows from the first slide's ratio alone: 390 wide at a ratio of 2
 * is 195 high, whatever customImageHeight says.
 */
import {Carousel, type DotStyles} from '#/platform/carousel';
import {useOrientation} from '../../primitives/orientation';
import {Slide, type SwiperAttributes, type SwiperProps, swipeDelay, useSlideRatio} from './slide';

/** Slides as wide as the window, which their pictures fill. */
export function ListSwiper({innerBlocks, attributes, onAction, clientId}: SwiperProps) {
  const {screenWidth} = useOrientation();
  const ratio = useSlideRatio(innerBlocks);
  // This return has to stay below the hooks, which must run in the same order at each drawing.
  if (!ratio) return null;
  const context = {
    blockAttributes: attributes,
    blockClientId: clientId,
    parentId: attributes.__corvana_analytics_parent_id,
    parentName: attributes.__corvana_analytics_parent_name,
  };
  return (
    <Carousel
      items={innerBlocks}
      keyOf={(slide, index) => slide.clientId ?? String(index)}
      draw={(slide) => <Slide slide={slide} fit="cover" context={context} swiper={attributes} onAction={onAction} />}
      pageWidth={screenWidth}
      height={screenWidth / ratio}
      loop
      autoplayMs={attributes.autoplay ? swipeDelay(attributes) * 1000 : 0}
      dots={attributes.hidePagination ? false : dotStyles(attributes)}
    />
  );
}

function dotStyles({centerPagination, activeDotColor}: SwiperAttributes): DotStyles {
  const place = centerPagination ? {start: 0, end: 0} : {start: 14};
  // Without an activeDotColor no colour key is added at all, so this style leaves the active dot's
  // colour open.
  return {
    row: {position: 'absolute', bottom: 0, gap: 0, ...place},
    dot: {width: 6, height: 6, borderRadius: 5, marginHorizontal: 3, backgroundColor: '#94A3B8'},
    active: {width: 12, ...(activeDotColor && {backgroundColor: activeDotColor})},
  };
}
