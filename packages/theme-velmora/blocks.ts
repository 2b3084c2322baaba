import type {NamedBlockType} from '#/corvana-core/types';
import {homeBlocks} from './home/blocks';
import {productBlocks} from './product/blocks';

/** Each folder lists its own blocks. Of two with one name the later is drawn. */
export const themeBlocks: NamedBlockType[] = [...homeBlocks, ...productBlocks];
