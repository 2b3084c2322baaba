/*
 * Builds the list of pictures or videos for a product's gallery and keeps track of the selected
 * one. Product data and the chosen variant give the entries; taps and page changes set an index,
 * which is clamped and passed on to the picture hook. The caller gets both, plus a pager object
 * with the callbacks for the slides.
 */
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {useProductImages} from '#/commerce/product/gallery/use-product-images';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {BlockViewProps} from '#/corvana-core/types';
import {trackBoth} from '../../analytics/track';
import {productIdOf, usePageProduct, useSelectedVariant} from '../page-state';
import {fullAddressOf, type GalleryEntry, placeInViewer, withVariantFirst} from './entries';

/** What the gallery shows, and which page of it. Its functions never change, so that the slides are drawn only once. */
export function useGallery(props: BlockViewProps) {
  const showsVideos = getExtensionAsBoolean('shopify', 'enable_pdp_video_media');
  const record = usePageProduct();
  const pictures = useProductImages({...props, blockData: record, isMedia: showsVideos});
  const productId = shopifyIdHelper(productIdOf(record), true) || undefined;
  const variants = record?.node?.variants?.edges;
  const own = useSelectedVariant()?.node?.image;
  // A product with exactly one variant gets no variant picture, so its list keeps its own order.
  const variantPicture = (variants && variants.length !== 1 && (own?.url || own?.src)) || undefined;

  const {imageList, media, swiperRef} = pictures;
  const entries: GalleryEntry[] = useMemo(() => {
    const lists = withVariantFirst({imageList, media}, variantPicture, own?.src);
    return showsVideos && lists.media.length > 0 ? lists.media : lists.imageList;
  }, [imageList, media, variantPicture, own?.src, showsVideos]);

  const [isLoading, setLoading] = useState(true);
  const [shown, show] = useState({productId, index: 0});
  // Set while drawing, so a new product starts at index 0 before the old index can be painted. The
  // comparison keeps this from looping.
  if (shown.productId !== productId) show({productId, index: 0});
  // With 3 entries an index of 5 becomes 2; with none, min gives -1 and max brings it back to 0.
  const selected = Math.max(0, Math.min(shown.index, entries.length - 1));

  const latest = useRef({pictures, own, variantPicture});
  // Refreshed on each draw, so that callbacks with fixed identity still read the current pictures
  // and variant.
  latest.current = {pictures, own, variantPicture};
  useEffect(() => latest.current.pictures.setImageIndex(selected), [selected]);

  const handleChangeIndex = useCallback(({index}: {index: number}) => show((before) => ({...before, index})), []);

  const imageToZeroCallback = useCallback(() => {
    setLoading(false);
    handleChangeIndex({index: 0});
  }, [handleChangeIndex]);

  const openImage = useCallback((entry: GalleryEntry) => {
    const {pictures, own, variantPicture} = latest.current;
    const tapped = fullAddressOf(entry);
    // A tap on the variant's picture looks up its src, if there is one, in place of the tapped
    // address.
    pictures.openImage(placeInViewer(pictures.imageList, (tapped === variantPicture && own?.src) || tapped));
  }, []);

  function choose(index: number) {
    swiperRef.current?.scrollTo(index, true);
    handleChangeIndex({index});
    // Tracked here and not in handleChangeIndex, so index changes reported by the pager do not
    // count as clicks.
    trackBoth('click_image', {item_id: productId, image_index: index});
  }

  const pager = {swiperRef, entries, productId, customImageIndex: selected, openImage, handleChangeIndex, imageToZeroCallback};
  return {productId, entries, selected, isLoading, choose, pager};
}
