/*
 * Draws one picture, from uri when that is not empty and from src otherwise. The fit is worked out
 * here and reaches either view as an ordinary prop.
 */
import {Image, type ImageSource} from '#/platform/images';
import {fits} from '../primitives/remote-image';
import {CorvanaImage, type CorvanaImageProps} from './corvana-image';

interface AppImageProps extends Omit<CorvanaImageProps, 'source' | 'blockName'> {
  uri?: string;
  src?: ImageSource;
  /** Draws it as the shop's settings say. */
  fastImage?: boolean;
}

export function AppImage({uri, src = '', fastImage, resizeMode, ...props}: AppImageProps) {
  const View = fastImage ? CorvanaImage : Image;
  return <View fit={resizeMode && fits[resizeMode]} {...props} source={uri ? {uri} : src} />;
}
