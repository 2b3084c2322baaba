/*
 * Chooses what stands above a collection's products. The page's blocks take precedence over the
 * picture, and with hideHeader set, or with neither to show, it draws nothing.
 */
import {useKept} from '#/corvana-core/data-sources/kept';
import {asList, finishedBlocks} from '#/corvana-core/templates/values';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';

export type HeaderAttributes = {hideHeader?: boolean; headerBlocks?: unknown; ___excludeParsing?: unknown};

type HeaderProps = BlockViewProps<HeaderAttributes> & {collection?: {image?: {url?: string} | null} | null};

/** Above the products: the page's own blocks, else the collection's picture. */
export function HeaderBlock({collection, BlocksView, attributes, onAction, currentAction}: HeaderProps) {
  const {hideHeader, headerBlocks} = attributes;
  const areTemplates = asList(attributes.___excludeParsing).includes('headerBlocks');
  // The hook runs before the hideHeader return because React needs the same hooks in the same
  // order on every render.
  const page = useKept({blocks: areTemplates ? asList<Block>(headerBlocks) : finishedBlocks(headerBlocks)});
  if (hideHeader) return null;
  // Without a BlocksView the blocks cannot be drawn, so the picture gets its turn even when there
  // are some.
  if (page.blocks.length && BlocksView) return <BlocksView inAppPage={page} onAction={onAction} currentAction={currentAction} />;
  const uri = collection?.image?.url;
  return uri ? <Image source={{uri}} fit="cover" style={{width: '100%', height: 200}} /> : null;
}
