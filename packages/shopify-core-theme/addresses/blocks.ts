/*
 * Registers the address form and the address list as block types; the form is handed over as a
 * dynamic import, so its code can load separately.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {laterForm} from '../forms/later-form';
import {later} from '../later-views';

const AddressForm = laterForm(() => import('./address-form.later'));

export function registerAddressBlocks(): void {
  registerBlockTypes([
    blockType('shopify/create-address', () => AddressForm),
    blockType('shopify/address-list', later('AddressList')),
  ]);
}
