import {blockType} from '#/corvana-core/plugins/blocks';
import {informationBlocks} from './information/blocks';
import {MetafieldsPageState} from './metafields-page-state';

export const productBlocks = [blockType('theme-velmora/use-metafields', () => MetafieldsPageState), ...informationBlocks];
