/*
 * Registers the free-gift component under its block name, handed over through a function.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {FreeGiftV2} from './free-gift-v2';

export const giftBlocks = [blockType('theme-velmora/free-gift-v2', () => FreeGiftV2)];
