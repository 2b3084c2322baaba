import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ShopifyAddressListener} from '../countries/address-listener';
import {ConditionBlock, ConditionBlockItem} from './conditions/condition-blocks';

/** The blocks of the customer's account and addresses. */
export function registerCustomerBlocks(): void {
  registerBlockTypes([
    blockType('corvana/app-condition-block', () => ConditionBlock),
    blockType('corvana/app-condition-block-item', () => ConditionBlockItem),
    blockType('corvana/shopify-address-listener', () => ShopifyAddressListener),
  ]);
}
