/*
 * Builds the tree of all that is read of a product, with picture sizes that suit the device and
 * the settings. The size for the product page is fixed as the module loads, the one for lists is
 * looked up at each call. The result is a fresh copy, which filters may change in place.
 */
import {getImageSize} from '#/corvana-core/images/image-size';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import {screenSize} from '#/platform/device';
import type {FieldTree} from '../../types';
import {fields} from '../selection';
import {fullUrl, money, type PictureSize, scaledUrl} from './parts';

/** The pictures of the product page: a long screen is a phone's, which needs no more. */
export function mediaSize({width, height}: {width: number; height: number}): number {
  // 2340 by 1080 gives about 2.17 and so 500; 1600 by 1000 gives exactly 1.6, which is not above
  // the limit, and so 800.
  return height / width > 1.6 ? 500 : 800;
}

const MEDIA_SIZE = mediaSize(screenSize());

function listPicture(): PictureSize {
  // There may be no size set for this type, hence the empty object.
  const {width, height} = (getImageSize({type: 'collection-page-product'}) ?? {}) as {width?: number; height?: number};
  // A side of zero counts as missing; with neither side given, the height is held to 511.
  if (!width && !height) return {maxHeight: 511};
  // Only the sides that are set are sent: a width of 300 alone gives `{maxWidth: 300}`.
  return {...(height && {maxHeight: height}), ...(width && {maxWidth: width})};
}

/** All that the app reads of a product; packages may widen it before it is sent. */
export function getSingleProductField(): FieldTree {
  const picture = listPicture();
  const pageInfo = fields('hasNextPage hasPreviousPage');
  // This object stands under both `priceRange` and `compareAtPriceRange`, and `money` in many more
  // places.
  const priceRange = {maxVariantPrice: money, minVariantPrice: money};
  const variant: FieldTree = {
    ...fields('availableForSale quantityAvailable sku id title'),
    selectedOptions: fields('name value'),
    image: {src: fullUrl, url: scaledUrl(picture)},
    price: money,
    compareAtPrice: money,
  };
  // The copy parts these shared objects. Without it, a filter that changes `minVariantPrice` in
  // place would also change the compared prices and each other tree that holds `money`.
  return workingCopy<FieldTree>({
    ...fields('id title tags handle totalInventory description descriptionHtml onlineStoreUrl productType vendor'),
    availableForSale: true,
    media: {
      __args: {first: 250},
      edges: {
        node: {
          mediaContentType: true,
          __on: [
            {
              __typeName: 'Video',
              ...fields('id mediaContentType'),
              sources: fields('url height format width'),
              previewImage: {originalSrc: fullUrl},
            },
            {
              __typeName: 'MediaImage',
              ...fields('id mediaContentType'),
              image: {
                ...fields('height id width'),
                originalSrc: fullUrl,
                url: scaledUrl({maxHeight: MEDIA_SIZE, maxWidth: MEDIA_SIZE}),
              },
            },
          ],
        },
      },
    },
    priceRange,
    compareAtPriceRange: priceRange,
    options: fields('id name values'),
    corvana_hide_product_status: {
      __aliasFor: 'metafield',
      __args: {namespace: 'corvana', key: 'hide_product_status'},
      value: true,
    },
    variants: {__args: {first: 250}, pageInfo, edges: {node: variant}},
    images: {
      __args: {first: 250},
      pageInfo,
      edges: {node: {...fields('altText height width'), src: fullUrl, url: scaledUrl(picture)}},
    },
  });
}
