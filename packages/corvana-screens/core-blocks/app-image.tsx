import {Image, type ImageSource} from '#/platform/images';
import {CorvanaImage, type CorvanaImageProps} from './corvana-image';

export interface AppImageProps extends Omit<CorvanaImageProps, 'source' | 'blockName'> {
  uri?: string;
  src?: ImageSource;
  /** Draws it as the shop's settings say. */
  fastImage?: boolean;
}

export function AppImage({uri, src = '', fastImage, ...props}: AppImageProps) {
  const View = fastImage ? CorvanaImage : Image;
  return <View {...props} source={uri ? {uri} : src} />;
}
