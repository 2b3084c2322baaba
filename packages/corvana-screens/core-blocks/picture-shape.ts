import {useEffect, useState} from 'react';
import {imageSize} from '#/platform/images';
import {numberOf, recordOf} from './attributes';

/** The sizes that the editor stores with a picture, so that its room is there before it has loaded. */
export interface SizedPicture {
  thumbnail_meta?: unknown;
  imageContainerStyle?: unknown;
}

function ratioOf(size: unknown): number | undefined {
  const {width, height} = recordOf<{width?: unknown; height?: unknown}>(size) ?? {};
  const ratio = (numberOf(width) ?? 0) / (numberOf(height) ?? 0);
  return ratio > 0 && Number.isFinite(ratio) ? ratio : undefined;
}

/** Width by height: of the picture itself, else of the frame that it was given. */
export function storedRatio({thumbnail_meta, imageContainerStyle}: SizedPicture): number | undefined {
  return ratioOf(thumbnail_meta) ?? ratioOf(imageContainerStyle);
}

/** The stored ratio; without one it comes as soon as the picture has been measured. */
export function usePictureRatio(picture: SizedPicture, address: string | undefined): number | undefined {
  const stored = storedRatio(picture);
  const [measured, setMeasured] = useState<{address: string; ratio?: number}>();
  const wanted = stored ? undefined : address;

  useEffect(() => {
    if (!wanted) return;
    let outdated = false;
    imageSize(wanted).then(
      (size) => {
        if (!outdated) setMeasured({address: wanted, ratio: ratioOf(size)});
      },
      (error) => console.warn('A picture without a stored size could not be measured:', error),
    );
    return () => {
      outdated = true;
    };
  }, [wanted]);

  return stored ?? (measured?.address === wanted ? measured?.ratio : undefined);
}
