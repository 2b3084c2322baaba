import {blockType} from '#/corvana-core/plugins/blocks';
import {MetafieldsPageState} from './metafields-page-state';

export const productBlocks = [blockType('theme-velmora/use-metafields', () => MetafieldsPageState)];
