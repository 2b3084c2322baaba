import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {TabBlock} from './pet-tabs/tab-block';

/** What the shop's owner builds home and campaign pages from. */
export const homeBlocks: NamedBlockType[] = [blockType('velmora/tab-bar', () => TabBlock)];
