import {fits} from '#/corvana-screens/primitives/remote-image';
import {Image, type ImageProps, type ImageSource} from '#/platform/images';

export type ResizeMode = keyof typeof fits;

interface AppImageProps extends Omit<ImageProps, 'source'> {
  uri?: string | null;
  /** A built-in picture or a source record; counts where there is no `uri`. */
  src?: ImageSource;
  resizeMode?: ResizeMode;
}

export function AppImage({uri, src, resizeMode, ...props}: AppImageProps) {
  return <Image fit={resizeMode && fits[resizeMode]} {...props} source={uri ? {uri} : (src ?? '')} />;
}

/** A block's properties name no picture, and are no business of the image view. */
export function AppImageBlock() {
  return <AppImage />;
}
