/** What the galleries turn through: pictures, or pictures and videos. */
import type {MediaEntry, ProductGalleryImage} from '#/commerce/product/gallery/gallery-images';
import type {Metafields} from '../../backend/products';

/** A plugin's list may hold plain addresses. */
export type GalleryEntry = ProductGalleryImage | MediaEntry | string;

export const isMediaItem = (entry: GalleryEntry): entry is MediaEntry => typeof entry === 'object' && 'node' in entry;

export const isVideo = (entry: GalleryEntry): boolean => isMediaItem(entry) && entry.node.mediaContentType === 'VIDEO';

export function fullAddressOf(entry: GalleryEntry): string | undefined {
  if (typeof entry === 'string') return entry;
  return isMediaItem(entry) ? entry.node.image?.originalSrc : entry.uri;
}

export const stripPictureOf = (entry: GalleryEntry): string | undefined =>
  (isMediaItem(entry) && entry.node.previewImage?.thumbnail) || fullAddressOf(entry);

/** In place of dots, below the gallery. */
export const hasThumbnails = (metafields: Metafields | undefined): boolean => metafields?.scroller?.toLowerCase() === 'image';

/** Some products carry the key misspelt. */
export const certificateOf = (metafields: Metafields | undefined): string | undefined =>
  metafields?.certificate_of_authenticity || metafields?.certficate_of_authenticity || undefined;

interface Lists {
  imageList: ProductGalleryImage[];
  media: MediaEntry[];
}

/** Both lists with the variant's own picture in front, and no second time: its smaller copy has an address of its own. */
export function withVariantFirst({imageList, media}: Lists, url: string | undefined, fullUrl?: string): Lists {
  if (!url) return {imageList, media};
  const isOther = (entry: GalleryEntry) => ![url, fullUrl].includes(fullAddressOf(entry));
  const sized = {width: 1000, height: 1000, thumbnail: url};
  const image = {...sized, originalSrc: url, url};
  const node = {mediaContentType: 'IMAGE', id: url, image, sources: [], previewImage: {originalSrc: url, thumbnail: url}};
  return {
    imageList: [{...sized, uri: url, altText: url}, ...imageList.filter(isOther)],
    media: [{node}, ...media.filter(isOther)],
  };
}

/** The viewer has neither videos nor the variant's extra page, so its places are not those of the pager. */
export function placeInViewer(imageList: ProductGalleryImage[], address: string | undefined): {imageIndex?: number} {
  const place = imageList.findIndex((image) => fullAddressOf(image) === address);
  return place < 0 ? {} : {imageIndex: place};
}
