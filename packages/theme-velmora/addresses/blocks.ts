import {blockType} from '#/corvana-core/plugins/blocks';
import {MyAddressesNew} from './book/my-addresses';
import {ShopifyAddAddressWrapper} from './form-flow/address-form';
import {MyAddress} from './form-flow/my-address';
import {ScreenAddAddress} from './manual/add-address';
import {ScreenSearchAddress} from './search/search-screen';

export const addressBlocks = [
  blockType('theme-velmora/add-new-address-form', () => ShopifyAddAddressWrapper),
  blockType('theme-velmora/my-address', () => MyAddress),
  blockType('theme-velmora/serach-address-page', () => ScreenSearchAddress),
  blockType('theme-velmora/add-address-page', () => ScreenAddAddress),
  blockType('theme-velmora/address-display-new', () => MyAddressesNew),
];
