/*
 * Works out the gallery's size, loads its pictures through useProductImages and lays
 * GalleryOverlay over NewSwiper. The block's raw settings are turned into the plain booleans the
 * swiper expects, and both children share the same block props.
 */
import {useProductImages} from '#/commerce/product/gallery/use-product-images';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, View} from '#/platform/views';
import {type GalleryAttributes, GalleryOverlay, ownStylesOf} from './overlay';
import {NewSwiper} from './swiper';

const HEIGHT_WITHOUT_RATIO = 450;

/** The gallery of the product page. */
export function ProductImage(props: BlockViewProps<GalleryAttributes>) {
  const {attributes} = props;
  const gallery = useProductImages({...props, isMedia: getExtensionAsBoolean('shopify', 'enable_pdp_video_media')});
  const {width} = useWindowSize();
  // The ratio is height over width: a window 400 wide with a ratio of 1.25 gives a height of 500.
  // A missing or zero ratio falls back to the fixed height.
  const height = gallery.imageRatio ? width * gallery.imageRatio : HEIGHT_WITHOUT_RATIO;

  // In the swiper's attributes the gallery's values are spread first, so that the converted flags
  // and the shop's own dot colour replace them.
  return (
    <View style={[{height}, Boolean(attributes.smallPagination) && styles.roomForDots]}>
      <NewSwiper
        swiperRef={gallery.swiperRef}
        openImage={gallery.openImage}
        size={{width, height}}
        attributes={{
          ...gallery,
          smallPagination: Boolean(attributes.smallPagination),
          centerPagination: isLooselyTrue(attributes.centerPagination),
          customDotColor: ownStylesOf(props).active_dot_color || gallery.customDotColor,
        }}
      />
      <GalleryOverlay {...props} />
    </View>
  );
}

/**
 * Small dots hang 15 below the gallery's edge, so this margin keeps the next block off them.
 */
const styles = StyleSheet.create({roomForDots: {marginBottom: 16}});
