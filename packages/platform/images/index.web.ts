import type {Size} from '../types';

export {Image} from './image';
export type {ImageProps, ImageSource} from './types';

/** The browser's own cache keeps what was loaded once. */
export function prefetchImage(url: string): Promise<boolean> {
  return imageSize(url).then(
    () => true,
    () => false,
  );
}

/** Browsers don't tell what their cache holds. */
export async function isImageCached(_url: string): Promise<boolean> {
  return false;
}

export function imageSize(url: string): Promise<Size> {
  return new Promise((resolve, reject) => {
    const image = new window.Image();
    image.onload = () => resolve({width: image.naturalWidth, height: image.naturalHeight});
    image.onerror = () => reject(new Error(`The picture ${url} could not be loaded`));
    image.src = url;
  });
}
