/*
 * Draws lists on a page while the provider's route answers with 500, and checks what the shopper
 * then sees. The shop, the two block types and the activated plugin are set up once and shared by
 * the tests. Each test waits for tiles before it makes the route fail, as otherwise there would be
 * no old products to lose or keep.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import configuration from '#/../local-shop/project/configuration.json';
import {quietMoment} from '#/commerce/cart-changes/testing';
import {ShopifyProductList} from '#/commerce/product-lists/collection-grid';
import {ProductList} from '#/commerce/product-lists/product-list';
import {drawBlocks, openListShop, tiles} from '#/commerce/product-lists/testing';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {comeBackAfter} from '#/platform/query/testing';
import {unboxdPlugin} from './plugin';

const Cached = () => <ProductList collectionQuery={{handle: 'treats'}} useFlatlist />;
const shop = await openListShop(
  () => registerBlockType(blockType('grid', () => ShopifyProductList)),
  () => registerBlockType(blockType('cached', () => Cached)),
);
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
  // An empty grid alone would also fit a list that found nothing, so the text for that case must
  // be absent too.
  expect([tiles(), screen.queryByText('No Items')]).toEqual([[], null]);
});

test.each(['grid', 'cached'])(
  "while the provider fails, the products of the %s that is read again do not give way to the store's",
  async (name) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const page = {currentAction: {params: {collectionHandle: 'treats'}}, blockData: {collection: {}}};
    drawBlocks([{name, attributes: {}}], page);
    await waitFor(() => expect(tiles().length).toBeGreaterThan(0));
    const before = tiles();
    shop.answer('GET /svc/search/*', {status: 500});
    // Counted after the first drawing, so that the difference holds only what the return asks for:
    // exactly one request, which proves that the kept tiles outlived a real new read.
    const asked = shop.requests().length;
    await comeBackAfter(10);
    await act(quietMoment);
    expect([tiles(), shop.requests().length - asked]).toEqual([before, 1]);
  },
);
