/*
 * Ties the names of the address blocks to the views that draw them. Each entry gives a function
 * that yields the view: some return a component imported here, others go through `later`, which is
 * given the view's name instead. The two saved-address lists are also wrapped in `forCustomers`. A
 * name is a plain string matched as written, so its spelling has to stay as it is.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {later} from '../later-views';
import {forCustomers} from '../shell/customers-only';
import {CartAddressSummary, CartTotalSavingsMargin} from './cart-card/form-flow-card';
import {CartAddressSummaryV2} from './cart-card/map-flow-card';
import {ShopifyAddAddressWrapper} from './form-flow/address-form';
import {ScreenAddAddress} from './manual/add-address';
import {AddressPage} from './map-page/address-page';
import {Pincode} from './pincode/strip';

export const addressBlocks = [
  blockType('corvana/cart-address-summary', () => CartAddressSummary),
  blockType('theme-velmora/cart-total-savings-margin', () => CartTotalSavingsMargin),
  blockType('theme-velmora/cart-address-summary-v2', () => CartAddressSummaryV2),
  blockType('theme-velmora/enter-pincode-block', () => Pincode),
  blockType('theme-velmora/address-page', () => AddressPage),
  blockType('theme-velmora/add-new-address-form', () => ShopifyAddAddressWrapper),
  blockType('theme-velmora/my-address', forCustomers(later('MyAddress'))),
  blockType('theme-velmora/serach-address-page', later('ScreenSearchAddress')),
  blockType('theme-velmora/add-address-page', () => ScreenAddAddress),
  blockType('theme-velmora/address-display-new', forCustomers(later('MyAddressesNew'))),
];
