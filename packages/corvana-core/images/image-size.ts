import {applyFilters} from '../hooks/hooks';

interface ImagePlace {
  /** Where the picture is shown, such as "collection-page-product". */
  type?: string;
  [member: string]: unknown;
}
type WantedSize = Record<string, unknown>;

/** The address of a picture that fits the place, as the commerce package or a theme decides; else the address itself. */
export function imageSizeHelper(url: string, place?: ImagePlace): string {
  return applyFilters('corvana-image-url-helper', url, place);
}

export function getImageSize(place: ImagePlace & {customSize?: WantedSize}): WantedSize | null {
  if (place.customSize && Object.keys(place.customSize).length > 0) return place.customSize;
  return applyFilters<WantedSize | null>('corvana-image-sizes', null, place);
}
