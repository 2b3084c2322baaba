/*
 * Defines the pages for a customer's addresses and profile, each a single block on a white,
 * scrolling screen. The three address forms differ only in their titles.
 */
import type {InAppPageDefinition} from '#/corvana-core/types';
import {block, WHITE, WHOLE_SCREEN} from './parts';

/**
 * Pages spread this into their own attributes. The address form adds flexGrow to the scrolled
 * content, so that it fills the screen when short and can still grow beyond it.
 */
const scrolling = {renderType: 'normal', renderInScroll: true, ...WHITE, ...WHOLE_SCREEN};

/** The form edits the address that its action brings along, and creates one when it brings none. */
const addressForm = (title: string): InAppPageDefinition => ({
  type: 'normal',
  title,
  attributes: {...scrolling, scrollViewContentContainerStyle: {flexGrow: 1}},
  blocks: [block('shopify/create-address', 'corvana-create-address')],
});

export const accountPages = (): Record<string, InAppPageDefinition> => ({
  AddressListCustomerCart: {
    type: 'normal',
    title: 'Shipping Address',
    attributes: {...scrolling},
    blocks: [block('shopify/address-list', 'corvana-address-list')],
  },
  shippingAddressCreateCustomer: addressForm('Create Address'),
  shippingAddressCreateGuest: addressForm('Guest: Create Address'),
  shippingAddressEditCustomer: addressForm('Edit Address'),
  MyProfile: {
    type: 'normal',
    title: 'My Profile',
    attributes: {...scrolling},
    blocks: [block('shopify/my-profile-edit', 'corvana-client-id')],
  },
});
