/*
 * Draws a titled card with a sideways row of pictures in it. The height is settled once here and
 * handed both to the card and, through blocksOfParent, to each picture, which works out its own
 * width from it.
 */
import {useMemo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {numberOf} from '../attributes';
import {BlockCard, type CardAttributes, type TitledAttributes, titledCard} from '../card/block-card';
import {blocksOfParent, InnerBlocks} from '../inner-blocks';
import type {BlockLabels} from '../press';

type Attributes = CardAttributes &
  TitledAttributes & {
    customBlockHeight?: number | string;
    enableGap?: boolean;
    removeClippedSubviewsForIOS?: boolean;
    __corvana_analytics?: BlockLabels;
  };

const NO_MARGIN = {marginBottom: 0};

/** Pictures of one height in a row that scrolls sideways. */
export function ImageScroller({attributes, innerBlocks, clientId, onAction}: BlockViewProps<Attributes>) {
  const {enableGap = false, removeClippedSubviewsForIOS, __corvana_analytics: labels} = attributes;
  // A height of 0 counts as none: with pictures inside it becomes 130, and without any the row
  // takes no height.
  const height = numberOf(attributes.customBlockHeight) || (innerBlocks?.length ? 130 : 0);
  // The picture's view reads these two fixed values from its own attributes under the same names.
  const blocks = useMemo(
    () => blocksOfParent(innerBlocks, {clientId, labels, fixed: {PARENT_HEIGHT: height, ENABLE_GAP: enableGap}}),
    [innerBlocks, clientId, labels, height, enableGap],
  );
  const row = useMemo(
    () => ({horizontal: true, removeClippedSubviewsForIOS: Boolean(removeClippedSubviewsForIOS)}),
    [removeClippedSubviewsForIOS],
  );
  // The order matters: the title's values replace the raw attributes, and the two container styles
  // replace both.
  const card = {...attributes, ...titledCard(attributes), childContainerStyle: {height}, wholeContainerStyle: NO_MARGIN};
  return (
    <BlockCard clientId={`corvana_imagescroller-${clientId}`} attributes={card} onAction={onAction}>
      <InnerBlocks blocks={blocks} attributes={row} onAction={onAction} />
    </BlockCard>
  );
}
