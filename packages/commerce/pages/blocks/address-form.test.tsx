/*
 * Renders the real form with a complete Indian address and changes its country, to prove that the
 * old province neither goes out with the new country nor returns with the old one.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {heard} from '../../cart-changes/testing';
import {openAccountShop, Screen} from '../../customer/test-account';
import {shopConfig} from '../../shop/shop-config';
import AddressForm from './address-form.later';

await openAccountShop();

test('an address that moves from India to the Emirates is asked for its province again', async () => {
  // Two countries are needed: the dropdown sets a lone option by itself, and the test has to
  // switch between them.
  shopConfig.set({shop: {shipsToCountries: ['IN', 'AE']}});
  const address = {
    ...{country: 'IN', province: 'MH', firstName: 'Ravi', lastName: 'Menon', email: 'ravi@velmora.example'},
    ...{address1: '4 Lake Road', city: 'Pune', zip: '411001', phone: '+919123456789'},
  };
  const props = {blockData: {address}, onAction: handleAction} as unknown as BlockViewProps;
  render(<AddressForm {...props} />, {wrapper: Screen});
  const moveTo = async (country: string) => {
    fireEvent.click(screen.getByLabelText(/^Country/));
    fireEvent.click(await screen.findByText(country));
  };
  await moveTo('United Arab Emirates');
  fireEvent.click(screen.getByText('Add Address'));
  // The province is the one thing lacking, as the other fields were filled from the start.
  await waitFor(() => expect(heard.messages).toEqual(['Select a Province']));
  await moveTo('India');
  // Coming back to India must not bring back MH.
  expect(screen.queryByText('Maharashtra')).toBeNull();
});
