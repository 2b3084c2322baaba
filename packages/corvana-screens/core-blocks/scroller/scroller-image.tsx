/*
 * Draws one pressable picture at the height its scroller dictates and derives the width from the
 * picture's shape. The address feeds the ratio, the image and the click report alike, and
 * picturePress builds the handler that reports and then runs the action.
 */
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, testProps} from '#/platform/views';
import {addressOf, numberOf} from '../attributes';
import {CorvanaImage} from '../corvana-image';
import {type SizedPicture, usePictureRatio} from '../picture-shape';
import {type PressableAttributes, picturePress, spokenName} from '../press';
import {PressArea} from '../press-area';

type Attributes = PressableAttributes &
  SizedPicture & {
    /**
     * A plain string carries no id, so a press on such a picture is reported without a resource
     * id.
     */
    image?: string | {url?: string; id?: string};
    /** Given by the scroller. */
    PARENT_HEIGHT?: number;
    ENABLE_GAP?: boolean;
  };

interface ScrollerImageProps extends BlockViewProps<Attributes> {
  onPress?(): void;
}

/** One picture of an image scroller, as wide as its shape needs. */
export function ScrollerImage({attributes, clientId, onAction, onPress}: ScrollerImageProps) {
  const address = addressOf(attributes.image);
  const ratio = usePictureRatio([attributes.thumbnail_meta || attributes.imageContainerStyle], address);
  // A height of 130 and a ratio of 1.5 give a width of 195; while no ratio is known the picture is
  // a square of 130. Without a height from the scroller both sides are 0.
  const height = numberOf(attributes.PARENT_HEIGHT) ?? 0;
  return (
    <PressArea
      {...testProps(`corvana_imagescroller-item-${clientId}`)}
      accessibilityLabel={spokenName(attributes)}
      activeOpacity={0.98}
      style={{width: height * (ratio ?? 1), height, marginStart: attributes.ENABLE_GAP ? 8 : 0}}
      onPress={picturePress({blockType: 'corvana_banner', attributes, clientId, address, onAction, onPress})}
    >
      <CorvanaImage blockName="corvana/imagescroller-item" source={address ?? ''} style={styles.picture} />
    </PressArea>
  );
}

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}});
