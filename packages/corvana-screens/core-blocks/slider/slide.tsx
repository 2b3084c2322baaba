/*
 * Holds what both swipers share: the settings they take, the ratio and delay they compute, and the
 * slide they draw. A swiper asks for the ratio of its first slide, then draws each slide with its
 * own fit and analytics context. A press reports the click, announces it and runs the action, in
 * that order.
 */
import {redactAction} from '#/corvana-core/analytics/redact-action';
import type {AnyRecord, Block, OnAction} from '#/corvana-core/types';
import {StyleSheet} from '#/platform/views';
import {AppImage} from '../app-image';
import {addressOf, numberOf, recordOf} from '../attributes';
import {type SizedPicture, usePictureRatio} from '../picture-shape';
import {announceBannerClick, type PressableAttributes, reportBlockClick, spokenName} from '../press';
import {PressArea} from '../press-area';

export interface SwiperAttributes {
  autoplay?: boolean;
  /** Seconds. */
  auto_swipe_delay?: number | string;
  hidePagination?: boolean;
  centerPagination?: boolean;
  activeDotColor?: string;
  customImageHeight?: number | string;
  __corvana_analytics_parent_id?: string;
  __corvana_analytics_parent_name?: string;
}

export interface SwiperProps {
  innerBlocks: Block[];
  attributes: SwiperAttributes;
  onAction: OnAction;
  clientId?: string;
}

type SlideAttributes = PressableAttributes & SizedPicture & {image?: unknown};

/**
 * The empty record lets callers take fields from a missing slide: for an empty slider the ratio is
 * sought with no frame and no address.
 */
const slideAttributes = (slide: Block | undefined) => recordOf<SlideAttributes>(slide?.attributes) ?? {};
const slideAddress = (slide: Block | undefined) => addressOf(slideAttributes(slide).image);
/** All slides have the shape of the first one's frame. */
export function useSlideRatio([first]: Block[]): number | undefined {
  const {imageContainerStyle, thumbnail_meta} = slideAttributes(first);
  return usePictureRatio([imageContainerStyle, thumbnail_meta], slideAddress(first));
}

/**
 * Slides without a clientId share this one id in reports and test marks, while the carousels tell
 * them apart by index.
 */
const slideId = (slide: Block) => slide.clientId ?? 'image-slider-no-client-id';
/**
 * Only a missing reading becomes 3 seconds; a delay of 0 stays 0.
 */
export const swipeDelay = ({auto_swipe_delay}: SwiperAttributes) => numberOf(auto_swipe_delay) ?? 3;

interface SlideProps {
  slide: Block;
  fit: 'contain' | 'cover';
  /** What analytics learns about the slider around it. */
  context: AnyRecord;
  swiper: SwiperAttributes;
  onAction?: OnAction;
}

/** One picture of a slider. */
export function Slide({slide, fit, context, swiper, onAction}: SlideProps) {
  const attributes = slideAttributes(slide);
  const {corvanaAction} = attributes;
  const address = slideAddress(slide);
  const press = () => {
    // Analytics and the banner event get this redacted copy, whereas onAction below needs the
    // action as the page gave it.
    const blockAction = redactAction(corvanaAction);
    reportBlockClick(
      {
        blockType: 'corvana_slider',
        blockId: slideId(slide),
        labels: attributes.__corvana_analytics,
        hasResource: Boolean(slide.id),
        address,
        parentId: swiper.__corvana_analytics_parent_id,
        parentName: swiper.__corvana_analytics_parent_name,
      },
      {...context, blockAction},
    );
    // Unlike picturePress, this comes after the click report and passes no item_id.
    announceBannerClick(blockAction);
    onAction?.(corvanaAction);
  };
  // Without an action there is no press handler, so such a slide reports nothing either.
  return (
    <PressArea
      testID={`corvana_slider-item-${slideId(slide)}`}
      accessibilityLabel={spokenName(attributes)}
      onPress={corvanaAction && press}
      style={styles.fill}
    >
      <AppImage fastImage uri={address} resizeMode={fit} style={styles.fill} />
    </PressArea>
  );
}

const styles = StyleSheet.create({fill: {width: '100%', height: '100%'}});
