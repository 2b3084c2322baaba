/*
 * Draws other colours of a product as a sideways row of pictures in a titled card.
 * `ImageVariation` gets the colours from `useColours` and decides whether the card stands at all;
 * `ScrollBlocks` draws the tiles. Each colour brings its own action, which a tap hands to
 * `onAction` unchanged.
 */
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {BlockCard} from '#/corvana-ui/cards/block-card';
import {Image} from '#/platform/images';
import {List} from '#/platform/lists';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {type Colour, useColours} from './colours';

/**
 * A colour without a picture keeps its grey frame and can still be tapped. The title is not drawn,
 * but serves as the label for screen readers. Ids are the keys of the list, so they must differ.
 */
function ScrollBlocks({attributes: {products}, onAction}: {attributes: {products: Colour[]}; onAction: OnAction}) {
  return (
    <List
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
      data={products}
      keyExtractor={({id}) => id}
      renderItem={({item: {title, imageUrl, corvanaAction}}) => (
        <Touchable
          accessibilityRole="button"
          accessibilityLabel={title}
          style={styles.frame}
          onPress={() => onAction(corvanaAction)}
        >
          {imageUrl ? <Image source={imageUrl} fit="cover" style={styles.picture} /> : null}
        </Touchable>
      )}
    />
  );
}

/** A picture of each other colour of the product; a tap opens it. Its room is there before, or the sizes below would move. */
export function ImageVariation({
  attributes: {productIds, title = 'Color'},
  onAction,
}: BlockViewProps<{productIds?: string; title?: string}>) {
  const {colours, isAwaited} = useColours(productIds);
  // The card goes only when there is nothing to show and nothing to wait for. During a first read
  // the list is empty, yet the card stays.
  if (colours.length === 0 && !isAwaited) return null;
  return (
    <BlockCard attributes={{title}}>
      <View style={styles.room}>
        <ScrollBlocks attributes={{products: colours}} onAction={onAction} />
      </View>
    </BlockCard>
  );
}

/**
 * The room is 75 + 12 = 87 high, as much as a tile with the padding below it. Both the room and
 * the row use these two constants, so that the card keeps its height when the tiles arrive.
 */
const SIDE = 75;
const SPACE_BELOW = 12;

const styles = StyleSheet.create({
  room: {minHeight: SIDE + SPACE_BELOW},
  row: {gap: 8, paddingHorizontal: 12, paddingBottom: SPACE_BELOW},
  frame: {width: SIDE, height: SIDE, borderRadius: 6, overflow: 'hidden', backgroundColor: '#80808020'},
  picture: {width: SIDE, height: SIDE},
});
