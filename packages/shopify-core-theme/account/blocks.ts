/*
 * Registers the drawer's header and the two account forms as block types, with the forms behind
 * dynamic imports so that their code is not part of this module.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {laterForm} from '../forms/later-form';
import {later} from '../later-views';

const MyAccountEdit = laterForm(() => import('./profile-edit.later'));
const OtpLoginAccountDetails = laterForm(() => import('./account-details.later'));

export function registerAccountBlocks(): void {
  registerBlockTypes([
    blockType('shopify/drawer-header', later('DrawerHeader')),
    blockType('shopify/my-profile-edit', () => MyAccountEdit),
    blockType('corvana/account_details', () => OtpLoginAccountDetails),
  ]);
}
