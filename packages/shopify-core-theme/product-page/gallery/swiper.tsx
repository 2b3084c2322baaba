/*
 * Shows a product's pictures, or its mixed media, as pages of a Carousel. The variant's index
 * counts from 1, with 0 for none, while pages count from 0; pageOfVariant and useFollowVariant
 * both make that step. The first sets the page to begin at, the second scrolls there when the
 * variant or the number of pictures changes. The carousel reports its page back to NewSwiper,
 * which uses it to decide which video may play. A press on a picture calls openImage with a
 * position in imageList.
 */
import {useEffect, useState} from 'react';
import type {MediaEntry, ProductGalleryImage} from '#/commerce/product/gallery/gallery-images';
import type {ProductImagesModel} from '#/commerce/product/gallery/use-product-images';
import {imageSizeHelper} from '#/corvana-core/images/image-size';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppImage} from '#/corvana-ui/atoms/app-image';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {Carousel, type DotStyles} from '#/platform/carousel';
import {Icon} from '#/platform/icons';
import {useIsFocused} from '#/platform/navigation';
import type {Size} from '#/platform/types';
import {Video} from '#/platform/video';
import {StyleSheet, View} from '#/platform/views';

/**
 * The two flags are real booleans here, so raw block settings have to be converted by whoever
 * draws the swiper.
 */
export interface SwiperAttributes
  extends Pick<ProductImagesModel, 'isMedia' | 'index' | 'imageList' | 'media' | 'customDotColor'> {
  smallPagination: boolean;
  centerPagination: boolean;
}

type Props = Pick<ProductImagesModel, 'swiperRef' | 'openImage'> & {attributes: SwiperAttributes; size: Size};

const JUMP_AFTER_MS = 100;
const MANY_PICTURES = 24;

/** A plugin's list may hold plain addresses. */
export const addressOf = (image: ProductGalleryImage | string, member: 'uri' | 'thumbnail') =>
  typeof image === 'string' ? image : image[member];

/**
 * A missing address is passed on as it is and does not reach imageSizeHelper.
 */
export const sized = (url: string | undefined) => url && imageSizeHelper(url, {type: 'product-detail-image-swiper'});

export function dotsOf({smallPagination, centerPagination, customDotColor, imageList}: SwiperAttributes): DotStyles {
  // Everything scales from this height: small dots are 6 with an active one 12 wide, ordinary dots
  // 8 with an active one 16 wide. The small row lies below the pictures, hence its negative
  // bottom.
  const height = smallPagination ? 6 : 8;
  return {
    row: {
      position: 'absolute',
      bottom: smallPagination ? -15 : 4,
      paddingVertical: smallPagination ? 0 : 6,
      paddingHorizontal: 8,
      ...(centerPagination ? {alignSelf: 'center'} : {start: 4, justifyContent: 'flex-start'}),
      ...(imageList.length >= MANY_PICTURES && {maxWidth: '90%', overflow: 'hidden'}),
    },
    dot: {width: height, height, borderRadius: 4, backgroundColor: '#A9AEB7'},
    active: {width: 2 * height, backgroundColor: customDotColor || '#1B1B1B'},
  };
}

/** Where the pages begin: they can come long after the variant is known, and begin anew when a product's pictures change. */
export const pageOfVariant = ({index}: SwiperAttributes): number => Math.max(0, index - 1);

/** Turns to the picture of the variant that is chosen later. */
export function useFollowVariant(swiperRef: Props['swiperRef'], {index, imageList: {length}}: SwiperAttributes): void {
  // The length is a dependency so that the jump is made again once the pictures arrive. Index 3
  // scrolls to page 2 after the delay. The cleanup drops a waiting jump when another variant is
  // chosen in time or the gallery goes away.
  useEffect(() => {
    if (length === 0 || index < 1) return;
    const timer = setTimeout(() => swiperRef.current?.scrollTo(index - 1), JUMP_AFTER_MS);
    return () => clearTimeout(timer);
  }, [index, length, swiperRef]);
}

/** The product's pictures, or its pictures and videos, side by side. It moves to the picture of the chosen variant. */
export function NewSwiper({attributes, openImage, swiperRef, size}: Props) {
  const {isMedia, imageList, media} = attributes;
  const startIndex = pageOfVariant(attributes);
  // The state stays undefined until the carousel reports a page, so until then the active page
  // follows startIndex even if that changes. Putting startIndex into useState would freeze its
  // first value.
  const [activeIndex = startIndex, setActiveIndex] = useState<number>();
  const hasPictures = imageList.length > 0;
  // Has to stay above the early returns, since hooks must run in the same order on every render.
  useFollowVariant(swiperRef, attributes);

  const pages = {
    testID: 'product-image-swiper',
    handle: swiperRef,
    pageWidth: size.width,
    height: size.height,
    startIndex,
    dots: dotsOf(attributes),
    onIndex: setActiveIndex,
  };
  if (isMedia) {
    // The viewer has no videos, so its positions are not those of the pages.
    const positionOf = (url?: string) =>
      Math.max(
        0,
        imageList.findIndex((image) => addressOf(image, 'uri') === url),
      );
    const draw = (item: MediaEntry, page: number) => (
      <MediaItem
        item={item}
        size={size}
        isActive={page === activeIndex}
        onPress={() => openImage({imageIndex: positionOf(item.node.image?.originalSrc)})}
      />
    );
    // An entry without an id is keyed by its page.
    return <Carousel {...pages} items={media} draw={draw} keyOf={({node}, page) => node.id ?? String(page)} />;
  }
  if (!hasPictures) return <NoPicture />;
  // Without videos the pages and the viewer's pictures are the same list, so the page number can
  // be handed on directly.
  const draw = (image: ProductGalleryImage, imageIndex: number) => (
    <ImageItem uri={addressOf(image, 'thumbnail')} onPress={() => openImage({imageIndex})} />
  );
  return <Carousel {...pages} items={imageList} draw={draw} keyOf={(image) => addressOf(image, 'uri') ?? ''} />;
}

export const NoPicture = () => (
  <View style={[styles.centred, styles.noPicture]}>
    <Icon name="image" size={64} color="#94A3B8" />
  </View>
);

export function ImageItem({uri, onPress}: {uri?: string; onPress(): void}) {
  const {t} = useTexts();
  return (
    <AppTouchable accessibilityLabel={t('Enlarge picture')} onPress={onPress} style={styles.picture}>
      <AppImage uri={uri} resizeMode="contain" style={StyleSheet.absoluteFill} />
    </AppTouchable>
  );
}

function MediaItem({item: {node}, size, isActive, onPress}: {item: MediaEntry; size: Size; isActive: boolean; onPress(): void}) {
  const isPageShown = useIsFocused();
  // Pictures are drawn by the same ImageItem as in the plain gallery; all other media types are
  // treated as videos.
  if (node.mediaContentType === 'IMAGE') return <ImageItem uri={sized(node.image?.originalSrc)} onPress={onPress} />;
  // Takes the last source listed. An entry with no sources, or with no address in the last one,
  // shows the placeholder.
  const {url, width, height} = node.sources?.at(-1) ?? {};
  if (!url) return <NoPicture />;
  // The video takes no touches, so swipes reach the carousel. It plays only while its page is in
  // front and the screen has the focus. Its height follows its shape but stays within the page: on
  // a page of 400 by 400, a video of 1600 by 900 becomes 225 high, and one of 900 by 1600 is held
  // at 400. Without known measures it gets the full page height.
  return (
    <View pointerEvents="none" style={styles.centred}>
      <Video
        source={url}
        poster={sized(node.previewImage?.originalSrc)}
        paused={!isActive || !isPageShown}
        repeat
        controls={false}
        fit="contain"
        minBufferMs={10_000}
        style={{width: size.width, height: width && height ? Math.min(size.height, (height / width) * size.width) : size.height}}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {flex: 1, backgroundColor: '#FFFFFF'},
  centred: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  noPicture: {backgroundColor: '#94A3B822'},
});
