import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';

export function registerDrawerMenu(): void {
  registerBlockType(blockType('corvana/drawer-menu', later('DrawerMenuBlock')));
}
