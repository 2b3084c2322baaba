import {useEffect, useMemo, useRef} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {Action, OnAction} from '#/corvana-core/types';
import type {CarouselHandle} from '#/platform/carousel/types';
import {isImageCached, prefetchImage} from '#/platform/images';
import type {WantedSize} from '../../images/size-in-name';
import {usePickedOptions} from '../options/use-product-options';
import {heightRatio, type ProductEdge, type VariantEdge} from '../product';
import {shareProduct} from '../share';
import {galleryImages, galleryMedia, type ProductGalleryImage, visibleImages} from './gallery-images';

interface Props {
  attributes?: {uri?: string; customDotColor?: string; corvanaAction?: Action; blockItem?: unknown};
  onAction?: OnAction;
  blockData?: unknown;
  /** The gallery shows videos too. */
  isMedia?: boolean;
  /** In place of the page's variant. */
  selectedVariant?: VariantEdge;
}

const PICTURES_AHEAD = 5;

function usePicturesAhead(images: ProductGalleryImage[]): void {
  useEffect(() => {
    for (const {thumbnail} of images.slice(0, PICTURES_AHEAD)) {
      if (typeof thumbnail === 'string') isImageCached(thumbnail).then((isThere) => isThere || prefetchImage(thumbnail));
    }
  }, [images]);
}

/** The gallery of the product page. */
export function useProductImages(props: Props, {customImageSize}: {customImageSize?: WantedSize} = {}) {
  const {attributes = {}, onAction} = props;
  const product = props.blockData as ProductEdge | undefined;
  const {images, media: allMedia} = product?.node ?? {};
  const {getState} = usePageStateApi();
  const {selectedOptions} = usePickedOptions(product);
  const pageVariant = usePageState((state) => state.variant as VariantEdge | undefined);
  const selectedVariant = props.selectedVariant ?? pageVariant;
  const {image, sku} = selectedVariant?.node ?? {};
  const swiperRef = useRef<CarouselHandle>(null);

  const {width, height} = customImageSize ?? {};
  const size = useMemo(() => (width || height ? {width, height} : undefined), [width, height]);
  const allImages = useMemo(() => galleryImages(images, size), [images, size]);
  const media = useMemo(() => galleryMedia(allMedia, size), [allMedia, size]);
  const imageList = useMemo(() => visibleImages(allImages, selectedOptions, sku), [allImages, selectedOptions, sku]);
  usePicturesAhead(imageList);

  const isMedia = Boolean(props.isMedia) && media.length > 0;
  const addresses = isMedia ? media.map(({node}) => node.image?.originalSrc) : imageList.map(({uri}) => uri);
  const ownRatio = heightRatio(imageList[0]);
  const givenOrShown = (position: unknown) => (typeof position === 'number' ? position : (swiperRef.current?.index() ?? 0));

  function openVideo({videoIndex}: {videoIndex?: number} = {}): void {
    const {sources, previewImage} = media[givenOrShown(videoIndex)]?.node ?? {};
    const source = sources?.[0];
    if (source?.url) onAction?.({action: 'OPEN_VIDEO', params: {source, thumbnail: previewImage?.thumbnail}});
  }

  function openImage({imageIndex}: {imageIndex?: number} = {}): void {
    const params = {product, indexImage: givenOrShown(imageIndex), selectedVariant, images: imageList};
    onAction?.({action: 'OPEN_PRODUCT_IMAGE', params});
  }

  return {
    openVideo,
    isMedia,
    media,
    swiperRef,
    onAction,
    /** Where the variant's picture stands, counted from 1; 0 when it is not shown. */
    index: image?.src ? addresses.lastIndexOf(image.src) + 1 : 0,
    imageList,
    corvanaAction: attributes.corvanaAction,
    customDotColor: attributes.customDotColor,
    imageRatio: Number(applyFilters<unknown>('pdp-image-ratio', ownRatio)) || ownRatio,
    shareProduct: () => shareProduct(product?.node, onAction, {url: attributes.uri}),
    currentImageIndex: usePageState((state) => state.currentImageIndex as number | undefined) ?? 0,
    setImageIndex: (currentImageIndex: number) => getState().setPageState({currentImageIndex}),
    openImage,
  };
}

export type ProductImagesModel = ReturnType<typeof useProductImages>;
