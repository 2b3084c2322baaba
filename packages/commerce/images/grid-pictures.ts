import {addFilter} from '#/corvana-core/hooks/hooks';
import {withSizeInName} from './size-in-name';

type Place = {type?: string; width?: number} | undefined;

/** Only the store's own files come in every size. */
const IS_STORE_FILE = /^https?:\/\/[^/]+\/(cdn\/shop|s)\/files\//;
/** Few sizes, so that a picture is made and kept once for all phones. Screens have two or three points to a unit. */
const STEP = 100;

export function fittingCopy(url: string, place: Place): string {
  const {type, width = 0} = place ?? {};
  if (type !== 'grid-item' || !width || !IS_STORE_FILE.test(url) || /_\d*x\d*\./.test(url)) return url;
  return withSizeInName(url, {width: Math.ceil((2 * width) / STEP) * STEP});
}

/** A grid shows small what the shop has uploaded large. */
export function registerGridPictures(): void {
  addFilter('corvana-image-url-helper', 'commerce/grid-pictures', fittingCopy);
}
