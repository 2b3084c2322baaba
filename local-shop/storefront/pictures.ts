/*
 * Answers pictures and other media with addresses made from the file name and the request's
 * origin, and with ids derived from the file name, so neither has to be stored. `mediaAnswer` uses
 * `imageAnswer` for its preview and adds the fields of its own kind.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Media, Picture} from '../types';
import {globalId, numberFromName} from './ids';
import type {Answer, StorefrontRequest} from './schema';

/**
 * `encodeURI` leaves slashes alone, so a file may lie in a folder.
 */
export const fileAddress = (file: string, origin: string) => `${origin}/cdn/shop/files/${encodeURI(file)}?v=1`;

export function imageAnswer(picture: Picture | undefined, {origin}: StorefrontRequest) {
  if (!picture) return null;
  const address = fileAddress(picture.file, origin);
  // Sizes are joined on with `&`, which works only because the address already has a query. A
  // width of 300 alone gives `?v=1&width=300`; missing sizes and 0 are dropped.
  const sized = ({maxWidth, maxHeight}: Storefront.ImageTransformInput = {}) =>
    [address, maxWidth && `width=${maxWidth}`, maxHeight && `height=${maxHeight}`].filter(Boolean).join('&');
  return {
    id: globalId('ProductImage', numberFromName(picture.file)),
    altText: picture.alt ?? null,
    width: picture.width,
    height: picture.height,
    // Here the size comes wrapped in `transform`, which may be null; `transformedSrc` gets it as
    // its arguments directly.
    url: ({transform}: Storefront.ImageUrlArgs) => sized(transform ?? {}),
    src: address,
    originalSrc: address,
    transformedSrc: (size: Storefront.ImageTransformedSrcArgs) => sized(size),
  } satisfies Answer<Storefront.Image>;
}

const kinds = {
  image: {type: 'MediaImage', mediaContentType: 'IMAGE'},
  video: {type: 'Video', mediaContentType: 'VIDEO'},
  'external-video': {type: 'ExternalVideo', mediaContentType: 'EXTERNAL_VIDEO'},
  model: {type: 'Model3d', mediaContentType: 'MODEL_3D'},
};

/**
 * A medium without a file of its own is known by its picture's file. Paging uses the same id in
 * its cursors.
 */
export const mediaId = (media: Media) => globalId(kinds[media.kind].type, numberFromName(media.file ?? media.picture.file));

export function mediaAnswer(media: Media, request: StorefrontRequest) {
  const {type, mediaContentType} = kinds[media.kind];
  const previewImage = imageAnswer(media.picture, request);
  const file = media.file ?? '';
  // A full web address is kept as it is; another name is taken as a file of the shop.
  const url = /^https?:/.test(file) ? file : fileAddress(file, request.origin);
  const {width, height} = media.picture;
  // The entries for all kinds are built, but only that of `media.kind` is spread into the answer.
  // An external video counts as YouTube unless its address contains "vimeo".
  const own = {
    image: {image: previewImage},
    video: {sources: [{url, format: 'mp4', mimeType: 'video/mp4', width, height}]},
    'external-video': {embedUrl: url, embeddedUrl: url, originUrl: url, host: file.includes('vimeo') ? 'VIMEO' : 'YOUTUBE'},
    model: {sources: [{url, format: 'glb', mimeType: 'model/gltf-binary', filesize: 0}]},
  } satisfies {image: Answer<Storefront.MediaImage>} & Record<Exclude<Media['kind'], 'image'>, object>;
  return {
    __typename: type,
    id: mediaId(media),
    alt: media.picture.alt ?? null,
    mediaContentType,
    previewImage,
    presentation: null,
    ...own[media.kind],
  };
}
