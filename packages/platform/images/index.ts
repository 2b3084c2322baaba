import {Image as ExpoImage} from 'expo-image';
import {Image as NativeImage} from 'react-native';
import type {Size} from '../types';

export {Image} from './image';
export type {ImageProps, ImageSource} from './types';

/** Never rejects: false means that the picture did not come. */
export function prefetchImage(url: string): Promise<boolean> {
  return ExpoImage.prefetch(url).catch(() => false);
}

export async function isImageCached(url: string): Promise<boolean> {
  return Boolean(await ExpoImage.getCachePathAsync(url).catch(() => null));
}

/** React Native reads only the head of a file, but knows no SVG. */
export async function imageSize(url: string): Promise<Size> {
  const {width, height} = await NativeImage.getSize(url).catch(() => ExpoImage.loadAsync(url));
  return {width, height};
}
