import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {SubMenu} from './menus/sub-menu';

/** The kit's one block. */
export function registerSubMenu(): void {
  registerBlockType(blockType('corvana/sub-menu', () => SubMenu));
}
