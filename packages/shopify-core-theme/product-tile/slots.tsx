/** Blocks that a page puts into the corners of a tile's picture. They read the tile's product, and only show. */
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {StyleSheet, View} from '#/platform/views';

type Props = Pick<BlockViewProps, 'innerBlocks' | 'BlockItem' | 'BlocksView' | 'blockData'>;

export function ProductSlotBlock({innerBlocks, BlockItem, slotId, ...rest}: Props & {slotId: string}) {
  // The first block that carries the id wins, even with an empty list, so a later one with the
  // same slotId is not drawn.
  const isSlot = (block: Block) => block.attributes?.slotId === slotId && block.innerBlocks;
  // Two levels are read: innerBlocks holds the slots, and the slot's own innerBlocks hold what is
  // drawn.
  return listedBlocks(listedBlocks(innerBlocks).find(isSlot)?.innerBlocks).map((block, position) => (
    <View key={block.clientId ?? position} style={styles.item}>
      <BlockItem block={block} {...rest} />
    </View>
  ));
}

/**
 * The corners are set by start and end, so "top-left" is the leading corner and moves to the right
 * where the layout runs from right to left.
 */
export function InnerBlocks(props: Props) {
  return (
    <>
      <View style={[styles.corner, {start: 2}]}>
        <ProductSlotBlock {...props} slotId="top-left" />
      </View>
      <View style={[styles.corner, {end: 2}]}>
        <ProductSlotBlock {...props} slotId="top-right" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  corner: {position: 'absolute', top: 4, flexDirection: 'row', flexWrap: 'wrap'},
  item: {marginHorizontal: 2},
});
