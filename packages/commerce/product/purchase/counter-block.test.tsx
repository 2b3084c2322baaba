/*
 * Taps the drawn counter block and reads the page's quantity and the actions sent, with the stock
 * check switched on.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {dispatched, drawBlocks, openListShop} from '../../product-lists/testing';
import {registerProductBlocks} from '../register';

await openListShop(registerProductBlocks);

test('the counter stops at the stock, and can always come down', () => {
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {enable_variant_level_quantity_check: true}}});
  const stocked = (quantityAvailable: number) => ({variant: {node: {id: 'v', quantityAvailable}}});
  const page = drawBlocks([{name: 'corvana/product-counter'}], stocked(5));
  const step = (way: string) => fireEvent.click(screen.getByTestId(`quantity-${way}`));
  // The count starts at 1, so four taps reach 5 and the fifth is refused with the one message
  // expected below.
  for (let taps = 0; taps < 5; taps++) step('increment');
  expect(page.getState().quantity).toBe(5);
  expect(dispatched).toEqual([{action: 'SHOW_MESSAGE', params: {title: 'Not enough items available. Only 5 left.'}}]);
  // The stock falls to 2 while the count is 5. Stepping down to 4 must still work, though 4 is
  // more than the stock.
  act(() => page.setState(stocked(2)));
  step('decrement');
  expect(page.getState().quantity).toBe(4);
});
