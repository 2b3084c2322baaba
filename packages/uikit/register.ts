import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {later} from './later-views';

/** The kit's one block. */
export function registerSubMenu(): void {
  registerBlockType(blockType('corvana/sub-menu', later('SubMenu')));
}
