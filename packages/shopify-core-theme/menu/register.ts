/*
 * Ties 'corvana/drawer-menu' to a view that is imported directly, not fetched later.
 */
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {DrawerMenuBlock} from './drawer-menu';

export function registerDrawerMenu(): void {
  registerBlockType(blockType('corvana/drawer-menu', () => DrawerMenuBlock));
}
