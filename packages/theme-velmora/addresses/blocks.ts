import {blockType} from '#/corvana-core/plugins/blocks';
import {ShopifyAddAddressWrapper} from './form-flow/address-form';
import {MyAddress} from './form-flow/my-address';

export const addressBlocks = [
  blockType('theme-velmora/add-new-address-form', () => ShopifyAddAddressWrapper),
  blockType('theme-velmora/my-address', () => MyAddress),
];
