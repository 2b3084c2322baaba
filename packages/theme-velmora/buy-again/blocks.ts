/*
 * Pairs the reorder block with the request that can run before it.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {Reorder} from './reorder';
import {askForReorders} from './use-reorder';

export const buyAgainBlocks = [blockType('theme-velmora/reorder', () => Reorder, {askAhead: () => askForReorders()})];
