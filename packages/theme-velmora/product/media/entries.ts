/** What the galleries turn through: pictures, or pictures and videos. */
import type {MediaEntry, ProductGalleryImage} from '#/commerce/product/gallery/gallery-images';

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

interface Lists {
  imageList: ProductGalleryImage[];
  media: MediaEntry[];
}

/** Both lists with the variant's own picture in front. */
export function withVariantFirst({imageList, media}: Lists, url: string | undefined): Lists {
  if (!url) return {imageList, media};
  const sized = {width: 1000, height: 1000, thumbnail: url};
  const image = {...sized, originalSrc: url, url};
  const node = {mediaContentType: 'IMAGE', id: url, image, sources: [], previewImage: {originalSrc: url, thumbnail: url}};
  const isSameMedium = ({node: {image: other}}: MediaEntry) => other?.originalSrc === url && 'url' in other && other.url === url;
  return {
    imageList: [{...sized, uri: url, altText: url}, ...imageList.filter(({uri, thumbnail}) => uri !== url || thumbnail !== url)],
    media: [{node}, ...media.filter((entry) => !isSameMedium(entry))],
  };
}

/** The viewer has neither videos nor the variant's extra page, so its places are not those of the pager. */
export function placeInViewer(imageList: ProductGalleryImage[], address: string | undefined): {imageIndex?: number} {
  const place = imageList.findIndex((image) => fullAddressOf(image) === address);
  return place < 0 ? {} : {imageIndex: place};
}
