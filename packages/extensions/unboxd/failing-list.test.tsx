import {act, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import configuration from '#/../local-shop/project/configuration.json';
import {ShopifyProductList} from '#/commerce/product-lists/collection-grid';
import {drawBlocks, openListShop, tiles} from '#/commerce/product-lists/testing';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {unboxdPlugin} from './plugin';

const shop = await openListShop(() => registerBlockType(blockType('grid', () => ShopifyProductList)));
unboxdPlugin.activate(configuration.plugins.find(({id}) => id === 'plugin-unboxd')!);

test('a list whose provider fails after a filter was chosen shows an error, and neither the old products nor "No Items"', async () => {
  const page = drawBlocks([{name: 'grid', attributes: {}}], {
    currentAction: {params: {collectionHandle: 'dog-food'}},
    blockData: {collection: {}},
  });
  await waitFor(() => expect(tiles().length).toBeGreaterThan(0));
  shop.answer('GET /svc/search/*', {status: 500}, 5);
  act(() => page.setState({filter: {vendor_uFilter: {Brisko: {id: 'Brisko', type: 'text'}}}}));
  await screen.findByText(/went wrong/i);
  expect([tiles(), screen.queryByText('No Items')]).toEqual([[], null]);
});
