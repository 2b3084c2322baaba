import type {Block, BlockViewProps} from '#/corvana-core/types';

/** Plugins that change an order on its page say so under these two keys. */
export const rowBlock = (name: string, clientId: string): Block => ({
  name,
  clientId,
  attributes: {},
  dependencies: {pageState: ['productStatus', 'metaData']},
});

type Props = Pick<BlockViewProps, 'BlockItem' | 'onAction'> & {block: Block; entries: unknown[]};

/** A block, which themes can replace, for each entry. They are few and stand inside a page that scrolls, so they need no list. */
export function Repeated({block, entries, BlockItem, onAction}: Props) {
  return entries.map((entry, place) => (
    <BlockItem key={place} block={block} blockData={entry} blocksViewItemIndex={place} onAction={onAction} />
  ));
}
