import {memo, useMemo} from 'react';
import {sameData} from '#/corvana-core/data-sources/kept';
import type {BlockViewProps} from '#/corvana-core/types';
import {listedBlocks} from '../inner-blocks';
import type {BlockLabels} from '../press';
import {ImageSwiper} from './image-swiper';
import {ListSwiper} from './list-swiper';
import type {SwiperAttributes} from './slide';

type Attributes = Omit<SwiperAttributes, 'autoplay' | '__corvana_analytics_parent_id' | '__corvana_analytics_parent_name'> & {
  /** "SwiperFlatlist" chooses slides that fill the window's width and cut their pictures. */
  renderComponent?: string;
  __corvana_analytics?: BlockLabels;
};

/** A page's data changes often; the slides don't until the page is read again, and would lose their place. */
const SteadySwiper = memo(ImageSwiper, (before, next) => sameData(before.innerBlocks, next.innerBlocks));
const FullSwiper = memo(ListSwiper);

/** Pictures that come one after the other by themselves. */
export function Slider({attributes, innerBlocks, clientId, onAction}: BlockViewProps<Attributes>) {
  const swiperAttributes = useMemo((): SwiperAttributes => {
    const {hidePagination, customImageHeight, centerPagination, activeDotColor, auto_swipe_delay} = attributes;
    return {
      autoplay: true,
      hidePagination,
      customImageHeight,
      centerPagination,
      activeDotColor,
      __corvana_analytics_parent_id: clientId,
      __corvana_analytics_parent_name: attributes.__corvana_analytics?.blockLabel,
      auto_swipe_delay,
    };
  }, [attributes, clientId]);
  const slides = useMemo(() => listedBlocks(innerBlocks), [innerBlocks]);
  const Swiper = attributes.renderComponent === 'SwiperFlatlist' ? FullSwiper : SteadySwiper;
  return <Swiper innerBlocks={slides} onAction={onAction} attributes={swiperAttributes} />;
}
