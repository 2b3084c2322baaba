/*
 * Draws a product's pictures, or its pictures and videos, as a carousel of fixed height.
 * useProductImages gives the lists, the carousel's handle and the way to open the viewer.
 * PdPProductImage adds the block's own settings for the dots and hands it all to PdpImageSwiper,
 * with the overlay on top.
 */
import {useState} from 'react';
import {type ProductImagesModel, useProductImages} from '#/commerce/product/gallery/use-product-images';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {BlockViewProps} from '#/corvana-core/types';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, View} from '#/platform/views';
import {type GalleryAttributes, GalleryOverlay, ownStylesOf} from '#/shopify-core-theme/product-page/gallery/overlay';
import {
  dotsOf,
  NoPicture,
  pageOfVariant,
  type SwiperAttributes,
  useFollowVariant,
} from '#/shopify-core-theme/product-page/gallery/swiper';
import {fullAddressOf, type GalleryEntry, placeInViewer} from '../entries';
import {Slide} from '../slide';

/**
 * The carousel and the area around it share this height.
 */
const HEIGHT = 350;

/** The gallery of the earlier product page: the basic shop's, at a fixed height and with this shop's picture sizes. */
export function PdPProductImage(props: BlockViewProps<GalleryAttributes>) {
  const gallery = useProductImages({...props, isMedia: getExtensionAsBoolean('shopify', 'enable_pdp_video_media')});
  // The fields after the spread win over the gallery's own. The dots are centred just for the
  // number 1, and their colour is the block's, then the gallery's, then dark grey; an empty one is
  // passed over.
  const attributes = {
    ...gallery,
    smallPagination: Boolean(props.attributes.smallPagination),
    centerPagination: props.attributes.centerPagination === 1,
    customDotColor: ownStylesOf(props).active_dot_color || gallery.customDotColor || '#212121',
  };
  return (
    <View style={[styles.area, attributes.smallPagination && styles.aboveDots]}>
      <PdpImageSwiper swiperRef={gallery.swiperRef} openImage={gallery.openImage} attributes={attributes} />
      <GalleryOverlay {...props} />
    </View>
  );
}

type SwiperProps = Pick<ProductImagesModel, 'swiperRef' | 'openImage'> & {attributes: SwiperAttributes};

function PdpImageSwiper({swiperRef, openImage, attributes}: SwiperProps) {
  const startIndex = pageOfVariant(attributes);
  // Until the first turn there is no state and shown follows startIndex, even when the variant
  // changes it. From then on the page reported by the carousel counts, and the slide on it is the
  // one that plays.
  const [shown = startIndex, setShown] = useState<number>();
  const {width} = useWindowSize();
  useFollowVariant(swiperRef, attributes);
  const entries: GalleryEntry[] = attributes.isMedia ? attributes.media : attributes.imageList;
  // The viewer holds pictures alone, so the place is looked up by address. With picture A, a video
  // and picture B in the pager, pressing B on page 2 opens place 1.
  const open = (entry: GalleryEntry) => openImage(placeInViewer(attributes.imageList, fullAddressOf(entry)));
  if (entries.length === 0) return <NoPicture />;
  return (
    <Carousel
      testID="product-image-swiper"
      handle={swiperRef}
      items={entries}
      draw={(entry, page) => <Slide entry={entry} isPlaying={page === shown} onPicture={open} />}
      pageWidth={width}
      height={HEIGHT}
      startIndex={startIndex}
      dots={dotsOf(attributes)}
      onIndex={setShown}
    />
  );
}

/**
 * Small dots get 16 of room below the area.
 */
const styles = StyleSheet.create({area: {height: HEIGHT}, aboveDots: {marginBottom: 16}});
