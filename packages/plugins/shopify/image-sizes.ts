/** How large, and in which shape, the shop wants its product pictures. */
import {type WantedSize, withSizeInName} from '#/commerce/images/size-in-name';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {isSet, textOr, wholeNumber} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';

type Place = {type?: string} | null | undefined;
type SizeEntry = {image_context?: string; max_width?: unknown; max_height?: unknown} | null | undefined;

/**
 * A side that is missing or 0 is left out, so a `max_width` of '600' alone gives only a width of
 * 600. With neither side, the width is 400 for a product on a collection page and 800 elsewhere.
 */
function sizeOf(entry: SizeEntry, type: string | undefined): WantedSize {
  // The dashboard writes texts: a number is none of its values.
  const [width, height] = [entry?.max_width, entry?.max_height].map((value) => wholeNumber(textOr(value, ''), 0));
  if (!width && !height) return {width: type === 'collection-page-product' ? 400 : 800};
  return {...(width ? {width} : {}), ...(height ? {height} : {})};
}

export function activateImageSizeFilter({settings}: {settings: AnyRecord}): void {
  const entries: SizeEntry[] = Array.isArray(settings.image_size) ? settings.image_size : [];
  // When two entries name the same place, the later one wins. Looking them up here once spares a
  // search through the list for each picture.
  const byPlace = new Map(entries.map((entry) => [entry?.image_context, entry]));
  // The value that comes in is ignored: the size is decided by the place alone.
  addFilter('corvana-image-sizes', 'corvana-shopify', (_: unknown, place: Place) =>
    sizeOf(byPlace.get(place?.type), place?.type),
  );
}

/**
 * The address changes only when both sides are known; with one of them missing or 0 it is returned
 * as it came.
 */
export function imageResize(url: string, {width, height}: WantedSize): string {
  return url && width && height ? withSizeInName(url, {width, height}) : url;
}

/**
 * The filters for shapes are added only where their switch is set, so without it nothing here
 * alters the values of the code that asks. They read the settings at each call.
 */
export function addImageShapeFilters(settings: AnyRecord): void {
  if (isSet(settings.enable_custom_image_ratio_for_products)) {
    addFilter('product-grid-image-ratio', 'product-image', () => settings.custom_image_ratio);
    addFilter('product-grid-image-resize-mode', 'product-image', () => settings.image_resize_mode_for_products);
  }
  if (isSet(settings.enable_custom_image_ratio_for_pdp_products)) {
    addFilter('pdp-image-ratio', 'product-image', () => settings.custom_image_ratio_pdp);
  }
  // Each side has its own fallback: a width of 600 without a height gives 600 by 1080. Pictures of
  // other places keep their address.
  const {width, height} = (settings.product_detail_image_swiper_size ?? {}) as WantedSize;
  addFilter('corvana-image-url-helper', 'custom-corvana-image-url-helper', (url: string, place: Place) =>
    place?.type === 'product-detail-image-swiper' ? imageResize(url, {width: width || 1080, height: height || 1080}) : url,
  );
}
