/** A page puts blocks of its own on a tile: inside an inner block whose attribute `slotId` names the place. */
import type {Block} from '#/corvana-core/types';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import type {TileProps} from './attributes';

type SlotProps = Pick<TileProps, 'innerBlocks' | 'BlockItem' | 'blockData' | 'onAction'>;

export function getBlocksBySlotId(innerBlocks: Block[] | undefined, slotId: string): Block[] {
  // The first block that has both the wanted `slotId` and inner blocks wins. One with the right
  // name but no inner blocks is passed over, and no match gives an empty list.
  return innerBlocks?.find((block) => block.attributes?.slotId === slotId && block.innerBlocks)?.innerBlocks ?? [];
}

export function ProductSlotBlock({slotId, innerBlocks, BlockItem, blockData, onAction}: SlotProps & {slotId: string}) {
  // The component that draws blocks is handed in from outside, so without it a slot stays empty
  // even if it has blocks.
  if (!BlockItem) return null;
  return getBlocksBySlotId(innerBlocks, slotId).map((block, place) => (
    <View key={block.clientId ?? place} style={styles.block}>
      <BlockItem block={block} blockData={blockData} onAction={onAction} />
    </View>
  ));
}

function SlotRow({style, ...slot}: SlotProps & {slotId: string; style: ViewStyle}) {
  // Asked before the row is drawn, because the row has margins of its own that would otherwise
  // leave a space above or below the title for an empty slot.
  if (getBlocksBySlotId(slot.innerBlocks, slot.slotId).length === 0) return null;
  return (
    <View style={[styles.row, style]}>
      <ProductSlotBlock {...slot} />
    </View>
  );
}

/** The two slots on the picture. */
export const InnerBlocks = (props: SlotProps) => (
  <>
    <SlotRow {...props} slotId="top-left" style={styles.topLeft} />
    <SlotRow {...props} slotId="top-right" style={styles.topRight} />
  </>
);

/**
 * Unlike the two slots on the picture, this one and the next lie in the flow of the texts and push
 * them apart.
 */
export const AboveTitle = (props: SlotProps) => <SlotRow {...props} slotId="above-title" style={styles.above} />;
export const BelowTitle = (props: SlotProps) => <SlotRow {...props} slotId="below-title" style={styles.below} />;

const styles = StyleSheet.create({
  block: {marginHorizontal: 2},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'},
  topLeft: {position: 'absolute', top: 4, start: 2},
  topRight: {position: 'absolute', top: 4, end: 2},
  above: {marginVertical: 6, marginStart: -2},
  below: {marginTop: 6, marginStart: -2},
});
