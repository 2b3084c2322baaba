import {getImageSize} from '#/corvana-core/images/image-size';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {joinParts} from '#/platform/values';
import {type WantedSize, withSizeInName} from './size-in-name';

export type {WantedSize};

/** The address under which the store's image service gives a smaller copy. */
export function imageResize<Address extends string | null | undefined>(url: Address, size?: WantedSize | null): Address | string {
  const {width, height} = size ?? {};
  if (!url || !(width || height)) return url;
  if (getExtensionConfig('shopify', 'image_resize_method', 'split') === 'query') {
    const wanted = joinParts([width && `width=${width}`, height && `height=${height}`], '&');
    return `${url}${url.includes('?') ? '&' : '?'}${wanted}`;
  }
  return withSizeInName(url, {width, height});
}

/** At the size that the shop has set for a place, such as "product-detail-image". */
export function imageResizeHelper<Address extends string | null | undefined>(
  url: Address,
  place: {type?: string; customSize?: WantedSize} = {},
): Address | string {
  return imageResize(url, getImageSize(place));
}
