/*
 * Draws one pressable picture across a chosen width, with a height that follows from the picture's
 * ratio. The address is read first, because the ratio, the press and the image itself all depend
 * on it.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import type {ViewStyle} from '#/platform/views';
import {useOrientation} from '../../primitives/orientation';
import {addressOf, numberOf, recordOf} from '../attributes';
import {CorvanaImage} from '../corvana-image';
import {type SizedPicture, usePictureRatio} from '../picture-shape';
import {type PressableAttributes, picturePress, spokenName} from '../press';
import {PressArea} from '../press-area';

type Attributes = PressableAttributes &
  SizedPicture & {
    image?: string | {url?: string; id?: string};
    /** Room that the banner fills in place of the screen's width. */
    parentWidth?: number | string;
    forceSize?: boolean;
    dimensions?: {width?: number | string};
    style?: ViewStyle;
  };

interface BannerProps extends BlockViewProps<Attributes> {
  onPress?(): void;
}

/** A picture as wide as the screen. */
export function Banner({attributes, clientId, onAction, onPress}: BannerProps) {
  const {screenWidth} = useOrientation();
  const address = addressOf(attributes.image);
  // A width of 360 and a ratio of 2 give a height of 180. While there is no ratio the height is 0,
  // so the picture takes up no room.
  const ratio = usePictureRatio([attributes.thumbnail_meta || attributes.imageContainerStyle], address);
  const forced = attributes.forceSize ? numberOf(recordOf<{width?: unknown}>(attributes.dimensions)?.width) : undefined;
  // The first usable width wins: the forced one, then parentWidth, then the screen's. Zero falls
  // through, and so does "50%", which numberOf can't read as a number; "300.7" becomes 300.
  const width = Math.trunc(forced || numberOf(attributes.parentWidth) || screenWidth);
  return (
    <PressArea
      testID={`corvana_banner-${clientId}`}
      accessibilityLabel={spokenName(attributes)}
      activeOpacity={0.9}
      style={recordOf<ViewStyle>(attributes.style)}
      onPress={picturePress({blockType: 'corvana_banner', attributes, clientId, address, onAction, onPress})}
    >
      <CorvanaImage
        blockName="corvana/banner"
        source={address ?? ''}
        resizeMode="contain"
        style={{width, height: ratio ? width / ratio : 0}}
      />
    </PressArea>
  );
}
