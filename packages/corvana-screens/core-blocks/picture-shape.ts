import {useEffect, useState} from 'react';
import {imageSize} from '#/platform/images';
import {numberOf, recordOf} from './attributes';

/** The sizes that the editor stores with a picture, so that its room is there before it has loaded. */
export interface SizedPicture {
  /** Of the picture itself. */
  thumbnail_meta?: unknown;
  /** Of the frame that it was given. */
  imageContainerStyle?: unknown;
}

/** Width by height. */
export function ratioOf(size: unknown): number | undefined {
  const {width, height} = recordOf<{width?: unknown; height?: unknown}>(size) ?? {};
  const ratio = (numberOf(width) ?? 0) / (numberOf(height) ?? 0);
  return ratio > 0 && Number.isFinite(ratio) ? ratio : undefined;
}

/** The first size that tells a shape. */
export function ratioOfFirst(sizes: unknown[]): number | undefined {
  for (const size of sizes) {
    const ratio = ratioOf(size);
    if (ratio) return ratio;
  }
  return undefined;
}

/** Kept for the run: a picture that comes into sight again has its room at once. */
const measuredRatios = new Map<string, number>();

/** The ratio of the first size that tells one; without any it comes as soon as the picture has been measured. */
export function usePictureRatio(sizes: unknown[], address: string | undefined): number | undefined {
  const stored = ratioOfFirst(sizes);
  const [, setMeasured] = useState<string>();
  const wanted = stored ? undefined : address;

  useEffect(() => {
    if (!wanted || measuredRatios.has(wanted)) return;
    let outdated = false;
    imageSize(wanted).then(
      (size) => {
        measuredRatios.set(wanted, ratioOf(size) ?? 0);
        if (!outdated) setMeasured(wanted);
      },
      (error) => console.warn('A picture without a stored size could not be measured:', error),
    );
    return () => {
      outdated = true;
    };
  }, [wanted]);

  return stored ?? ((wanted && measuredRatios.get(wanted)) || undefined);
}
