/*
 * Draws a card around inner blocks that are laid out in columns. The column count goes two ways:
 * to the list as an attribute of its page, and into the inner blocks as a default. Both values are
 * memoised, since InnerBlocks draws its blocks again when they change.
 */
import {useMemo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {BlockCard, type CardAttributes, type TitledAttributes, titledCard} from '../card/block-card';
import {blocksOfParent, InnerBlocks} from '../inner-blocks';
import type {BlockLabels} from '../press';

type Attributes = CardAttributes &
  TitledAttributes & {
    itemsPerLine?: number;
    enableGap?: boolean;
    __corvana_analytics?: BlockLabels;
  };

/** Pictures in columns, such as the kinds of products that a shop sells. */
export function Grid({attributes, innerBlocks, clientId, onAction}: BlockViewProps<Attributes>) {
  const {itemsPerLine, enableGap, __corvana_analytics: labels} = attributes;
  // A tile with its own numColumns of 2 keeps it when itemsPerLine is 3, while the list still gets
  // 3.
  const blocks = useMemo(
    () => blocksOfParent(innerBlocks, {clientId, labels, defaults: {numColumns: itemsPerLine, enableGap}}),
    [innerBlocks, clientId, labels, itemsPerLine, enableGap],
  );
  const page = useMemo(() => ({horizontal: false, numColumns: itemsPerLine}), [itemsPerLine]);
  // The result of titledCard is spread last, so it wins over block attributes of the same name.
  return (
    <BlockCard clientId={clientId} attributes={{...attributes, ...titledCard(attributes)}} onAction={onAction}>
      <InnerBlocks blocks={blocks} attributes={page} onAction={onAction} />
    </BlockCard>
  );
}
