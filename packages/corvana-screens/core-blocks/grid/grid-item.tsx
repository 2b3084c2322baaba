import type {BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet} from '#/platform/views';
import {useOrientation} from '../../primitives/orientation';
import {ThemeText} from '../../primitives/theme-text';
import {useBlockColors} from '../../styles/block-colors';
import {addressOf, numberOf, textOf} from '../attributes';
import {ratioOfFirst, type SizedPicture} from '../picture-shape';
import {type PressableAttributes, picturePress, spokenName} from '../press';
import {PressArea} from '../press-area';

type Attributes = PressableAttributes &
  SizedPicture & {
    image?: {url?: string; id?: string};
    uri?: string;
    text?: string;
    numColumns?: number | string;
    enableGap?: boolean;
  };

interface GridItemProps extends BlockViewProps<Attributes> {
  onPress?(): void;
}

const GAP = 4;

/** One picture of a grid, with a caption. */
export function GridItem({attributes, clientId, onAction, onPress}: GridItemProps) {
  const {screenWidth} = useOrientation();
  const {ground, text} = useBlockColors();
  const address = textOf(attributes.uri) ?? addressOf(attributes.image);
  const caption = textOf(attributes.text);
  const gap = attributes.enableGap ? GAP : 0;
  const width = screenWidth / (numberOf(attributes.numColumns) || 4) - 2 * gap;
  return (
    <PressArea
      testID={clientId}
      accessibilityLabel={caption ? undefined : spokenName(attributes)}
      onPress={picturePress({blockType: 'corvana_grid', attributes, clientId, address, onAction, onPress})}
      style={[styles.tile, {backgroundColor: ground, width, margin: gap, marginBottom: caption ? 20 : gap}]}
    >
      <Image
        source={address ?? ''}
        style={[styles.picture, {aspectRatio: ratioOfFirst([attributes.thumbnail_meta, attributes.imageContainerStyle]) ?? 1}]}
      />
      {caption ? (
        <ThemeText size="sm" color={text} numberOfLines={2} style={styles.caption}>
          {caption}
        </ThemeText>
      ) : null}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  tile: {borderRadius: 4},
  picture: {width: '100%', borderRadius: 4},
  caption: {textAlign: 'center', marginTop: 6, marginBottom: 4},
});
