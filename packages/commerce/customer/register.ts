/*
 * Ties the names of the customer blocks to their components. The condition blocks and the address
 * listener are imported here, while the address chooser and the two update forms are only named to
 * `later`, which keeps their modules out of this one's imports.
 */
import {blockType, registerBlockTypes, STILL} from '#/corvana-core/plugins/blocks';
import {ShopifyAddressListener} from '../countries/address-listener';
import {later} from '../later-views';
import {ConditionBlock, ConditionBlockItem} from './conditions/condition-blocks';

/** The blocks of the customer's account and addresses. */
export function registerCustomerBlocks(): void {
  registerBlockTypes([
    blockType('corvana/app-condition-block', () => ConditionBlock, STILL),
    blockType('corvana/app-condition-block-item', () => ConditionBlockItem, STILL),
    blockType('corvana/shopify-address-listener', () => ShopifyAddressListener),
    blockType('shopify/address-chooser-modal-wrapper', later('ShopifyAddressChooserWrapper')),
    blockType('shopify/user-profile-update', later('UserProfileUpdate')),
    blockType('shopify/user-password-update', later('UpdatePassword')),
  ]);
}
