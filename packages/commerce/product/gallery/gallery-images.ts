/** Which pictures and videos a product's gallery shows. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isEmpty, isSet} from '#/corvana-core/settings/readings';
import {imageResizeHelper} from '../../images/resize';
import type {WantedSize} from '../../images/size-in-name';
import {shopSetting} from '../../settings/switches';
import type {ProductNode} from '../../types';
import type {OptionMap} from '../product';

export interface ProductGalleryImage {
  /** At full size. */
  uri?: string;
  thumbnail?: string;
  width?: number | null;
  height?: number | null;
  altText?: string | null;
}

interface MediaPicture {
  originalSrc?: string;
  thumbnail?: string;
  width?: number | null;
  height?: number | null;
}

export interface MediaEntry {
  node: {
    id?: string;
    mediaContentType: string;
    image?: MediaPicture | null;
    previewImage?: MediaPicture | null;
    sources?: {url?: string; width?: number; height?: number}[];
  };
}

export interface ProductImageFilterOptions {
  enabled?: boolean;
  /** The option whose value picks the images, such as "Colour". */
  optionKey?: string;
  /** Alt texts that mark an image of the picked value, with "{{optionKey}}", "{{optionValue}}" and "{{sku}}" in them. */
  optionKeyMatchString?: string;
  optionKeyMatchStrings?: string[];
  handlizeOptionKey?: boolean;
  handlizeOptionValue?: boolean;
  /** Its values are the alt texts of images that show for every value. */
  alwaysShowImageOptions?: Record<string, string>;
}

const thumbnailOf = (url: string | undefined, customSize?: WantedSize) =>
  imageResizeHelper(url, {type: 'product-detail-image', customSize});

export function galleryImages(images: ProductNode['images'], customSize?: WantedSize): ProductGalleryImage[] {
  const keepsAltText = !isSet(shopSetting('disable_pdp_image_switching_using_alt_text'));
  return (images?.edges ?? []).map(({node: {src, width, height, altText}}) => ({
    thumbnail: thumbnailOf(src, customSize),
    width,
    height,
    uri: src,
    ...(keepsAltText && {altText}),
  }));
}

/** Copies: the product belongs to the query cache. */
export function galleryMedia(media: ProductNode['media'], customSize?: WantedSize): MediaEntry[] {
  return ((media?.edges ?? []) as MediaEntry[]).flatMap((edge) => {
    const {mediaContentType: kind} = edge.node;
    if (kind !== 'IMAGE' && kind !== 'VIDEO') return [];
    const member = kind === 'IMAGE' ? 'image' : 'previewImage';
    const picture = edge.node[member];
    return {
      ...edge,
      node: {...edge.node, [member]: picture && {...picture, thumbnail: thumbnailOf(picture.originalSrc, customSize)}},
    };
  });
}

/** "Café Noir" is "cafe-noir". */
function asHandle(text: string | undefined): string {
  const plain = (text ?? '').normalize('NFD').replace(/[\u0300-\u036f]/g, '');
  return plain.replace(/\W+/g, '-').replace(/^-|-$/g, '').toLowerCase();
}

/** The pictures that belong to what the shopper has picked, where a plugin says how to tell. */
export function visibleImages(
  imageList: ProductGalleryImage[],
  selectedOptions: OptionMap | undefined,
  sku: string | null | undefined,
) {
  const rules = applyFilters<ProductImageFilterOptions>('shopify-product-image-filter-options', {enabled: false});
  const asked = {imageList, selectedOptions, imageFilterOptions: rules, selectedVariantSKU: sku};
  const chosen = applyFilters<ProductGalleryImage[] | null>('shopify-product-image-filter', null, asked);
  if (chosen && !isEmpty(chosen)) return chosen;

  const {enabled, optionKey = '', optionKeyMatchString = '', optionKeyMatchStrings = [], alwaysShowImageOptions = {}} = rules;
  const picked = selectedOptions?.[optionKey];
  if (!enabled || (optionKey && !picked)) return imageList;
  const name = rules.handlizeOptionKey ? asHandle(optionKey) : optionKey;
  const value = rules.handlizeOptionValue ? asHandle(picked) : (picked ?? '');
  const filled = (pattern: string) =>
    pattern
      .replace('{{optionKey}}', () => name)
      .replace('{{optionValue}}', () => value)
      .replace('{{sku}}', () => sku ?? '');
  const shown = [...Object.values(alwaysShowImageOptions), ...[optionKeyMatchString, ...optionKeyMatchStrings].map(filled)];
  return imageList.filter(({altText}) => !altText || shown.includes(altText));
}
