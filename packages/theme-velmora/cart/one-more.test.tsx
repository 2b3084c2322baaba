/*
 * Guards how many requests follow when the shopper adds one more of a line. It draws the blocks of
 * the cart page together with those of its sticky footer, lets everything come to rest, presses
 * the add button and compares what was asked after that with a full list. The block types must be
 * registered and synced before anything is drawn.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {letTimeBeSkipped, quietMoment} from '#/commerce/cart-changes/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {adoptKeys} from '#/corvana-core/settings/keys';
import type {Block} from '#/corvana-core/types';
import {checkoutBlocks} from '../checkout/blocks';
import {giftBlocks} from '../gifts/blocks';
import {buyingPages} from '../pages/buying';
import {setSettings} from '../settings/settings';
import {savePincode} from '../tile/testing';
import {drawCart, fillCart, openCartShop} from './testing';

const shop = await openCartShop();
adoptKeys(localKeys);
registerBlockTypes([...checkoutBlocks, ...giftBlocks]);
syncBlockStore();

/** Until nothing more is asked, not even by what waits for a while first. */
async function rest(): Promise<void> {
  // The body runs at least once: it moves the faked clock by three seconds and lets pending work
  // finish. If the count grew meanwhile, say from 12 to 14, it goes round again; 14 and 14 ends
  // it.
  let before: number;
  do {
    before = shop.requests().length;
    await act(() => vi.advanceTimersByTimeAsync(3000));
    for (let moment = 0; moment < 3; moment++) await act(quietMoment);
  } while (shop.requests().length > before);
}

test('one more of a line asks each service once, and only what depends on the cart', async () => {
  letTimeBeSkipped();
  setSettings({showNewIPAWidget: '1', showCartUnbxdRecs: 1});
  savePincode('560001');
  await fillCart(shop, {'brisko-lamb/3 kg': 1});
  const {blocks, stickyFooter} = buyingPages().cartPageCheckout!;
  drawCart(...[...(blocks as Block[]), ...(stickyFooter!.blocks as Block[])].map(({name}) => name!));
  await screen.findByTestId('ipa-product-title-0');
  await rest();

  // Counted only after the page is at rest, so requests of the first drawing do not mix with those
  // of the click.
  const before = shop.requests().length;
  fireEvent.click(screen.getByTestId('cart-item-add-button'));
  await rest();
  expect(screen.getByTestId('cart-item-quantity').textContent).toBe('2');
  const asked = shop.requests().slice(before);
  // Sorted, because the order of the answers does not matter here. Repeats are kept, so a service
  // that is asked twice fails the test just as an unexpected one does.
  expect(asked.map(({operation, path}) => operation ?? path.replace(/^\/svc/, '')).sort()).toEqual([
    '/backend/app/IPA/v2',
    '/backend/app/one-ruppee-store',
    '/backend/app/payment-method',
    '/backend/offers/v4/personalize/app',
    '/backend/order/fees',
    '/promise/cartedd',
    'CartManage',
  ]);
});
