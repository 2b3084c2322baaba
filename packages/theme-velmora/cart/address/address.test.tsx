import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {signInAs} from '#/commerce/customer/test-account';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {tap} from '../../tile/testing';
import {drawCart, fillCart, openCartShop, pause} from '../testing';

const shop = await openCartShop();

test("the cart gets the default address, then keeps the shopper's choice, and the pincode follows", async () => {
  const addresses = shop.context().world.customers.find(({email}) => email.startsWith('asha'))!.addresses;
  const first = addresses[0];
  const second = addresses.find(({zip}) => zip !== first!.zip);
  await signInAs('asha');
  await fillCart(shop, {'tug-rope': 1});
  const {page, container} = drawCart('corvana/address-display');
  const shown = () => [container.textContent, appStorageApi().getState().localPinCode, page.getState().cartAddressZip];
  await waitFor(() => expect(shown()).toEqual([expect.stringContaining(first!.address1!), first!.zip, first!.zip]), {
    timeout: 3000,
  });

  tap('CHANGE');
  fireEvent.click(await screen.findByText(`${second!.zip}.`));
  await screen.findByText('CHANGE', {}, {timeout: 3000});
  await pause(300);
  expect(shown()).toEqual([expect.stringContaining(second!.address1!), second!.zip, second!.zip]);
  tap('CHANGE');
  const [top] = await screen.findAllByRole('radio');
  expect([top?.textContent, top?.getAttribute('aria-checked')]).toEqual([expect.stringContaining(second!.zip!), 'true']);
});
