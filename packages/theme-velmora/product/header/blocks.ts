/*
 * Pairs the names of two header blocks with functions that return their views when called.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {ProductHeader} from './header';
import {MultipleViewMoreOptions} from './view-more';

export const headerBlocks = [
  blockType('theme-velmora/product-header', () => ProductHeader),
  blockType('theme-velmora/multiple-view-more-options', () => MultipleViewMoreOptions),
];
