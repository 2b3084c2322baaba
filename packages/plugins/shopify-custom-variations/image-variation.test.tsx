/*
 * Draws the edited product page in a test shop and checks which colours are offered, which action
 * a tap dispatches, and when the row stands or goes. The plugin is started once, and `edited` then
 * gives the page with its row.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {listed} from '#/commerce/cart-changes/testing';
import {dispatched, drawBlocks, openListShop} from '#/commerce/product-lists/testing';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {edited, startPlugins} from '../testing';

const shop = await openListShop();
const id = 'shopify-custom-variations';
await startPlugins({[id]: {}});

// Both runs list three ids, the first of which the store does not know. Hiding sold-out products
// also takes away the Oakpup Puppy Nest.
test.each([
  [false, ['Jollo Sunny Bed', 'Oakpup Puppy Nest']],
  [true, ['Jollo Sunny Bed']],
])(
  'the colours that the store knows are offered (without those sold out: %s), and open their product',
  async (hide_out_of_stock, titles) => {
    // Setting the store is enough, without a new activation, because the setting is read at each
    // load.
    appPluginStoreApi().setPlugins({[id]: {id, settings: {hide_out_of_stock}}});
    const ids = [
      'gid://shopify/Product/1',
      ...['jollo-sunny-bed', 'oakpup-puppy-nest'].map((name) => listed(shop, name).product.node.id),
    ];
    // The page has no blocks of its own, so the plugin puts its row first.
    drawBlocks(edited('productDetail', {blocks: []}).blocks!, {
      blockData: {node: {my_fields_product_colors: {value: JSON.stringify(ids)}}},
    });
    const colours = await screen.findAllByRole('button');
    expect(colours.map((colour) => colour.getAttribute('aria-label'))).toEqual(titles);
    fireEvent.click(colours[0]!);
    expect(dispatched).toMatchObject([{action: 'OPEN_PRODUCT_DETAIL', params: {pageData: {node: {handle: 'jollo-sunny-bed'}}}}]);
  },
);

test('the row has its room while the colours are read, and leaves when the store has none of them', async () => {
  // While the answer is held back, the title shows that the card stands without any colour. After
  // the release the only id turns out to be unknown, and the card must go.
  const release = shop.hold('productsByIds');
  drawBlocks(edited('productDetail', {blocks: []}).blocks!, {
    blockData: {node: {my_fields_product_colors: {value: '["gid://shopify/Product/1"]'}}},
  });
  await screen.findByText('Color');
  release();
  await waitFor(() => expect(screen.queryByText('Color')).toBeNull());
});
