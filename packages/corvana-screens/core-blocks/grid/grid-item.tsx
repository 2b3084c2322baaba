/*
 * Draws one picture tile of a grid, sized from the screen width and the column count, with an
 * optional caption and press action. GridItem reads the theme colours and passes GridTile a ground
 * colour and a function that draws the caption, so GridTile itself looks up no colours. The
 * picture lies over a box whose shape is fixed beforehand, so the tile does not change its height
 * when the picture loads.
 */
import type {ReactNode} from 'react';
import {imageSizeHelper} from '#/corvana-core/images/image-size';
import type {OnAction} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet, type TextProps, View} from '#/platform/views';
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

export interface GridItemProps {
  attributes: Attributes;
  clientId?: string;
  onAction?: OnAction;
  onPress?(): void;
}

/**
 * Margin on each side of a tile, so two neighbours in a row stand 8 apart.
 */
const GAP = 4;

/** One picture of a grid, with a caption. */
export function GridItem(props: GridItemProps) {
  const {ground, text} = useBlockColors();
  return <GridTile {...props} ground={ground} drawCaption={(caption) => <ThemeText size="sm" color={text} {...caption} />} />;
}

type GridTileProps = GridItemProps & {ground: string; drawCaption(caption: TextProps): ReactNode};

export function GridTile({attributes, clientId, onAction, onPress, ground, drawCaption}: GridTileProps) {
  const {screenWidth} = useOrientation();
  // `uri` wins over `image` when both are given.
  const address = textOf(attributes.uri) ?? addressOf(attributes.image);
  const caption = textOf(attributes.text);
  const gap = attributes.enableGap ? GAP : 0;
  // The margins on both sides come off the column: three columns with gaps on a screen of 390 give
  // 390 / 3 - 2 * 4 = 122. A column count that is missing or 0 becomes 4, which also rules out a
  // division by zero.
  const width = screenWidth / (numberOf(attributes.numColumns) || 4) - 2 * gap;
  // The picture's own size is asked before that of its frame; if neither tells a shape, the tile
  // is square.
  const aspectRatio = ratioOfFirst([attributes.thumbnail_meta, attributes.imageContainerStyle]) ?? 1;
  // A tile with a caption gets no label of its own, as the caption is text already. It has no
  // bottom margin either, because the caption row fills that space.
  return (
    <PressArea
      testID={clientId}
      accessibilityLabel={caption ? undefined : spokenName(attributes)}
      onPress={picturePress({blockType: 'corvana_grid', attributes, clientId, address, onAction, onPress})}
      style={{width, margin: gap, marginBottom: caption ? 0 : gap}}
    >
      <View style={[styles.tile, {backgroundColor: ground, aspectRatio}]}>
        <Image source={address ? imageSizeHelper(address, {type: 'grid-item', width}) : ''} style={styles.picture} />
      </View>
      {caption ? (
        <View style={[styles.belowPicture, {marginHorizontal: -gap}]}>
          {drawCaption({numberOfLines: 2, style: styles.caption, children: caption})}
        </View>
      ) : null}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  tile: {borderRadius: 4},
  picture: {position: 'absolute', width: '100%', height: '100%', borderRadius: 4},
  // It reaches into the margins between the tiles.
  belowPicture: {minHeight: 20, paddingVertical: 2},
  caption: {textAlign: 'center'},
});
