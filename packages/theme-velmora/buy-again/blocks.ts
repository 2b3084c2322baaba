import {blockType} from '#/corvana-core/plugins/blocks';
import {Reorder} from './reorder';

export const buyAgainBlocks = [blockType('theme-velmora/reorder', () => Reorder)];
