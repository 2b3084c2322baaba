import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ShopifyAddressChooserWrapper} from '../addresses/book/address-chooser';
import {ShopifyAddressListener} from '../countries/address-listener';
import {ConditionBlock, ConditionBlockItem} from './conditions/condition-blocks';
import {UpdatePassword, UserProfileUpdate} from './profile/profile-blocks';

/** The blocks of the customer's account and addresses. */
export function registerCustomerBlocks(): void {
  registerBlockTypes([
    blockType('corvana/app-condition-block', () => ConditionBlock),
    blockType('corvana/app-condition-block-item', () => ConditionBlockItem),
    blockType('corvana/shopify-address-listener', () => ShopifyAddressListener),
    blockType('shopify/address-chooser-modal-wrapper', () => ShopifyAddressChooserWrapper),
    blockType('shopify/user-profile-update', () => UserProfileUpdate),
    blockType('shopify/user-password-update', () => UpdatePassword),
  ]);
}
